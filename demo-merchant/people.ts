import type { SeededRandom } from './seeded-random.ts';

/** A name in Khmer script and in Latin letters. */
export type BothScripts = readonly [khmer: string, latin: string];

export const FAMILY_NAMES: readonly BothScripts[] = [
  ['ជា', 'Chea'],
  ['សុខ', 'Sok'],
  ['គឹម', 'Kim'],
  ['ហេង', 'Heng'],
  ['លី', 'Ly'],
  ['ចាន់', 'Chan'],
  ['លឹម', 'Lim'],
  ['កែវ', 'Keo'],
  ['ញ៉ែម', 'Nhem'],
  ['ប្រាក់', 'Prak'],
  ['សេង', 'Seng'],
  ['ទូច', 'Touch'],
  ['អ៊ុក', 'Ouk'],
  ['ប៉ែន', 'Pen'],
  ['មាស', 'Meas'],
  ['ឡុង', 'Long'],
];

export const GIVEN_NAMES: readonly BothScripts[] = [
  ['សុខា', 'Sokha'],
  ['ចាន់ណា', 'Channa'],
  ['សុវណ្ណ', 'Sovann'],
  ['ស្រីមុំ', 'Sreymom'],
  ['ដារ៉ា', 'Dara'],
  ['បូរី', 'Borey'],
  ['រតនា', 'Ratana'],
  ['វិចិត្រ', 'Vichet'],
  ['ពិសិដ្ឋ', 'Piseth'],
  ['ចន្ថា', 'Chantha'],
  ['សុភាព', 'Sopheap'],
  ['ម៉ាលី', 'Maly'],
  ['លក្ខិណា', 'Leakhena'],
  ['វណ្ណា', 'Vanna'],
  ['គន្ធា', 'Kunthea'],
  ['បុប្ផា', 'Bopha'],
  ['សំណាង', 'Samnang'],
  ['វាសនា', 'Veasna'],
  ['សុជាតា', 'Socheata'],
  ['ធារ៉ា', 'Theara'],
  ['រស្មី', 'Reaksmey'],
  ['ណារិទ្ធ', 'Narith'],
  ['មករា', 'Makara'],
  ['មិនា', 'Minea'],
  ['កុសល', 'Kosal'],
  ['ពេជ្រ', 'Pich'],
];

const MOBILE_PREFIXES = [
  '010',
  '011',
  '012',
  '015',
  '016',
  '017',
  '069',
  '077',
  '085',
  '092',
  '096',
];

export function personName(random: SeededRandom): string {
  const script = random.chance(0.4) ? 0 : 1;
  return `${random.pick(FAMILY_NAMES)[script]} ${random.pick(GIVEN_NAMES)[script]}`;
}

/** A mobile number whose subscriber part, 000 and three digits, is given to nobody. */
export function mobileNumber(random: SeededRandom): string {
  return `${random.pick(MOBILE_PREFIXES)}000${String(random.whole(100, 999))}`;
}
