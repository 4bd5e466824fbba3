/** Text with markup that is safe to show. Only `ownMarkup` and `markup` make it. */
export class Markup {
  constructor(readonly html: string) {}
}

/**
 * The app's own texts and the server's messages may hold <b>, <br/> and <span> without attributes; all
 * else in them shows as typed.
 */
export function ownMarkup(text: string): Markup {
  return new Markup(escape(text).replace(/&lt;(\/?(?:b|span)|br ?\/?)&gt;/g, '<$1>'));
}

/**
 * Joins own text and values: markup`Sold to <b>${outlet.name}</b>`. A plain value, such as a name or a
 * scanned code, always shows as typed.
 */
export function markup(texts: TemplateStringsArray, ...values: unknown[]): Markup {
  const html = texts.map((text, i) => {
    const value = values[i - 1];
    const before = i === 0 ? '' : value instanceof Markup ? value.html : escape(value ?? '');
    return before + text;
  });
  return new Markup(html.join(''));
}

/** A server may send a number or a list where a text belongs; it must not keep the message from the user. */
function escape(text: unknown): string {
  return String(text)
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/"/g, '&quot;');
}
