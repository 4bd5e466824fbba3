import { inject, Injectable } from '@angular/core';

import { WebRequest } from '../../platform/web-request';
import type { Failure } from '../failure';
import { withoutMissingRecords } from './missing-records';
import type { ServerRequest } from './request';

/** The server's answer; its members are the operation's own. */
export interface ServerReply {
  success?: unknown;
  message?: string;
  [member: string]: unknown;
}

/** A request that names no limit of its own ends after this time, so that no overlay stays for ever. */
const longestWait = 180_000;

/** The loose test: `success` is true, 1 or "1". An operation with a stricter one has its own `accepts`. */
export function isAccepted(reply: ServerReply): boolean {
  return Number(reply.success) === 1;
}

/** The name of a failure whose answer had no content at all. */
export const emptyReply = 'EmptyReply';

/** Sends requests. Failures are small records: an address or a body never leaves this file. */
@Injectable({ providedIn: 'root' })
export class ServerClient {
  private readonly web = inject(WebRequest);

  /** A request without a body is a GET. */
  async send({ address, body }: ServerRequest, limit = longestWait): Promise<ServerReply> {
    let status = 0;
    try {
      const answer = await this.web.send({ address, body, limit });
      status = answer.status;
      if (status < 200 || status > 299) throw new Error();
      return jsonObject(answer.text);
    } catch (error) {
      throw requestFailure((error as Failure).name, status);
    }
  }
}

function jsonObject(text: string): ServerReply {
  const reply: unknown = text.trim() === '' ? null : JSON.parse(text);
  if (reply === null) throw Object.assign(new Error(), { name: emptyReply });
  if (typeof reply !== 'object' || Array.isArray(reply)) throw new SyntaxError();
  return withoutMissingRecords(reply as ServerReply);
}

function requestFailure(name: string, status: number): Failure {
  switch (name) {
    case 'TimeoutError':
      return { name, status: 0, message: 'The server has not answered in time.' };
    case 'SyntaxError':
    case emptyReply:
      return { name, status, message: 'The server has sent no usable answer.' };
    default:
      return { name: 'HttpErrorResponse', status, message: 'The request has failed.' };
  }
}
