import { AppState } from '../core/state/app-state';
import type { Value } from '../records/keyed';
import { distanceLabel, type DistanceLabel } from './distance-label';

const ROUTE_PICTURES = 11;

export interface InitialAvatar {
  first_letter_name: string;
  /** Six hexadecimal digits. */
  bg_color: string;
}

/** What a list adds to the copy of a place that it shows. */
export interface ListMarks extends InitialAvatar, DistanceLabel {
  img_direction_route: string;
}

export function listMarks(
  name: Value,
  { position, kilometres }: { position: number; kilometres?: number },
): ListMarks {
  return {
    ...initialAvatar(name, position),
    ...distanceLabel(kilometres),
    img_direction_route: routePicture(position),
  };
}

/**
 * The letter and colour by which a place is known in a list. The colour follows its stored position, so
 * that sorting and searching leave it as it is.
 */
export function initialAvatar(name: Value, position: number): InitialAvatar {
  const { list_color } = AppState;
  // A shop that is called 168 may come as a number.
  const [first_letter_name = ''] = String(name ?? '');
  return {
    first_letter_name,
    bg_color: list_color[position % list_color.length] ?? '',
  };
}

/** The little picture of a route beside a distance; it follows the stored position as well. */
export function routePicture(position: number): string {
  const number = (position % ROUTE_PICTURES) + 1;
  return `assets/images/direction_route_path/direction_route_parth_${number}.svg`;
}
