import type { IncomingMessage } from 'node:http';

export interface ReceivedFile {
  field: string;
  name: string;
  type: string;
  size: number;
  content: Blob;
}

const SECRET_FIELD = /^(s_token|password.*|merchant(_code_login)?|username(_login)?)$/;
const LARGEST_BODY = 64 * 1024 * 1024;

/** Query and body of a request, read as one set of fields; the body wins where both name one. */
export class RequestFields {
  readonly files: readonly ReceivedFile[];
  private readonly values: URLSearchParams;

  constructor(values: URLSearchParams, files: readonly ReceivedFile[] = []) {
    this.values = values;
    this.files = files;
  }

  /** The field's value, the empty text when it was not sent. */
  text(name: string): string {
    return this.values.getAll(name).at(-1) ?? '';
  }

  has(name: string): boolean {
    return this.values.has(name);
  }

  /** The field's value as a whole number of 1 or more. */
  count(name: string): number {
    return Math.max(1, Number.parseInt(this.text(name), 10) || 1);
  }

  /** Every value of a field that may come several times, such as "items[]". */
  list(name: string): string[] {
    return this.values.getAll(name);
  }

  /** All that may be kept of a call: the credentials and the access token are left out. */
  withoutSecrets(): Record<string, string> {
    const names = [...this.values.keys()].filter((name) => !SECRET_FIELD.test(name));
    return Object.fromEntries(names.map((name) => [name, this.text(name)]));
  }
}

/** Reads the fields as a form's receiver does: a body of any other type holds none. */
export async function readFields(request: IncomingMessage, url: URL): Promise<RequestFields> {
  const values = new URLSearchParams(url.search);
  const type = request.headers['content-type'] ?? '';
  const body = await readBody(request);
  if (/^application\/x-www-form-urlencoded\b/i.test(type)) {
    for (const [name, value] of new URLSearchParams(body.toString('utf8'))) {
      values.append(name, value);
    }
  }
  if (!/^multipart\/form-data\b/i.test(type)) return new RequestFields(values);

  const files: ReceivedFile[] = [];
  const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } })
    .formData()
    .catch(() => new FormData());
  for (const [field, value] of form) {
    if (typeof value === 'string') values.append(field, value);
    else
      files.push({ field, name: value.name, type: value.type, size: value.size, content: value });
  }
  return new RequestFields(values, files);
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const pieces: Buffer[] = [];
  let size = 0;
  for await (const piece of request as AsyncIterable<Buffer>) {
    size += piece.length;
    if (size > LARGEST_BODY) throw new RangeError('The request is too large.');
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
}
