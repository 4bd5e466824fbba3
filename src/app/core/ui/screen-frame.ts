import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { IonContent, type ScrollCustomEvent } from '@ionic/angular';
import { Subject } from 'rxjs';

import { SideMenus, type SideMenuId } from '../navigation/side-menus';
import { FooterBar } from './footer-bar';
import { Icon } from './icon';
import { Swipe } from './swipe';

/**
 * Header with the logo and the title, scrolling content, and a footer for buttons: see `ReturnButton` and
 * `FooterButton`; anything else goes there with the attribute `footer`, and what has to stay in reach beside a
 * long content above them with `aboveFooter`. A tool of the whole screen is beside the title with the
 * attribute `header`. The frame offers the screen's side menu and, where it is wanted, the button that leads
 * back to the top.
 */
@Component({
  selector: 'app-screen-frame',
  imports: [FooterBar, Icon, IonContent, Swipe],
  templateUrl: './screen-frame.html',
  styleUrl: './screen-frame.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScreenFrame implements OnInit {
  /** The title: one phrase, in one line or two. An empty one leaves the whole height to the content. */
  readonly heading = input.required<string | readonly string[]>();
  /** The person or the outlet that the screen is about, above the title. */
  readonly name = input<string>();
  readonly menu = input<SideMenuId>();
  readonly goToTop = input(false);
  protected readonly opened = new Subject<void>();
  /** Whether the title leads somewhere, where a screen listens to `openName`. */
  readonly opensName = input(true);
  /** The title was tapped or pulled to the left. It takes taps only where a screen listens. */
  readonly openName = outputFromObservable(this.opened);

  protected readonly lines = computed(() => [this.heading()].flat().filter(Boolean));
  protected readonly isScrolled = signal(false);
  protected readonly menus = inject(SideMenus);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = viewChild.required(IonContent);
  private readonly isInFront = signal(false);

  constructor() {
    effect(() => {
      const menu = this.menu();
      // What others switch later holds.
      if (this.isInFront()) untracked(() => this.menus.switchTo(menu));
    });
  }

  ngOnInit(): void {
    // A dialog covers the screen that opened it, with its menu; only screens switch menus.
    if (this.host.closest('ion-modal')) return;
    const page = this.host.closest('.ion-page');
    page?.addEventListener('ionViewWillEnter', () => this.isInFront.set(true));
    page?.addEventListener('ionViewWillLeave', () => this.isInFront.set(false));
  }

  protected noteScroll(event: Event): void {
    this.isScrolled.set((event as ScrollCustomEvent).detail.scrollTop > 50);
  }

  protected takesTaps(): boolean {
    return this.opened.observed && this.opensName();
  }

  protected async scrollToTop(): Promise<void> {
    this.isScrolled.set(false);
    await this.content().scrollToTop(100);
  }
}
