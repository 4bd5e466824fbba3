/*
 * Holds the status, expiry date and photo that belong to a product's count, and writes them with
 * the quantity into AppState.stock_list. On opening it takes over the stored line. Void and OSA
 * merely change the status held here, while done and out of stock both go through store, which
 * checks for a photo, builds the line, replaces the entry and then clears up files. The quantity
 * is not held here: the caller passes it to done.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { photoOf } from '../../core/media/file-names';
import { MediaFiles } from '../../core/media/media-files';
import { PhotoBox } from '../../core/media/photo-box';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import { turnDate } from '../../core/text/dates';
import { DateField } from '../../core/ui/date-field';
import { isTextOne } from '../../records/flags';
import { hasMembers } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { StockCheckLine } from '../../records/visit';
import type { EntryForm } from './entry-form';
import {
  chosenStatus,
  countedLine,
  isVoid,
  needsPhoto,
  noStatus,
  outOfStock,
  type ShelfStatus,
} from './stock-count';

/** The state of a product's shelf, below the keypad on which its count is typed. */
@Component({
  selector: 'app-stock-form',
  imports: [DateField, PhotoBox],
  templateUrl: './stock-form.html',
  styleUrl: './stock-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockForm implements EntryForm, OnInit {
  readonly product = input.required<Product>();
  /** The form has stored an entry by itself: the dialog closes as after Done. */
  readonly stored = output<void>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly media = inject(MediaFiles);
  /**
   * A call that comes while another is running is not carried out and yields undefined, which
   * store reports as false.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  private readonly merchant = AppState.dataInfo?.merchant_info ?? {};
  protected readonly asksForPhoto = isTextOne(this.merchant.check_stock_photo_require);

  /** The count that the visit had when the dialog was opened. */
  private readonly saved = signal<StockCheckLine | undefined>(undefined);
  protected readonly savedPhoto = computed(() =>
    photoOf(this.saved()?.url_image_stock, this.saved()?.image_stock_name),
  );
  protected readonly status = signal(noStatus);
  /** "YYYY-MM-DD", or empty. */
  protected readonly expiry = signal('');
  /**
   * Undefined while the template shows no photo box, so its uses below are optional.
   */
  private readonly photoBox = viewChild(PhotoBox);
  private readonly photoElement = viewChild<PhotoBox, ElementRef<HTMLElement>>(PhotoBox, {
    read: ElementRef,
  });

  ngOnInit(): void {
    const line = AppState.stock_list[`pro_${this.product().id}`];
    // An entry may be missing, or be the empty object that store leaves for an uncounted product.
    // Both open a blank form.
    if (!hasMembers<StockCheckLine>(line)) return;
    this.saved.set(line);
    this.status.set(chosenStatus(line));
    this.expiry.set(turnDate(line.expiration_date));
  }

  protected async click_oos(): Promise<void> {
    // The status is passed along without being set, so that the former choice still holds if the
    // photo check refuses.
    if (await this.store('0', outOfStock)) this.stored.emit();
  }

  protected click_void(): void {
    this.status.set(isVoid);
  }

  protected async click_osa(): Promise<void> {
    // The dialog starts with the figures of the saved line, not with ones chosen since the form
    // was opened.
    const data = this.saved() ?? {};
    const result = await this.navigation.modal('ShelfAvailabilityDialog', { data });
    if (result?.is_exit !== 2) return;
    const { osa, oss } = result;
    this.status.set({ status: 'osa', status_num: 3, value_osa: osa, value_oss: oss });
  }

  /** The keypad's "C" also takes back what was chosen about the shelf. */
  clearStatus(): void {
    this.status.set(noStatus);
  }

  /** Without a quantity the product was not counted. */
  done(quantity: string): Promise<boolean> {
    return this.store(quantity, this.status());
  }

  close(): void {
    // Lets go of a picture that was taken but not kept. The photo of the stored line is left
    // alone.
    this.photoBox()?.letGo();
  }

  private async store(quantity: string, status: ShelfStatus): Promise<boolean> {
    const isStored = await this.once(async () => {
      // An empty quantity takes the count back and needs no photo. The check comes before any
      // change, so a refusal leaves both entry and files as they were.
      if (quantity && this.lacksPhoto()) {
        await this.dialogs.alert(this.value_label.msg_38);
        this.photoElement()?.nativeElement.scrollIntoView({ block: 'nearest' });
        return false;
      }
      // The new photo is kept while the line is built, so the entry is not replaced until its file
      // has its final name and folder.
      const entry = quantity ? await this.line(quantity, status) : {};
      AppState.stock_list[`pro_${this.product().id}`] = entry;
      // Has to follow the new entry: the former photo stays if the new line or a saved visit still
      // names it, and goes otherwise.
      void this.media.discardFilesOf(this.saved());
      this.close();
      return true;
    });
    return isStored ?? false;
  }

  private async line(quantity: string, status: ShelfStatus): Promise<StockCheckLine> {
    // A newly taken photo goes before the saved one. Without a new one the line keeps the saved
    // name and folder.
    const photo = (await this.photoBox()?.keep()) ?? this.savedPhoto();
    return countedLine(this.product(), quantity, status, { expiry: this.expiry(), photo });
  }

  private lacksPhoto(): boolean {
    // The product's own photo, new or saved, is enough, whatever the other counts have.
    const photo = this.photoBox()?.photo() ?? this.savedPhoto();
    return !photo && needsPhoto(this.merchant, AppState.stock_list);
  }
}
