/** How the questions of a check-in read: fixed English on some screens, labels on others. */
export abstract class CheckInTexts {
  abstract readonly withoutUpdate: string;
  abstract readonly andUpdate: string;
  abstract readonly updateBy: string;
  abstract readonly map: string;
  abstract readonly withoutMap: string;
  abstract readonly abuse: string;
  /** When the camera gives no photo of the shop's sign, if not as everywhere. */
  abstract readonly noPhoto?: string;
}
