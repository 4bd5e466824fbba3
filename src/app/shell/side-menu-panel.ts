import { NgComponentOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent, IonMenu } from '@ionic/angular';

import { LanguageService } from '../core/labels/language-service';
import { SideMenus } from '../core/navigation/side-menus';
import { AppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { Picture } from '../core/ui/pictures';
import { SuccessPanel } from '../core/ui/success-panel';
import { CodeScan } from './code-scan';
import type { SideMenuEntry } from './side-menu';
import { SideMenuTable } from './side-menu-table';

/** Shows the side menu of the screen in front. Its entries and texts are taken anew each time it opens. */
@Component({
  selector: 'app-side-menu-panel',
  imports: [IonContent, IonMenu, NgComponentOutlet, Picture, SuccessPanel],
  templateUrl: './side-menu-panel.html',
  styleUrl: './side-menu-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuPanel {
  private readonly language = inject(LanguageService);
  private readonly table = inject(SideMenuTable);
  private readonly menus = inject(SideMenus);
  private readonly state = inject(WholeState);

  protected readonly menu = computed(() =>
    this.table.menus.find(({ id }) => id === this.menus.enabled()),
  );
  protected readonly version_app = AppState.version_app;
  protected readonly copy_right = signal('');
  /** What the menu shows while it is open. */
  protected readonly view = signal<ReturnType<typeof this.makeView> | undefined>(undefined);
  protected readonly swipes = computed(() => {
    const swipe = this.menu()?.swipe;
    return swipe === 'opens' || (swipe === 'closes' && this.view() !== undefined);
  });
  protected readonly scan = inject(CodeScan);
  private readonly panel = viewChild.required<IonMenu, ElementRef<HTMLIonMenuElement>>(IonMenu, {
    read: ElementRef,
  });

  constructor() {
    afterNextRender(() => this.menus.use(this.panel().nativeElement));
    void this.state.ready().then(() => this.copy_right.set(AppState.copy_right));
  }

  protected openMenu(): void {
    this.view.set(this.makeView());
  }

  protected run(entry: SideMenuEntry): Promise<void> {
    return this.menus.closeAnd(async () => {
      await this.state.ready();
      await entry.action();
    });
  }

  private makeView() {
    const { titleEntry, entries = [], form } = this.menu() ?? {};
    return {
      value_label: this.language.current(),
      titleEntry,
      entries: entries.filter(({ isShown }) => isShown?.() ?? true),
      form,
    };
  }
}
