import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent, type ScrollCustomEvent } from '@ionic/angular';

import { LanguageService } from '../labels/language-service';
import { SideMenus, type SideMenuId } from '../navigation/side-menus';

/**
 * Header with the logo and a title of one or two lines, scrolling content, and a footer for buttons
 * (elements with the attribute `footer`). It offers the screen's side menu and, where it is wanted, the
 * button that leads back to the top of a long content.
 */
@Component({
  selector: 'app-screen-frame',
  imports: [IonContent],
  templateUrl: './screen-frame.html',
  styleUrl: './screen-frame.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScreenFrame implements OnInit {
  readonly heading = input.required<string | readonly string[]>();
  readonly menu = input<SideMenuId>();
  readonly goToTop = input(false);

  protected readonly lines = computed(() => [this.heading()].flat().filter(Boolean));
  protected readonly isScrolled = signal(false);
  protected readonly menus = inject(SideMenus);
  protected readonly value_label = inject(LanguageService).current();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = viewChild.required(IonContent);

  ngOnInit(): void {
    // A dialog covers the screen that opened it, with its menu; only screens switch menus.
    if (this.host.closest('ion-modal')) return;
    const page = this.host.closest('.ion-page');
    page?.addEventListener('ionViewWillEnter', () => this.menus.switchTo(this.menu()));
  }

  protected noteScroll(event: Event): void {
    this.isScrolled.set((event as ScrollCustomEvent).detail.scrollTop > 50);
  }

  protected async scrollToTop(): Promise<void> {
    this.isScrolled.set(false);
    await this.content().scrollToTop(100);
  }
}
