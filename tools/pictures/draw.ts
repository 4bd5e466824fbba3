// Draws every picture of the app into public/assets: node tools/pictures/draw.ts
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const root = new URL('../../', import.meta.url);
const assets = new URL('public/assets/', root);
const set: { icons: Record<string, { body: string }> } = JSON.parse(
  readFileSync(new URL('node_modules/@iconify-json/flat-color-icons/icons.json', root), 'utf8'),
);

/**
 * Address of an icon -> what it shows. "name.svg" is a drawing of our own in icons/, a plain name is
 * an icon of the flat-color-icons set; "a + b" puts b, small, on the lower right corner of a.
 */
const icons: Record<string, string> = {
  // lines of text about an outlet, a depot or a person
  'icon/icons8-outlet.png': 'shop',
  'icon/icons8-home-address.png': 'pin.svg',
  'icon/icons8-name-1.png': 'manager',
  'icon/icons8-cell-phone.png': 'phone.svg',
  'icon/icons8-security-pass.png': 'id-card.svg',
  'icon/full_color/icons8-address-96.png': 'pin.svg',
  'icon/full_color/icons8-home-address.png': 'pin.svg',
  'icon/full_color/icons8-customer-96.png': 'manager',
  'icon/full_color/icons8-lock-portrait-96.png': 'phone.svg',
  'icon/full_color/icons8-transfer-96.png': 'briefcase',
  'images/hup.svg': 'briefcase',

  // answers to a dialog or form
  'icon/full_color/icons8-in-progress-96.png': 'ok',
  'icon/full_color/icons8-forward-button-96.png': 'proceed.svg',
  'icon/full_color/icons8-rollback-96.png': 'back.svg',
  'icon/full_color/icons8-save-close-96.png': 'save.svg',
  'icon/full_color/icons8-recycle-bin-96.png': 'trash.svg',
  'icon/full_color/icons8-update-96.png': 'edit.svg',
  'icon/full_color/icons8-more-info-96.png': 'info',
  'icon/full_color/icons8-print-96.png': 'print',

  // lists and maps
  'icon/full_color/icons8-menu-96.png': 'menu',
  'icon/full_color/icons8-search-96.png': 'search',
  'icon/full_color/icons8-clear-search-96.png': 'search + cross.svg',
  'icon/full_color/icons8-timeline-96.png': 'alphabetical-sorting-az',
  'icon/full_color/icons8-bulleted-list-96.png': 'list',
  'icon/full_color/icons8-world-map-continents-96.png': 'map.svg',
  'icon/full_color/icons8-target-96.png': 'target.svg',
  'icon/full_color/icons8-track-order-96.png': 'direction.svg',
  'icon/full_color/icons8-close-sign-96.png': 'shop + cross.svg',
  'icon/full_color/icons8-download-from-the-cloud-96.png': 'cloud-download.svg',
  'icon/full_color/icons8-upload-to-the-cloud-96.png': 'cloud-upload.svg',

  // main menu
  'icon/full_color/icons8-exit-sign-96.png': 'logout.svg',
  'icon/full_color/icons8-touch-id-96.png': 'scan-qr.svg',
  'icon/full_color/icons8-movies-folder-96.png': 'clapperboard',
  'icon/full_color/icons8-client-management-96.png': 'business-contact',
  'icon/full_color/icons8-ccleaner-96.png': 'broom.svg',
  'icon/full_color/icons8-refresh-barcode-96.png': 'synchronize',
  'icon/full_color/icons8-key-96.png': 'key',
  'icon/full_color/icons8-printer-maintenance-96.png': 'print + settings',
  'icon/full_color/icons8-language-96.png': 'globe',

  // tiles of the home screens
  'icon/full_color/icons8-shop-96.png': 'shop',
  'icon/full_color/iconfinder_lastfmshop_61933.png': 'warehouse.svg',
  'icon/full_color/iconfinder_Map_by_Artdesigner_83155.png': 'route.svg',
  'icon/full_color/iconfinder_8_67721.png': 'advertising',
  'icon/full_color/iconfinder_Behance_Back_87961.png': 'in-transit',
  'icon/full_color/iconfinder_palet03_62585.png': 'pallet.svg',
  'icon/full_color/iconfinder_Card_file_56261.png': 'statistics',
  'icon/full_color/icons8-combo-chart-96.png': 'combo-chart',
  'icon/full_color/icons8-total-sales-96.png': 'pie-chart',
  'icon/full_color/icons8-coworking-96.png': 'conference-call',
  'icon/full_color/icons8-hard-working-96.png': 'rating',
  'icon/full_color/icons8-working-with-a-laptop-96.png': 'reading-ebook',

  // selling
  'icon/full_color/icons8-sale-96.png': 'paid',
  'icon/full_color/icons8-product-96.png': 'box.svg',
  'icon/full_color/iconfinder_Shipping3_62592.png': 'products.svg',
  'icon/full_color/icons8-barcode-reader-96.png': 'scan-barcode.svg',
  'icon/full_color/icons8-discount-96.png': 'percent.svg',
  'icon/full_color/icons8-cash-in-hand-96-2.png': 'price-tag.svg',
  'icon/full_color/icons8-cash-in-hand-96.png': 'cash.svg',
  'icon/full_color/icons8-cash-in-hand-96-.png': 'wallet.svg',
  'icon/full_color/icons8-credit-control-96.png': 'credit-card.svg + clock',
  'icon/full_color/icons8-date-to-96.png': 'calendar + undo',
  'icon/full_color/icons8-invoice-96.png': 'invoice.svg',
  'icon/full_color/icons8-purchase-order-96.png': 'inspection',
  'icon/full_color/icons8-data-pending-96.png': 'document + clock',
  'images/qr_code.png': 'scan-qr.svg',

  // photos and voice notes
  'icon/full_color/icons8-compact-camera.png': 'compact-camera',
  'icon/full_color/icons8-microphone.png': 'microphone.svg',
  'icon/full_color/icons8-play.png': 'play.svg',
  'icon/full_color/icons8-pause.png': 'pause.svg',
  'icon/full_color/icons8-stop.png': 'stop.svg',
};

