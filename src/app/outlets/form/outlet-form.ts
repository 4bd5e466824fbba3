/*
 * Shows one outlet form over a state that the parent owns and this component changes through a
 * two-way model. Typing, choosing and locating each put a new state object in place of the old
 * one, and the computed values for the template follow from it. Saving first looks for missing
 * answers, then keeps the photo, and lets the caller's `put` write the record within the store's
 * save. Afterwards it shows a success message or leaves the screen. Locating, saving and
 * discarding all run through the same `once` guard.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';

import type { Failure } from '../../core/failure';
import { LanguageService } from '../../core/labels/language-service';
import { LocationGate } from '../../core/location/location-gate';
import { MediaFiles } from '../../core/media/media-files';
import { PhotoBox } from '../../core/media/photo-box';
import { StoredPhoto } from '../../core/media/stored-photo';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { afterPaint } from '../../core/screen/after-paint';
import { AppState } from '../../core/state/app-state';
import type { Change } from '../../core/store/change';
import { Store } from '../../core/store/store';
import { funGetDateTime } from '../../core/text/dates';
import { numberOf } from '../../core/text/numbers';
import { ChoiceField } from '../../core/ui/choice-field';
import { FooterButton } from '../../core/ui/footer-button';
import { OptionField } from '../../core/ui/option-field';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../../core/ui/success-panel';
import { TextField } from '../../core/ui/text-field';
import { ToolButton } from '../../core/ui/tool-button';
import { FirstPosition } from '../../places/first-position';
import type { StoredFile } from '../../platform/files';
import { entries } from '../../records/keyed';
import { fieldOf, missingIn, stillMissing, type OutletCheck } from './outlet-checks';
import { hasPosition, pickOption, under_change, type OutletFormState } from './outlet-form-state';
import type { OutletFormTerms } from './outlet-form-terms';
import { hasOptions, optionsOf, type OutletOptionKind } from './outlet-options';
import type { Saving } from './outlet-records';
import { schemeFields } from './scheme-fields';

/** Puts the record of a filled form into its queue. */
export type PutOutlet = (change: Change, saving: Saving) => void;

/**
 * The form of an outlet, as a whole screen. The screens around it read and write its record; in what else they
 * differ stands in their `OutletFormTerms`.
 */
