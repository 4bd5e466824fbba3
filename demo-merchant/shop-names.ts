import { FAMILY_NAMES, GIVEN_NAMES, type BothScripts } from './people.ts';
import type { SeededRandom } from './seeded-random.ts';

/** The kinds of outlet that the merchant serves, with how such shops are called. */
export interface ShopKind {
  id: string;
  code: string;
  name: string;
  /** How common the kind is among the outlets. */
  weight: number;
  /** "*" stands for the owner's or the place's name. */
  khmer: readonly string[];
  latin: readonly string[];
}

export const SHOP_KINDS: readonly ShopKind[] = [
  {
    id: '1',
    code: 'GRC',
    name: 'Grocery',
    weight: 34,
    khmer: ['ហាងលក់គ្រឿងឧបភោគបរិភោគ *', 'ចាប់ហួយ *', 'ហាង *'],
    latin: ['* Grocery', '* Store', 'Chap Huoy *'],
  },
  {
    id: '2',
    code: 'MMT',
    name: 'Mini mart',
    weight: 18,
    khmer: ['* ម៉ាត', 'មីនីម៉ាត *'],
    latin: ['* Mart', '* Minimart', '* 24h Mart'],
  },
  {
    id: '3',
    code: 'DRK',
    name: 'Drinks stall',
    weight: 16,
    khmer: ['តូបលក់ភេសជ្ជៈ *', 'តូបទឹកអំពៅ *'],
    latin: ['* Drinks', '* Cold Drinks & Ice'],
  },
  {
    id: '4',
    code: 'RST',
    name: 'Restaurant',
    weight: 14,
    khmer: ['ភោជនីយដ្ឋាន *', 'ហាងបាយ *', 'ហាងគុយទាវ *'],
    latin: ['* Restaurant', '* Soup & Rice', '* BBQ'],
  },
  {
    id: '5',
    code: 'CAF',
    name: 'Café',
    weight: 8,
    khmer: ['ហាងកាហ្វេ *'],
    latin: ['* Coffee', 'Café *'],
  },
  {
    id: '6',
    code: 'BGD',
    name: 'Beer garden',
    weight: 5,
    khmer: ['សួនប៊ីយែរ *'],
    latin: ['* Beer Garden'],
  },
  {
    id: '7',
    code: 'WHS',
    name: 'Wholesale',
    weight: 5,
    khmer: ['ដេប៉ូភេសជ្ជៈ *', 'បោះដុំ *'],
    latin: ['* Wholesale', '* Trading'],
  },
];

const PLACE_NAMES: readonly BothScripts[] = [
  ['ទួលទំពូង', 'Tuol Tumpung'],
  ['ដើមគរ', 'Daeum Kor'],
  ['អូរឫស្សី', 'Orussey'],
  ['ទន្លេសាប', 'Tonle Sap'],
  ['មេគង្គ', 'Mekong'],
  ['កោះពេជ្រ', 'Koh Pich'],
  ['ផ្សារថ្មី', 'Phsar Thmei'],
  ['វត្តភ្នំ', 'Wat Phnom'],
  ['ច្បារអំពៅ', 'Chbar Ampov'],
  ['ស្ទឹងមានជ័យ', 'Steung Meanchey'],
];

const WHEREABOUTS: readonly BothScripts[] = [
  ['ទល់មុខវត្ត*', 'opposite Wat *'],
  ['ជិតផ្សារ*', 'near * market'],
  ['ក្រោយសាលាបឋមសិក្សា*', 'behind * primary school'],
  ['ជាប់ស្តុប*', 'next to the * traffic lights'],
];

export function pickShopKind(random: SeededRandom): ShopKind {
  const total = SHOP_KINDS.reduce((sum, kind) => sum + kind.weight, 0);
  let left = random.next() * total;
  return SHOP_KINDS.find((kind) => (left -= kind.weight) < 0) ?? (SHOP_KINDS[0] as ShopKind);
}

export function shopName(random: SeededRandom, kind: ShopKind): string {
  const khmer = random.chance(0.55);
  const script = khmer ? 0 : 1;
  const pattern = random.pick(khmer ? kind.khmer : kind.latin);
  const name = pattern.replace('*', ownerOrPlace(random, script));
  return random.chance(0.05) ? atLength(random, name, script) : name;
}

function ownerOrPlace(random: SeededRandom, script: 0 | 1): string {
  if (random.chance(0.18)) return random.pick(PLACE_NAMES)[script];
  const given = random.pick(GIVEN_NAMES)[script];
  const family = random.pick(FAMILY_NAMES)[script];
  return random.chance(0.6) ? `${family} ${given}` : given;
}

/** Some owners write their whole assortment and the way to the shop on the sign. */
function atLength(random: SeededRandom, name: string, script: 0 | 1): string {
  const where = random.pick(WHEREABOUTS)[script].replace('*', random.pick(PLACE_NAMES)[script]);
  return script === 0
    ? `${name} លក់ភេសជ្ជៈ ទឹកកក និងសម្ភារៈប្រើប្រាស់ក្នុងផ្ទះគ្រប់មុខ (${where})`
    : `${name}, Beverages, Ice and Household Goods, Retail and Wholesale (${where})`;
}
