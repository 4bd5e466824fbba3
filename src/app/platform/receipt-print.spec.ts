import { expect, it } from 'vitest';

import { printReceipt, type ReceiptPicture } from './receipt-print';

/** Plays a receipt printer: what it gets, in whatever pieces, ends up as dots on its paper. */
class Printer {
  /** The rows that were printed so far. */
  readonly paper: string[] = [];
  private readonly program = this.read();
  private answers: number[] = [];

  constructor(
    private readonly name: string,
    private readonly hasPaper = true,
  ) {
    this.program.next();
  }

  receive(bytes: Uint8Array): void {
    for (const byte of bytes) this.program.next(byte);
  }

  /** A connection that breaks off after so many bytes. */
  line(length = Infinity) {
    return {
      list: async () => [{ name: this.name, id: '00:01' }],
      write: async (bytes: Uint8Array) => {
        for (let from = 0; from < Math.min(bytes.length, length); from += 97) {
          this.receive(bytes.subarray(from, Math.min(from + 97, length)));
        }
        if (bytes.length > length) throw new Error('It is gone.');
      },
      ask: async (question: Uint8Array) => {
        this.answers = [];
        this.receive(question);
        return this.answers[0];
      },
    };
  }

  private *read(): Generator<void, void, number> {
    const knowsRows = !this.name.startsWith('DPP');
    /** What waits for a line feed, each column from top to bottom. */
    let columns: string[] = [];
    let spacing = 30;
    const feed = (rows: number) => this.paper.push(...Array<string>(rows).fill(''));
    const bits = (byte: number) => byte.toString(2).padStart(8, '0');
    for (;;) {
      const code = yield;
      if (code === 0x0a) {
        const tallest = columns.length ? 24 : 0;
        for (let y = 0; y < tallest; y++) this.paper.push(columns.map((dots) => dots[y]).join(''));
        feed(Math.max(0, spacing - tallest));
        columns = [];
      } else if (code === 0x1b) {
        const command = String.fromCharCode(yield);
        if (command === '@') [columns, spacing] = [[], 30];
        else if (command === '2') spacing = 30;
        else if (command === '3') spacing = yield;
        else if (command === 'a') yield;
        else if (command === 'd') feed((yield) * spacing);
        else if (command === '*') {
          const bytes = (yield) === 33 ? 3 : 1;
          const count = (yield) + 256 * (yield);
          for (let x = 0; x < count; x++) {
            let dots = '';
            for (let i = 0; i < bytes; i++) dots += bits(yield);
            columns.push(dots);
          }
        }
      } else if (code === 0x1d) {
        const command = String.fromCharCode(yield);
        if (command === 'r') {
          if ((yield) === 1) this.answers.push(this.hasPaper ? 0 : 0x0c);
        } else if (command === 'v' && knowsRows) {
          yield;
          yield;
          const width = (yield) + 256 * (yield);
          const height = (yield) + 256 * (yield);
          for (let y = 0; y < height; y++) {
            let row = '';
            for (let x = 0; x < width; x++) row += bits(yield);
            // It prints none beside signs that wait for their line feed.
            if (!columns.length) this.paper.push(row);
          }
        }
      } else if (code >= 0x20) columns.push('a sign'.padEnd(24));
    }
  }
}

/** A picture without any order in its dots, so that none can be in a wrong place. */
function picture(width: number, height: number): ReceiptPicture & { drawn: string[] } {
  let seed = 7;
  const drawn = Array.from({ length: height }, () =>
    Array.from({ length: width }, () => +((seed = (seed * 16807) % 2147483647) % 3 === 0)).join(''),
  );
  const rows = (top: number, count: number) =>
    Uint8ClampedArray.from(
      [...drawn.slice(top, top + count).join('')].flatMap((dot) =>
        Array(4).fill(dot === '1' ? 0 : 255),
      ),
    );
  return { width, height, rows, drawn };
}

/** The picture that was printed last, without the paper that was fed after it. */
function lastPicture({ paper }: Printer, { width, height }: ReceiptPicture): string[] {
  const end = paper.map((row) => row.includes('1')).lastIndexOf(true) + 1;
  return paper.slice(end - height, end).map((row) => row.slice(0, width));
}

it.each(['DPP-350', 'Mobile printer'])('%s prints the picture as it is', async (name) => {
  const receipt = picture(101, 60);
  const printer = new Printer(name);
  await printReceipt(printer.line(), '00:01', receipt, 1);
  expect(lastPicture(printer, receipt)).toEqual(receipt.drawn);
  expect(printer.paper.slice(0, 60).every((row) => row.includes('1'))).toBe(true);
});

it.each(['DPP-350', 'Mobile printer'])(
  '%s prints the next picture as it is wherever the one before broke off',
  async (name) => {
    const receipt = picture(9, 25);
    const spoilt: string[] = [];
    // The longest strip is the one of a wide printer of which only the head has arrived.
    for (const [broken, last] of [[receipt, 2660] as const, [picture(832, 24), 2530] as const]) {
      for (let length = 2500; length < last; length++) {
        const printer = new Printer(name);
        await printReceipt(printer.line(length), '00:01', broken, 1).catch(() => undefined);
        await printReceipt(printer.line(), '00:01', receipt, 1);
        if (lastPicture(printer, receipt).join() === receipt.drawn.join()) continue;
        spoilt.push(`${broken.width} dots, ${length} bytes`);
      }
    }
    expect(spoilt).toEqual([]);
  },
);

it('a printer without paper has not printed', async () => {
  const printer = new Printer('Mobile printer', false);
  await expect(printReceipt(printer.line(), '00:01', picture(8, 8), 1)).rejects.toThrow('no paper');
});
