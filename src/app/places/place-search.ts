import { TextSearch } from '../core/text/text-search';
import { placeMember, recordKind } from '../records/place-names';

export interface PlaceFilter {
  /** As typed, with its blanks. */
  term: string;
  isActual: boolean;
  isPosm: boolean;
}

/** Finds places by the texts that a list searches, and by their type. */
export class PlaceSearch<T extends object> extends TextSearch<T> {
  /** The test for what the filter leaves. Both types ticked are the same as neither. */
  passes({ term, isActual, isPosm }: PlaceFilter): (place: T) => boolean {
    const code = isActual === isPosm ? '' : isActual ? '0' : '1';
    const isFound = this.finds(term);
    return (place) =>
      (!code || String(placeMember(place, 'type', recordKind(place)) ?? '').includes(code)) &&
      isFound(place);
  }
}
