import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { EmptyState } from '../core/ui/empty-state';
import { Icon } from '../core/ui/icon';
import { MainButton } from '../core/ui/main-button';
import { ScreenOrientation } from '../platform/screen-orientation';
import { StatusBar } from '../platform/status-bar';

export interface Film {
  address: string;
  /** A picture that shows until the film plays. */
  poster?: string;
  /** It begins by itself. */
  plays?: boolean;
}

/** How long the controls stay after a tap on a film that plays, in ms. */
const controlsStay = 3000;
/** The bar is full a little before the end: players stop some milliseconds short of it. */
const fullBar = 99;

/**
 * Plays a film, with controls of its own over it. In full screen the player fills all that the screen leaves it:
 * its frame then has neither a title nor a footer.
 */
@Component({
  selector: 'app-video-player',
  imports: [EmptyState, Icon, MainButton],
  templateUrl: './video-player.html',
  styleUrl: './video-player.css',
  host: { '[class.full]': 'isFull()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoPlayer {
  /** Another object is loaded afresh, also when the film is the same. */
  readonly film = input<Film>();
  readonly isFull = model(false);
  /** Undefined: there is no such button. */
  readonly repeats = input<boolean>();
  readonly repeat = output<void>();
  /** The film can be played now. */
  readonly ready = output<void>();
  readonly started = output<void>();
  readonly finished = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly orientation = inject(ScreenOrientation);
  private readonly statusBar = inject(StatusBar);

  protected readonly fullBar = fullBar;
  protected readonly state = signal<'loading' | 'ready' | 'failed'>('loading');
  protected readonly isPlaying = signal(false);
  /** Nothing comes from the line at the moment. */
  protected readonly isStuck = signal(false);
  protected readonly isWaiting = computed(
    () => this.film() !== undefined && (this.state() === 'loading' || this.isStuck()),
  );
  protected readonly hasControls = signal(false);
  /** How many percent are played. */
  protected readonly played = signal(0);

  private readonly view = viewChild.required<ElementRef<HTMLVideoElement>>('view');
  private wasTapped = false;
  private hiding?: ReturnType<typeof setTimeout>;

  constructor() {
    afterRenderEffect(() => this.load(this.film()));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.hiding);
      if (this.isFull()) this.turn(false);
    });
  }

  play(): void {
    // Where the film can't be played, the player says so itself.
    this.view()
      .nativeElement.play()
      .catch(() => undefined);
  }

  pause(): void {
    this.view().nativeElement.pause();
  }

  rewind(): void {
    this.view().nativeElement.currentTime = 0;
    this.played.set(0);
  }

  protected load(film: Film | undefined): void {
    const view = this.view().nativeElement;
    this.state.set('loading');
    this.isPlaying.set(false);
    this.isStuck.set(false);
    this.hideControls();
    this.played.set(0);
    if (film) view.src = film.address;
    else view.removeAttribute('src');
    view.poster = film?.poster ?? '';
    view.load();
  }

  /** A phone that saves data may load nothing before the film is played: the controls have to show then, too. */
  protected becomeReady(): void {
    if (this.state() !== 'loading' || !this.film()) return;
    this.state.set('ready');
    this.hasControls.set(true);
    this.ready.emit();
    if (this.film()?.plays) this.play();
  }

  protected fail(): void {
    this.state.set('failed');
    this.isStuck.set(false);
    this.hideControls();
    // Its controls were the only way back.
    if (this.isFull()) this.toggleFullScreen();
  }

  protected showTime(): void {
    if (this.state() !== 'ready') return;
    const { duration, currentTime } = this.view().nativeElement;
    if (duration > 0) this.played.set(Math.floor((100 / duration) * currentTime));
    if (this.wasTapped && this.isPlaying()) {
      clearTimeout(this.hiding);
      this.hiding = setTimeout(() => this.hideControls(), controlsStay);
    }
    this.wasTapped = false;
  }

  protected showControls(): void {
    if (this.state() !== 'ready') return;
    this.wasTapped = true;
    this.hasControls.set(true);
  }

  protected notePlay(): void {
    this.isPlaying.set(true);
    this.hideControls();
    this.started.emit();
  }

  protected notePause(): void {
    this.isPlaying.set(false);
    clearTimeout(this.hiding);
    this.hasControls.set(this.state() === 'ready');
  }

  protected playPauseVideo(): void {
    if (this.isPlaying()) this.pause();
    else this.play();
  }

  protected seek(place: number): void {
    const view = this.view().nativeElement;
    const part = place / fullBar;
    if (view.duration > 0) view.currentTime = part * view.duration;
    this.played.set(Math.floor(part * 100));
    // The controls don't go from under the finger.
    this.wasTapped = true;
  }

  protected toggleFullScreen(): void {
    this.isFull.update((isFull) => !isFull);
    this.turn(this.isFull());
  }

  private hideControls(): void {
    clearTimeout(this.hiding);
    this.hasControls.set(false);
  }

  private turn(isFull: boolean): void {
    // A phone that can't turn its screen shows the film smaller.
    this.orientation.lock(isFull ? 'landscape' : 'portrait').catch(() => undefined);
    if (isFull) return this.statusBar.hide();
    this.statusBar.show();
    this.statusBar.overlay(true);
    this.statusBar.color('#33000000');
  }
}
