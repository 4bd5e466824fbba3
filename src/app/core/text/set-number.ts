/**
 * The text of a number after one more key of the keypad: a digit or the point. "C" empties the text, and
 * "delete" takes its last sign away. A number is read as its decimal text.
 */
export function setNumber(key: string, text: string | number): string {
  const before = String(text);
  if (key === 'C') return '';
  if (key === 'delete') return before.slice(0, -1);
  if (key === '.') return before.includes('.') ? before : `${before || 0}.`;
  return before === '0' ? key : before + key;
}