/** Address of a picture -> its drawing in images/, its width in px and, where it gets a margin, its height. */
const images: Record<string, [drawing: string, width: number, height?: number]> = {
  'icon/khmer.png': ['flag-cambodia.svg', 192],
  'icon/uk.png': ['flag-uk.svg', 192],
  'icon/thai.png': ['flag-thailand.svg', 192],
  'images/Velmora-Logo-Black.png': ['logo.svg', 400],
  'images/Velmora-icon.png': ['logo-mark.svg', 256],
  'images/favicon.png': ['logo-mark.svg', 64],
  'images/logo.jpg': ['logo.svg', 400, 120],
  'images/bg_login_page.jpg': ['login.svg', 1080],
  'images/marker-outlet.png': ['marker-outlet.svg', 111],
  'images/marker-sale-rep.png': ['marker-sale-rep.svg', 111],
  'images/sound-999.png': ['voice.svg', 444],
};

/** The ways from the representative (left) to the outlet (right), dealt out in turn to the rows of a list. */
const routes = [
  'M6 18C20 18 18 6 32 6s14 13 32 13',
  'M6 18h18V7h20v12h20',
  'M6 18C14 2 26 2 34 12s18 12 30 7',
  'M6 18L20 6l14 12L48 7l16 12',
  'M6 18V8h28v11h30',
  'M6 18c20 4 34-14 42-10s4 10 16 11',
  'M6 18h12l10-11h14l10 12h12',
  'M6 18C6 4 24 4 24 12s18 8 18 0 12-4 22 7',
  'M6 18C24 22 40 22 64 19',
  'M6 18l16-11h22v12h20',
  'M6 18C16 8 22 20 32 12s20-6 32 7',
];

