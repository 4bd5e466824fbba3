/**
 * The first nine letters and digits of a phone number as "ddd ddd ddd"; the empty text when there
 * are fewer.
 */
export function funFormatPhone(text: string | number | null | undefined): string {
  const kept = String(text ?? '').replace(/\W/g, '');
  if (kept.length < 9) return '';
  return `${kept.slice(0, 3)} ${kept.slice(3, 6)} ${kept.slice(6, 9)}`;
}
