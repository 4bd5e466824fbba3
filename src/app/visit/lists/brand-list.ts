/*
 * Shows the audited brands as rows that can be searched, and emits the id of the brand that is
 * tapped. The brands come from AppState.dataInfo and are fixed for the life of the component,
 * while the search text and the visit's sections are read as signals. A change of either builds
 * the rows again through brandRow, which joins each brand with its checks and photos. The
 * component itself changes nothing in the visit.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { StoredPhoto } from '../../core/media/stored-photo';
import { AppState } from '../../core/state/app-state';
import { TextSearch } from '../../core/text/text-search';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { entries } from '../../records/keyed';
import type { VisitSections } from '../../records/visit';
import type { AuditBrand } from '../../records/visit-lookups';
import { OutletVisit } from '../outlet-visit';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import { VisitRow } from '../../products/visit-row';

/**
 * Shared by all instances of the list; a brand is looked up by its name and its code.
 */
const search = new TextSearch<AuditBrand>(({ s_name_brand_audit, key_code_brand_audit }) => [
  s_name_brand_audit,
  key_code_brand_audit,
]);

/** The brands whose materials are audited, with what was found of each. */
@Component({
  selector: 'app-brand-list',
  imports: [EndlessList, ListRow, NothingFound, StoredPhoto, VisitRow],
  template: `
    <app-endless-list [order]="filter.order()" [held]="filter.held()">
      <button
        *appRow="let row of rows(); key: 'id'"
        app-visit-row
        [heading]="row.brand.s_name_brand_audit"
        [isForeign]="'' + row.brand.owner === '0'"
        [group]="row.brand.key_code_brand_audit"
        (click)="opened.emit(row.id)"
      >
        <span>{{ row.materials }}</span>
        <span class="photos">
          @for (photo of row.photos; track photo.name) {
            <img appStoredPhoto [folder]="photo.path" [name]="photo.name" alt="" />
          }
        </span>
      </button>
    </app-endless-list>
    @if (!rows().length) {
      <app-nothing-found [what]="value_label.posm" />
    }
  `,
  styleUrl: './visit-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandList {
  readonly opened = output<string>();

  private readonly visit = inject(OutletVisit);
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Read once at construction, so dataInfo has to be filled before the list is created; without it
   * the list is empty.
   */
  private readonly brands = entries(AppState.dataInfo?.data_brand_audit).map(([, brand]) => brand);
  protected readonly rows = computed(() =>
    this.brands
      .filter(search.finds(this.filter.text()))
      .map((brand) => brandRow(brand, this.visit.sections())),
  );
}

/**
 * Both sections are keyed by `brand_` and the id, and a brand without an entry gets an empty text
 * and no photos. Checks named Poster and Shelf give "Poster, Shelf"; one without a material_id is
 * left out, as is a photo without a name.
 */
function brandRow(brand: AuditBrand, { posm, brand_audit_material }: VisitSections) {
  const id = brand.id_brand_audit;
  const checks = Object.values(brand_audit_material[`brand_${id}`] ?? {});
  return {
    id,
    brand,
    materials: checks
      .filter(({ material_id }) => material_id)
      .map(({ material_name }) => material_name)
      .join(', '),
    photos: Object.values(posm[`brand_${id}`]?.image_brand ?? {}).filter(({ name }) => name),
  };
}