function svg(viewBox: string, body: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${body}</svg>\n`;
}

function ownDrawing(path: string) {
  return readFileSync(new URL(path, import.meta.url), 'utf8');
}

function iconBody(name: string): string {
  const [main, badge] = name.split(' + ');
  if (badge) {
    const small = `<g transform="translate(22 22) scale(.54)">${iconBody(badge)}</g>`;
    return `<g transform="scale(.9)">${iconBody(main)}</g>${small}`;
  }
  if (name.endsWith('.svg')) return ownDrawing(`icons/${name}`).replace(/<\/?svg[^>]*>/g, '');
  if (!set.icons[name]) throw new Error(`The icon set has no icon "${name}"`);
  return set.icons[name].body;
}

function grey(body: string) {
  const filter = '<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>';
  return `${filter}<g filter="url(#grey)">${body}</g>`;
}

function routePicture(way: string) {
  return svg(
    '0 0 72 24',
    `<path fill="none" stroke="#0f766e" stroke-width="2.5" stroke-linecap="round" stroke-dasharray="4 4" d="${way}"/>` +
      '<circle cx="6" cy="18" r="4" fill="#0f766e"/>' +
      '<path fill="#f59e0b" d="M64 5a6 6 0 0 0-6 6c0 4.5 6 10 6 10s6-5.5 6-10a6 6 0 0 0-6-6z"/>' +
      '<circle cx="64" cy="11" r="2.2" fill="#fff"/>',
  );
}

async function save(address: string, source: string, width: number, height?: number) {
  const file = fileURLToPath(new URL(address, assets));
  mkdirSync(dirname(file), { recursive: true });
  if (file.endsWith('.svg')) {
    // without a size of its own a browser would show the picture 300 px wide
    const sized = source.replace(/viewBox="0 0 (\d+) (\d+)"/, 'width="$1" height="$2" $&');
    return writeFileSync(file, sized);
  }
  const picture = sharp(Buffer.from(source));
  if (file.endsWith('.jpg')) {
    const background = '#fff';
    picture.resize({ width, height, fit: 'contain', background }).flatten({ background });
    await picture.jpeg({ quality: 82, mozjpeg: true }).toFile(file);
  } else {
    await picture.resize({ width, height }).png({ palette: true, effort: 10 }).toFile(file);
  }
}

/** A ring draws itself, then the tick; the last frame stays. */
async function saveCheckAnimation(address: string) {
  const ring = { way: 'M100 22a78 78 0 0 1 0 156 78 78 0 0 1 0-156', length: 491, width: 12 };
  const tick = { way: 'M64 103l26 26 48-54', length: 110, width: 15 };
  const ringFrames = 14;
  const tickFrames = 8;

  const drawn = ({ way, length, width }: typeof ring, part: number) =>
    part > 0
      ? `<path fill="none" stroke="#0f766e" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" stroke-dasharray="${part * length} ${length}" d="${way}"/>`
      : '';
  const frames = Array.from({ length: ringFrames + tickFrames + 1 }, (_, i) =>
    svg(
      '0 0 200 200',
      '<path fill="#fff" d="M0 0h200v200H0z"/>' +
        '<circle cx="100" cy="100" r="78" fill="none" stroke="#d5ebe8" stroke-width="12"/>' +
        drawn(ring, Math.min(1, i / ringFrames)) +
        drawn(tick, (i - ringFrames) / tickFrames),
    ),
  );
  await sharp(
    frames.map((frame) => Buffer.from(frame)),
    { join: { animated: true } },
  )
    .gif({ loop: 1, delay: frames.map(() => 40), colours: 16 })
    .toFile(fileURLToPath(new URL(address, assets)));
}

for (const [address, name] of Object.entries(icons)) {
  // Colour means that something can be done: the pictures beside data are grey.
  const isBesideData = /^icon\/icons8|hup/.test(address);
  const body = isBesideData ? grey(iconBody(name)) : iconBody(name);
  await save(address, svg('0 0 48 48', body), 192);
}
for (const [address, [drawing, width, height]] of Object.entries(images)) {
  await save(address, ownDrawing(`images/${drawing}`), width, height);
}
for (const [i, way] of routes.entries()) {
  await save(
    `images/direction_route_path/direction_route_parth_${i + 1}.svg`,
    routePicture(way),
    72,
  );
}
await saveCheckAnimation('images/check_bg.gif');
