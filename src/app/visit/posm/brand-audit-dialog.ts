/*
 * Runs the audit of one brand as a draft that is either taken into the visit or dropped. Opening
 * copies the visit's checks into AppState.brand_material, and the material dialog is opened from
 * here for one material at a time. Done keeps the photos and commits them with the checks, while
 * leave empties the draft. Both then hand the replaced data to the media files for discarding and
 * close the dialog with the brand's id.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { MediaFiles } from '../../core/media/media-files';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SearchBox } from '../../core/ui/search-box';
import { StateMark } from '../../core/ui/state-mark';
import type { Value } from '../../records/keyed';
import type { VisitTask } from '../../records/visit';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import { VisitRow } from '../../products/visit-row';
import { FivePhotos } from '../../core/media/five-photos';
import { auditOf, changeAudit, checkOf, commitAudit, openAudit } from './material-checks';
import { materialRows, materialSearch } from './material-rows';
import { PhotoRow } from '../../core/media/photo-row';

/** The audit of a brand at the outlet: which of its materials are there, and photos of it. */
@Component({
  selector: 'page-modalcheckinposm',
  imports: [
    EndlessList,
    FooterButton,
    ListRow,
    NothingFound,
    PhotoRow,
    ReturnButton,
    ScreenFrame,
    SearchBox,
    StateMark,
    VisitRow,
  ],
  providers: [ListFilter],
  templateUrl: './brand-audit-dialog.html',
  styleUrl: './brand-audit-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandAuditDialog implements OnInit {
  readonly id = input.required<Value>();
  readonly st = input.required<VisitTask>();

  private readonly navigation = inject(Navigation);
  private readonly media = inject(MediaFiles);
  private readonly once = oneAtATime();
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly str_status = computed(() =>
    this.st() === 'POSM' ? this.value_label.posm : '',
  );
  protected readonly brand = viewOf(
    () => AppState.dataInfo?.data_brand_audit?.[`brand_${this.id()}`],
  );
  /**
   * Joins the brand's materials with their checks in the open audit, not with those already in the
   * visit. It is kept apart from `materials` so that a new search text only filters these rows.
   */
  private readonly allMaterials = viewOf(() =>
    materialRows(AppState.dataInfo?.data_brand_materail?.[`brand_audit_${this.id()}`], (id) =>
      checkOf(this.id(), id),
    ),
  );
  protected readonly materials = computed(() =>
    this.allMaterials().filter(materialSearch.finds(this.filter.text())),
  );
  /**
   * When called, this takes the slot out of the visit's own audit without waiting for done. If the
   * visit has no audit of the brand yet, changeAudit does nothing.
   */
  protected readonly photos = new FivePhotos((slot) =>
    changeAudit(this.id(), (audit) => {
      // The rest pattern builds a new object without the slot, so the earlier record stays
      // unchanged.
      const { [slot]: _, ...image_brand } = audit.image_brand;
      return { ...audit, image_brand };
    }),
  );

  ngOnInit(): void {
    // Replaces the whole draft, so checks left from another brand's audit do not mix with this
    // one.
    openAudit(this.id());
    this.photos.show(auditOf(this.id())?.image_brand);
  }

  protected async openMaterial(id: string): Promise<void> {
    await this.navigation.modal('PosmMaterialDialog', { id, id_brand: this.id() });
    this.filter.clearAround(id);
    // The material dialog may have changed the open audit, so the rows are read again once it has
    // closed.
    this.allMaterials.refresh();
  }

  protected async done(): Promise<void> {
    await this.once(async () => {
      const image_brand = await this.photos.keep();
      // Has to be read before commitAudit puts the new audit in its place, since close needs the
      // earlier one to discard its files.
      const before = auditOf(this.id());
      commitAudit(this.id(), image_brand);
      await this.close(before);
    });
  }

  /** What was checked since the dialog was opened is dropped; the visit keeps what it had. */
  protected async leave(): Promise<void> {
    await this.once(async () => {
      // Held before the draft is emptied, because its checks are what close hands over for
      // discarding.
      const dropped = AppState.brand_material;
      AppState.brand_material = {};
      await this.close(dropped);
    });
  }

  private async close(replaced: unknown): Promise<void> {
    // Not awaited, so closing does not wait for the files. Both callers have already brought
    // AppState up to date by this point.
    void this.media.discardFilesOf([replaced, this.photos.taken()]);
    await this.navigation.close('BrandAuditDialog', { id_brand: this.id() });
  }
}
