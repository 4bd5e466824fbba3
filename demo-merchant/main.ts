import { parseArgs } from 'node:util';
import { startDemoMerchant } from './demo-merchant.ts';
import { ACCOUNT, SIGN_INS } from './employees.ts';
import { SIZES } from './merchant.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8100' },
    host: { type: 'string', default: '0.0.0.0' },
    size: { type: 'string', default: 'normal' },
    app: { type: 'string' },
    /** A merchant setting to try out, such as is_price_scheme=1 or isRequiredImageCheckIn='"1"'. */
    set: { type: 'string', multiple: true, default: [] },
  },
});

const size = (Object.keys(SIZES) as (keyof typeof SIZES)[]).find((name) => name === values.size);
if (!size) throw new Error(`--size is one of: ${Object.keys(SIZES).join(', ')}`);

const merchant = await startDemoMerchant({
  port: Number(values.port),
  host: values.host,
  size,
  appFolder: values.app,
  settings: Object.fromEntries(
    values.set.map((change) => {
      const [name, value] = change.split(/=(.*)/s);
      return [name, JSON.parse(value ?? '')];
    }),
  ),
});

const rows = [
  ['', 'server', 'username', 'password'],
  ...SIGN_INS.map(({ job, username, password }) => [job, ACCOUNT, username, password]),
];
const widths = [0, 1, 2, 3].map((column) =>
  Math.max(...rows.map((row) => (row[column] ?? '').length)),
);
console.log(`Demo merchant: ${merchant.address}\n`);
for (const row of rows) {
  console.log(
    row
      .map((cell, column) => cell.padEnd(widths[column] ?? 0))
      .join('   ')
      .trimEnd(),
  );
}
