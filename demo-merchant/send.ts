import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Something that has an address of its own on the server. */
export interface Resource {
  type: string;
  content: string | Buffer;
  /** How long callers may keep it, as a Cache-Control text. */
  keep?: string;
}

const WORTH_COMPRESSING = 1024;
const QUICK = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };

/**
 * Sends a resource; texts go compressed in the best way that the caller understands. Of a film the caller may want a
 * part only: that is how players get to the middle of it.
 */
export async function send(
  request: IncomingMessage,
  response: ServerResponse,
  status: number,
  { type, content, keep = 'no-cache' }: Resource,
): Promise<void> {
  const plain = Buffer.from(content);
  const isText = /^text|json|javascript|svg/.test(type) && plain.length >= WORTH_COMPRESSING;
  const accepted = isText ? String(request.headers['accept-encoding'] ?? '') : '';
  let body = plain;
  if (/\bbr\b/.test(accepted)) {
    body = await promisify(brotliCompress)(plain, QUICK);
    response.setHeader('Content-Encoding', 'br');
  } else if (/\bgzip\b/.test(accepted)) {
    body = await promisify(gzip)(plain);
    response.setHeader('Content-Encoding', 'gzip');
  }
  const part = type.startsWith('video/') ? partWanted(request, body.length) : undefined;
  if (part) {
    response.setHeader('Content-Range', `bytes ${part.from}-${part.to}/${body.length}`);
    body = body.subarray(part.from, part.to + 1);
  }
  response.writeHead(part ? 206 : status, {
    'Content-Type': type,
    'Accept-Ranges': 'bytes',
    'Content-Length': body.length,
    'Cache-Control': keep,
    Vary: 'Accept-Encoding',
  });
  response.end(body);
}

/** The first and the last byte of the one range that a request names; undefined when it wants all. */
function partWanted({ headers }: IncomingMessage, length: number) {
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  if (!first && !last) return undefined;
  const from = first ? Number(first) : Math.max(0, length - Number(last));
  const to = first && last ? Math.min(Number(last), length - 1) : length - 1;
  return from <= to ? { from, to } : undefined;
}
