import type * as Leaflet from 'leaflet';

import { personPicture } from '../ui/person-picture';
import type { MapMarker, PhotoPin } from './map-marker';

export function iconOf(L: typeof Leaflet, look: MapMarker['look']): Leaflet.Icon | Leaflet.DivIcon {
  if (look === 'position') {
    return L.divIcon({ className: 'map-position', iconSize: [30, 30] });
  }
  if (typeof look === 'object') {
    return L.divIcon({
      className: 'map-photo-pin',
      html: photoPin(look),
      iconSize: [44, 56],
      iconAnchor: [22, 56],
    });
  }
  return L.icon({
    iconUrl: `assets/images/marker-${look ?? 'outlet'}.png`,
    className: `map-${look ?? 'outlet'}`,
    iconSize: [37, 49],
    iconAnchor: [19, 44],
  });
}

/** Stands for several outlets close to each other. */
export function groupIcon(L: typeof Leaflet, count: number): Leaflet.DivIcon {
  const number = document.createElement('span');
  number.textContent = String(count);
  return L.divIcon({ className: 'map-group', html: number, iconSize: [44, 44] });
}

/** Made of elements, so that no outside text can act as markup. */
function photoPin({ color, photo, number }: PhotoPin): HTMLElement {
  const pin = document.createElement('span');
  pin.style.background = color;
  if (number !== undefined) pin.append(String(number));
  const picture = document.createElement('img');
  picture.onerror = () => {
    picture.onerror = null;
    picture.src = personPicture;
  };
  picture.src = photo || personPicture;
  picture.alt = '';
  pin.append(picture);
  return pin;
}