@Component({
  selector: 'app-outlet-form',
  imports: [
    ChoiceField,
    FooterButton,
    NgTemplateOutlet,
    OptionField,
    PhotoBox,
    ReturnButton,
    ScreenFrame,
    StoredPhoto,
    SuccessPanel,
    TextField,
    ToolButton,
  ],
  templateUrl: './outlet-form.html',
  styleUrl: './outlet-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletForm {
  readonly heading = input.required<readonly string[]>();
  readonly terms = input.required<OutletFormTerms>();
  /**
   * The parent's own signal is bound here, and its `put` reads the record's values from there.
   * Changes have to make a new object: a member changed in place would leave the computed values
   * below as they were.
   */
  readonly state = model.required<OutletFormState>();
  /** The photo that the record has. */
  readonly photo = input<StoredFile>();
  /** Without it the form only shows a record. */
  readonly put = input<PutOutlet>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly gate = inject(LocationGate);
  private readonly firstPosition = inject(FirstPosition);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Shared by `getLocation`, `save` and `discard`. `leave` does not take a turn of its own, and
   * the last two call it from within theirs.
   */
  private readonly once = oneAtATime();
  private readonly photoBox = viewChild(PhotoBox);

  protected readonly value_label = inject(LanguageService).current();
  /**
   * Serves the messages about missing answers. Field labels come from `value_label` even where the
   * terms have fixed texts.
   */
  protected readonly texts = computed(() => this.terms().fixedTexts ?? this.value_label);
  /**
   * Binds the labels to the handler of the terms, so that its caller needs to pass the failure
   * alone. It stays undefined when the terms have no handler.
   */
  protected readonly noPhoto = computed(() => {
    const { noPhoto } = this.terms();
    return noPhoto && ((failure: Failure) => noPhoto(failure, this.value_label));
  });

  /**
   * Read once, when the form is made: a data set stored later does not reach an open form. The
   * empty object stands for "no lists" where nothing has been downloaded.
   */
  private readonly data = AppState.dataInfo ?? {};
  protected readonly types = [
    { value: '0', text: 'Actual' },
    { value: '1', text: 'Posm' },
  ];
  /**
   * Entries without an id are left out, and ids become strings because `owner` compares the choice
   * with '1' and '2'.
   */
  protected readonly type_under = entries(this.data.type_under)
    .filter(([, { id }]) => id)
    .map(([, { id, name }]) => ({ value: String(id), text: name }));
  protected readonly total_row_store = entries(this.data.store).length;
  protected readonly schemes = computed(() =>
    schemeFields(this.state(), this.data.merchant_info ?? {}, this.terms()),
  );
  /** The field for what the outlet is under. */
  protected readonly owner = computed((): OutletOptionKind[] => {
    // With '1' and at least one store the field is `company_s_branch`, with '2' it is
    // `distributor`. With '1' and no stores both tests fail and the list is empty, so no field is
    // offered.
    const { id_select_under } = this.state();
    if (id_select_under === '1' && this.total_row_store) return ['company_s_branch'];
    return id_select_under === '2' ? ['distributor'] : [];
  });
  protected readonly hasPosition = computed(() => hasPosition(this.state()));
  /** To a metre; the record keeps all that the phone has measured. */
  protected readonly position = computed(() => {
    // `toFixed` pads as well as rounds: 11.5 reads 11.50000.
    const { lat, long } = this.state().location;
    return [lat, long].map((degrees) => numberOf(degrees).toFixed(5)).join(', ');
  });
  /** Half a position cannot be taken anew: the next check-in does that. */
  protected readonly canAskForPosition = computed(() => {
    // The two comparisons agree when both halves are empty or both are filled. A filled final
    // position therefore still gives true, and `getLocation` answers that case with a message.
    const { lat, long } = this.state().location;
    return !this.terms().isPositionFinal || (lat === '') === (long === '');
  });
  /** What Save has found missing first, until it is there. */
  private readonly asked = signal<OutletCheck | undefined>(undefined);
  /**
   * Worked out anew with each change of the state, so a mark goes away once its answer is there,
   * without another press of Save.
   */
  private readonly missing = computed(() => stillMissing(this.state(), this.asked()));

  /** The fields below the first ones come a moment later: all at once would hold up a cheap phone. */
  protected readonly isWhole = signal(false);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  constructor() {
    // The constructor does not wait for the paint. The signal tells Angular to render again; a
    // plain field set this late would not refresh an OnPush view.
    void afterPaint().then(() => this.isWhole.set(true));
  }

  /**
   * Merges one level deep only: a nested value such as `location` has to be given whole, or its
   * other half is lost.
   */
  protected set(changed: Partial<OutletFormState>): void {
    this.state.update((state) => ({ ...state, ...changed }));
  }

  /**
   * `isEmpty` also holds while the field above has no choice: `district` has no options until a
   * `city` is chosen. The spread adds the id, name and code of the present choice.
   */
  protected fieldOf(kind: OutletOptionKind) {
    const { options } = this.state();
    const isEmpty = !hasOptions(kind, this.data, options);
    return { label: this.value_label[kind], isEmpty, ...options[kind] };
  }

  /** Why a field is marked; most are not. */
  protected errorOf(field: string): string {
    // At most one check is marked at a time, the one that Save stopped at. The bare `fieldOf` is
    // the imported function that names the field of a check, not the method above.
    const missing = this.missing();
    return missing && fieldOf(missing) === field ? this.texts()[missing] : '';
  }

  /**
   * The bare name inside is the imported function, which returns the next state; calling the
   * method there would need `this`.
   */
  protected under_change(id_select_under: string): void {
    this.state.update((state) => under_change(state, id_select_under));
  }

  protected async showModalSelectOption(kind: OutletOptionKind): Promise<void> {
    const result = await this.navigation.modal('OptionPickerDialog', {
      data: optionsOf(kind, this.data, this.state().options),
      title_top: this.value_label.select,
      title_bottom: this.value_label[kind],
    });
    // A dialog closed without a result, or with another status, leaves the earlier choice as it
    // was.
    if (result?.status !== 1) return;
    this.state.update((state) => pickOption(state, kind, result.data, this.terms().noneName));
  }

  protected async getLocation(): Promise<void> {
    await this.once(async () => {
      const { isPositionFinal } = this.terms();
      // A final position that is already there ends the attempt before the gate is passed or a map
      // opens.
      if (isPositionFinal && this.hasPosition()) return this.dialogs.alert(this.value_label.msg_74);
      if (!(await this.gate.pass('full'))) return;
      const { update_lat_lng_outlet_by: updateBy, map, without_map: withoutMap } = this.value_label;
      const onMap = { is_update: 1 };
      // A final position is asked for through `firstPosition`, with the texts it needs; one that
      // may change goes straight to the picker. Both get the same map options.
      const point = isPositionFinal
        ? await this.firstPosition.ask({ updateBy, map, withoutMap }, onMap)
        : await this.navigation.modal('LocationPickerScreen', onMap);
      // The point says `lng` where the form says `long`. Without a point the earlier location
      // stays.
      if (point) this.set({ location: { lat: point.lat, long: point.lng } });
    });
  }

  protected async save(put: PutOutlet): Promise<void> {
    await this.once(async () => {
      const missing = missingIn(this.state(), this.terms().checks);
      // Leaves before the photo is kept or the store is touched, so an incomplete form writes
      // nothing.
      if (missing) return this.askFor(missing);
      const notCopied = this.terms().fixedTexts ? undefined : this.value_label.msg_75;
      const photo = await (this.photoBox()?.keep(notCopied) ?? this.photo());
      // Without a photo both names become empty strings, which `waitingPhoto` later reads as no
      // photo.
      const { folder = '', name = '' } = photo ?? {};
      const saving = { photo_name: name, url_photo: folder, now: funGetDateTime() };
      const before = this.photo();
      // `put` only fills in the change; whether it was saved is known from this result. On false
      // the form stays open with all its values and shows no success.
      if (!(await this.store.saveWork((change) => put(change, saving)))) return;
      if (before) void this.media.discard(before);
      // Terms with a success message keep the screen open to show it; the others leave at once.
      const success = this.terms().success?.(this.value_label);
      if (success) this.success.set(success);
      else await this.leave();
    });
  }

  protected async discard(): Promise<void> {
    await this.once(async () => {
      const { closesAtOnce } = this.terms();
      // The question is skipped when the terms close at once. Otherwise a refusal keeps the form
      // and its state.
      if (closesAtOnce || (await this.dialogs.ask(this.value_label.msg_29))) await this.leave();
    });
  }

  protected async leave(): Promise<void> {
    this.success.set(undefined);
    // Comes before the pop, while the view still holds the photo box.
    this.photoBox()?.letGo();
    await this.navigation.pop();
  }

  /** What is missing may lie far above Save. */
  private async askFor(missing: OutletCheck): Promise<void> {
    // Set before the alert, so the field is already marked behind it. Scrolling waits until the
    // alert has been closed.
    this.asked.set(missing);
    await this.dialogs.alert(this.texts()[missing]);
    // Relies on the template giving the field a `data-field` with the name that `fieldOf` returns;
    // without a match nothing scrolls.
    const field = this.host.querySelector(`[data-field="${fieldOf(missing)}"]`);
    field?.scrollIntoView({ block: 'center' });
  }
}
