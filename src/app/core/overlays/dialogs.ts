import { inject, Injectable } from '@angular/core';
import { IonicSafeString } from '@ionic/angular';

import { LanguageService } from '../labels/language-service';
import { ignoreSecondTap } from '../second-tap';
import { answerOf } from './answer-of';
import { loadOverlays } from './load-overlays';
import { Markup, ownMarkup } from './markup';

export interface OfferedChoice<T> {
  text: string;
  value: T;
  /** Class of the picture before the text; the style sheet has the pictures. */
  icon?: string;
  /** It is the one that holds now. */
  isChosen?: boolean;
}

/** Alerts, questions and choices. None closes by a tap beside it but the choice, which then gives nothing. */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  private readonly language = inject(LanguageService);
  private readonly open = new Map<string, Promise<unknown>>();

  /** Shows a message until its one button is tapped. */
  async alert(message: string | Markup, { button = '', title = '' } = {}): Promise<void> {
    const text = button || this.language.current().ok;
    await this.show(title, message, [{ text, role: 'confirm' }]);
  }

  /** Asks a question with the buttons no and yes; true is yes. */
  async ask(message: string | Markup, { title = '', yes = '', no = '' } = {}): Promise<boolean> {
    const value_label = this.language.current();
    const role = await this.show(title, message, [
      { text: no || value_label.no, role: 'cancel' },
      { text: yes || value_label.yes, role: 'confirm' },
    ]);
    return role === 'confirm';
  }

  /** Offers a list of choices in a sheet; undefined when it was closed without one. */
  async choose<T>(
    title: string,
    subtitle: string,
    choices: OfferedChoice<T>[],
  ): Promise<T | undefined> {
    return this.once(title + subtitle, async () => {
      const { actionSheetController } = await loadOverlays();
      const sheet = await actionSheetController.create({
        header: title,
        subHeader: subtitle,
        buttons: choices.map(({ text, value, icon, isChosen }) => ({
          text,
          role: isChosen ? 'selected' : undefined,
          cssClass: icon,
          data: { value },
        })),
      });
      const { data } = await shown<{ value: T }>(sheet);
      return data?.value;
    });
  }

  /** Lets one of several options be ticked and then confirmed; undefined when the user has cancelled. */
  async pick<T extends string>(
    title: string,
    options: readonly OfferedChoice<T>[],
    { ticked, confirm = '' }: { ticked?: string; confirm?: string } = {},
  ): Promise<T | undefined> {
    const { cancel, ok } = this.language.current();
    return this.once(title, async () => {
      const { alertController } = await loadOverlays();
      const alert = await alertController.create({
        header: title,
        backdropDismiss: false,
        inputs: options.map(({ value, text }) => ({
          type: 'radio',
          // A name of digits may have come as a number.
          label: String(text),
          value,
          checked: value === ticked,
        })),
        buttons: [
          { text: cancel, role: 'cancel' },
          // Waits for a tick.
          { text: confirm || ok, role: 'confirm', handler: (value?: T) => value !== undefined },
        ],
      });
      const { role, data } = await shown<{ values?: T }>(alert);
      return role === 'confirm' ? data?.values : undefined;
    });
  }

  private async show(
    title: string,
    message: string | Markup,
    buttons: { text: string; role: string }[],
  ): Promise<string | undefined> {
    const { html } = message instanceof Markup ? message : ownMarkup(message);
    return this.once(title + html, async () => {
      const { alertController } = await loadOverlays();
      const alert = await alertController.create({
        header: title || undefined,
        message: new IonicSafeString(html),
        backdropDismiss: false,
        buttons,
      });
      return (await shown(alert)).role;
    });
  }

  /** A second tap before a dialog is shown opens no second one: it waits for the first, and gets no answer. */
  private async once<T>(content: string, show: () => Promise<T>): Promise<T | undefined> {
    const earlier = this.open.get(content);
    if (earlier) {
      await earlier;
      return undefined;
    }
    const showing = show();
    this.open.set(content, showing);
    try {
      return await showing;
    } finally {
      this.open.delete(content);
    }
  }
}

async function shown<T>(
  dialog: HTMLIonAlertElement | HTMLIonActionSheetElement,
): Promise<{ role?: string; data?: T }> {
  ignoreSecondTap();
  const answer = answerOf<T>(dialog);
  await dialog.present();
  return answer;
}
