import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { encodeFields, serverAddresses } from '../core/server/request';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { AppLife } from '../platform/app-life';
import { AppStorePage } from '../platform/app-store-page';
import { Device } from '../platform/device';

const limit = 60_000;

/** Offers a newer build of the app, once after each start. It needs no sign-in. */
@Injectable({ providedIn: 'root' })
export class VersionCheck {
  private readonly device = inject(Device);
  private readonly client = inject(ServerClient);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly storePage = inject(AppStorePage);
  private readonly life = inject(AppLife);

  async checkAppNewVersion(): Promise<void> {
    const { platform } = this.device;
    if (platform === null) return;
    const newest = await this.newestBuild(platform);
    if (!newest || !(parseInt(newest.build) > parseInt(AppState.version_app_number))) return;
    const yes = this.language.current().update;
    if (!(await this.dialogs.ask(newest.message, { yes }))) return;
    try {
      await this.storePage.open(newest.packageName);
    } catch {
      // Without the store's page there is nothing to close the app for.
      return;
    }
    await this.life.close();
  }

  private async newestBuild(platform: 'Android' | 'iOS') {
    const request = {
      address: `${serverAddresses(AppState).urlVelmora}index.php?page=ajax`,
      body: encodeFields({ action: 'get_version_app_velmora_kq' }),
    };
    const reply: ServerReply = await this.client.send(request, limit).catch(() => ({}));
    if (!isAccepted(reply)) return undefined;
    const text = (member: string) => String(reply[member] ?? '');
    return platform === 'iOS'
      ? {
          message: text('message_ios'),
          build: text('version_app_ios'),
          packageName: text('package_name_ios'),
        }
      : {
          message: text('message_android'),
          build: text('version_app'),
          packageName: text('package_name_android'),
        };
  }
}
