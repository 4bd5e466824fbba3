import { EMPLOYEES } from './employees.ts';
import type { Merchant } from './merchant.ts';
import { PRODUCT_GROUPS } from './product-range.ts';

const AWNINGS = ['#c8372d', '#2b50a8', '#6f9c34', '#d99a1c', '#7b4aa3'];

/** The picture of a product, an outlet or an employee as SVG, undefined when there is none by that id. */
export function pictureOf(merchant: Merchant, kind: string, id: string): string | undefined {
  if (kind === 'products') {
    const products = [...merchant.products, ...merchant.rivalProducts];
    const product = products.find((candidate) => candidate.id === id);
    const colour = PRODUCT_GROUPS.find((group) => group.id === product?.group_id)?.colour;
    return product && colour && productPicture(product.name, colour);
  }
  const colour = AWNINGS[Number(id) % AWNINGS.length] as string;
  if (kind === 'people') return EMPLOYEES.some((it) => it.id === id) ? portrait(colour) : undefined;
  const outlet = merchant.outlets.find((candidate) => candidate.pk_i_id === id);
  return outlet && shopPicture(colour);
}

const drawing = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 200 200">${content}</svg>`;

/** A bottle, a can or a bag with the brand's initials on its label. */
function productPicture(name: string, colour: string): string {
  const shape = /Bottle|PET|Jug|Liquid|Softener/.test(name)
    ? 'M86 22h28v26c0 14 22 18 22 44v78a10 10 0 0 1-10 10H74a10 10 0 0 1-10-10V92c0-26 22-30 22-44z'
    : /Can|Keg|Glass|Cup/.test(name)
      ? 'M68 34l8-10h48l8 10v132l-8 10H76l-8-10z'
      : 'M52 36l8 6 8-6 8 6 8-6 8 6 8-6 8 6 8-6 8 6 8-6 8 6 8-6-4 70 4 68H52l4-68z';
  const initials = name
    .split(' ')
    .slice(0, 2)
    .map((word) => word[0])
    .join('');
  return drawing(`<path d="${shape}" fill="${colour}"/>
<rect x="66" y="98" width="68" height="44" fill="#fff" opacity=".92"/>
<text x="100" y="130" font-family="sans-serif" font-weight="bold" font-size="28" text-anchor="middle" fill="${colour}">${initials}</text>`);
}

function portrait(colour: string): string {
  return drawing(`<rect width="200" height="200" fill="#dfe9f1"/>
<path d="M20 200c0-50 36-72 80-72s80 22 80 72z" fill="${colour}"/>
<circle cx="100" cy="84" r="42" fill="#d9a57c"/>
<path d="M56 84c-6-60 94-60 88 0-8-22-24-28-44-28s-36 6-44 28z" fill="#2b2320"/>`);
}

function shopPicture(colour: string): string {
  return drawing(`<rect width="200" height="200" fill="#dfe9f1"/>
<rect y="160" width="200" height="40" fill="#c9c4ba"/>
<rect x="24" y="52" width="152" height="112" fill="#f6efe2"/>
<rect x="36" y="96" width="62" height="52" fill="#8fb3c7"/>
<rect x="112" y="96" width="46" height="68" fill="#6d5540"/>
<path d="M18 52h164l10 34H8z" fill="${colour}"/>
<path d="M50 52h26l-3 34H44zM102 52h26l6 34h-30zM154 52h28l10 34h-30z" fill="#fff" opacity=".75"/>`);
}
