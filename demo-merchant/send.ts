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

/** Sends a resource; texts go compressed in the best way that the caller understands. */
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
  response.writeHead(status, {
    'Content-Type': type,
    'Content-Length': body.length,
    'Cache-Control': keep,
    Vary: 'Accept-Encoding',
  });
  response.end(body);
}
