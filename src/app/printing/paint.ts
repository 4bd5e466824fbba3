import { toDots } from './to-dots';

/**
 * Draws a part of the page as a picture, as the browser has laid it out: texts, images and borders, all in black
 * on white, and nothing else. The scale tells how many dots the picture has for each pixel of the page.
 */
export async function paint(area: HTMLElement, scale: number): Promise<HTMLCanvasElement> {
  await document.fonts.ready;
  await Promise.allSettled([...area.querySelectorAll('img')].map((image) => image.decode()));
  const painting = new Painting(area.getBoundingClientRect(), scale);
  const parts = document.createTreeWalker(area, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  while (parts.nextNode()) painting.add(parts.currentNode);
  return painting.drawing.canvas;
}

function blankPaper(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  // Without the graphics chip, whose pictures may be only a few thousand dots high.
  const drawing = canvas.getContext('2d', { willReadFrequently: true });
  if (!drawing) throw new DOMException('The picture is too large.', 'QuotaExceededError');
  drawing.fillStyle = '#ffffff';
  drawing.fillRect(0, 0, width, height);
  drawing.fillStyle = '#000000';
  return drawing;
}

class Painting {
  readonly drawing: CanvasRenderingContext2D;

  constructor(
    private readonly corner: DOMRect,
    private readonly scale: number,
  ) {
    const { width, height } = corner;
    this.drawing = blankPaper(Math.round(width * scale), Math.round(height * scale));
  }

  add(part: Node): void {
    if (part instanceof Text) this.paintText(part);
    else if (part instanceof HTMLImageElement) this.paintImage(part);
    else this.paintBorders(part as HTMLElement);
  }

  /** A place of the page as whole dots: half a dot would make some letters paler than others. */
  private dots(box: DOMRect) {
    const { scale, corner } = this;
    const left = Math.round((box.left - corner.left) * scale);
    const top = Math.round((box.top - corner.top) * scale);
    const right = Math.round((box.right - corner.left) * scale);
    const bottom = Math.round((box.bottom - corner.top) * scale);
    return { left, top, right, bottom, width: right - left, height: bottom - top };
  }

  private paintBorders(part: HTMLElement): void {
    const style = getComputedStyle(part);
    const thickness = (width: string) => Math.round(parseFloat(width) * this.scale);
    const above = thickness(style.borderTopWidth);
    const right = thickness(style.borderRightWidth);
    const below = thickness(style.borderBottomWidth);
    const left = thickness(style.borderLeftWidth);
    if (!above && !right && !below && !left) return;
    const box = this.dots(part.getBoundingClientRect());
    this.drawing.fillRect(box.left, box.top, box.width, above);
    this.drawing.fillRect(box.right - right, box.top, right, box.height);
    this.drawing.fillRect(box.left, box.bottom - below, box.width, below);
    this.drawing.fillRect(box.left, box.top, left, box.height);
  }

  /**
   * In a canvas of its own: a picture that the browser does not let out again must not lock up the rest. It keeps
   * its shape, and where that differs from its box it stands in the upper left corner.
   */
  private paintImage(image: HTMLImageElement): void {
    const { left, top, width, height } = this.dots(image.getBoundingClientRect());
    const { naturalWidth, naturalHeight } = image;
    if (!naturalWidth || !naturalHeight || !width || !height) return;
    const zoom = Math.min(width / naturalWidth, height / naturalHeight);
    const drawing = blankPaper(width, height);
    drawing.imageSmoothingQuality = 'high';
    drawing.drawImage(image, 0, 0, naturalWidth * zoom, naturalHeight * zoom);
    try {
      const pixels = drawing.getImageData(0, 0, width, height);
      toDots(pixels);
      this.drawing.putImageData(pixels, left, top);
    } catch {
      // A document without its logo is still a document.
    }
  }

  private paintText(text: Text): void {
    if (!text.data.trim()) return;
    const { fontWeight, fontSize, fontFamily, textTransform, textAlign } = getComputedStyle(
      text.parentElement!,
    );
    // Letters of another size may take a little more room: a column of numbers stays in line all the same.
    const isAtEnd = textAlign === 'end';
    this.drawing.textAlign = isAtEnd ? 'right' : 'left';
    this.drawing.font = `${fontWeight} ${parseFloat(fontSize) * this.scale}px ${fontFamily}`;
    for (const { line, box } of linesOf(text)) {
      const { left, right, top, bottom } = this.dots(box);
      const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } =
        this.drawing.measureText(line);
      const baseline = Math.round((top + bottom + ascent - descent) / 2);
      this.drawing.fillText(transformed(line, textTransform), isAtEnd ? right : left, baseline);
    }
  }
}

function transformed(text: string, how: string): string {
  if (how === 'uppercase') return text.toUpperCase();
  if (how !== 'capitalize') return text;
  return text.replace(/(?<![\p{L}\p{M}\p{N}'’])\p{L}/gu, (letter) => letter.toUpperCase());
}

interface Line {
  line: string;
  box: DOMRect;
}

/** A text as it is broken into lines. Only the browser knows where words of a language without spaces end. */
function linesOf(text: Text): Line[] {
  const range = document.createRange();
  const first = text.data.search(/\S/);
  const last = text.data.trimEnd().length;
  /** The boxes of the lines on which the text stands as far as this place. */
  const boxesTo = (end: number) => {
    range.setStart(text, first);
    range.setEnd(text, end);
    return [...range.getClientRects()].filter(({ width }) => width > 0);
  };
  let start = first;
  return boxesTo(last).map((box, index, { length }) => {
    let [end, beyond] = [start, last + 1];
    if (index === length - 1) end = last;
    while (beyond - end > 1) {
      const middle = (end + beyond) >> 1;
      if (boxesTo(middle).length > index + 1) beyond = middle;
      else end = middle;
    }
    const line = text.data.slice(start, end).replace(/\s+/g, ' ').trim();
    start = end;
    return { line, box };
  });
}
