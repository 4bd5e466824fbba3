import { inject, Injectable } from '@angular/core';

import { WebRequest } from '../../platform/web-request';
import type { Failure } from '../failure';
import { withoutMissingRecords } from './missing-records';
import { operationRequest, type Operation, type ServerRequest } from './request';
import { AppState } from '../state/app-state';
import { login } from '../state/login';
import type { LoginRecord } from '../../records/login-record';
import { WholeState } from '../store/whole-state';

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

/** The name of the failure of a request that nobody is signed in for. */
const signedOut: Failure = { name: 'SignedOut', status: 0, message: 'Nobody is signed in.' };

/** Sends requests. Failures are small records: an address or a body never leaves this file. */
@Injectable({ providedIn: 'root' })
export class ServerClient {
  private readonly web = inject(WebRequest);
  private readonly state = inject(WholeState);

  /**
   * Asks for an operation of the main API and tells the user nothing: for what runs beside the screens, and
   * for the steps of work behind one overlay. It goes with the stored login unless another is given.
   */
  async ask(
    operation: Operation,
    { limit, login: given }: { limit?: number; login?: LoginRecord } = {},
  ): Promise<ServerReply> {
    await this.state.ready();
    const user = given ?? login();
    if (!user) throw signedOut;
    return this.send(operationRequest(AppState, user, operation), limit);
  }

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
