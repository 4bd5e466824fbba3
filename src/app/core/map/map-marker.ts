export interface MapPoint {
  lat: number;
  lng: number;
}

export interface MapMarker extends MapPoint {
  id: string;
  /** Its name for screen readers. Plain text, whatever it holds. */
  label: string;
  /** An outlet's pin unless another look is given. `position` is a blue dot in a ring. */
  look?: 'sale-rep' | 'position' | PhotoPin;
}

/** A coloured pin around a person's photo, with a number above it if there is one. */
export interface PhotoPin {
  /** Any CSS colour. */
  color: string;
  /** Its address. */
  photo?: string;
  number?: number;
}
