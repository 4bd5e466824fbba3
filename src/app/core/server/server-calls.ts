import { inject, Injectable } from '@angular/core';

import { NetworkConnection } from '../../platform/network-connection';
import { failureOf, type Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { oneAtATime } from '../one-at-a-time';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { markup, type Markup } from '../overlays/markup';
import { login } from '../state/login';
import type { LoginRecord } from '../../records/login-record';
import type { Operation, ServerRequest } from './request';
import { isAccepted, ServerClient, type ServerReply } from './server-client';

/** What a screen asks of the server, and what the user is told when it does not succeed. */
export type ServerCall = Asked & Reactions;

type Asked =
  | {
      /** An operation of the main API. */
      operation: Operation;
      /** The stored login unless another is given. */
      login?: LoginRecord;
    }
  /** Any other request; made when it is sent, after the connection check. */
  | { request: () => ServerRequest };

interface Reactions {
  /** Milliseconds; without it the longest that any request may take. */
  limit?: number;
  /** Shown when the phone has no connection; false sends without a check. */
  noConnection?: string | false;
  accepts?: (reply: ServerReply) => boolean;
  /** What follows from an accepted reply, such as `Store.saveAccepted`: the overlay stays until it is done. */
  whenAccepted?: (reply: ServerReply) => Promise<void>;
  /**
   * What follows when there is no accepted reply; `refused` is the name of a refusal. True: the user need not
   * be told.
   */
  whenFailed?: (failure: Failure) => Promise<boolean>;
  /** What the user is told of a refusal; the server's own message unless given. */
  refusal?: (reply: ServerReply) => string | Markup;
  /** Is shown above a refusal. */
  refusalTitle?: string;
  /** What the user is told when no usable answer came, or a refusal without a word. */
  failure: (failure: Failure) => string | Markup;
  /** Is shown above a failure. */
  failureTitle?: string;
  /** The caption of the alert's button. */
  button?: string;
}

/** For the screens that are in English in every language. */
export const noConnectionInEnglish =
  'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection.';

/** The name of the failure that a refusal is. */
export const refused = 'Refusal';
export const refusal: Failure = { name: refused, status: 200, message: '' };

interface Outcome {
  accepted?: ServerReply;
  failure?: Failure;
  problem: string | Markup;
  title?: string;
}

/** What all requests of screens share: connection check, overlay, answer, and one alert when it failed. */
@Injectable({ providedIn: 'root' })
export class ServerCalls {
  private readonly client = inject(ServerClient);
  private readonly network = inject(NetworkConnection);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly once = oneAtATime();

  async isConnected(): Promise<boolean> {
    const type = await this.network.type().catch(() => 'unknown');
    return type !== 'unknown' && type !== 'none';
  }

  /** The same for what the user has asked for, who is told when there is no connection. */
  async mayAsk(text = this.language.current().msg_4, button = ''): Promise<boolean> {
    const isConnected = await this.isConnected();
    if (!isConnected) await this.dialogs.alert(text, { button });
    return isConnected;
  }

  /**
   * Gives the accepted reply; undefined when there is none, and then the user has been told. A further tap
   * does nothing until the call and its alert are over. Work behind `Busy` asks `ServerClient` itself.
   */
  send(call: ServerCall): Promise<ServerReply | undefined> {
    return this.once(() => this.sendOnce(call));
  }

  private async sendOnce(call: ServerCall): Promise<ServerReply | undefined> {
    // Signed out meanwhile: there is nobody to tell.
    if ('operation' in call && !(call.login ?? login())) return undefined;
    const { button } = call;
    if (call.noConnection !== false && !(await this.mayAsk(call.noConnection, button))) {
      return undefined;
    }
    const answer = await this.busy.run(async () => {
      const outcome = await this.outcome(call);
      if (outcome.accepted) await call.whenAccepted?.(outcome.accepted);
      const isSettled = outcome.failure && (await call.whenFailed?.(outcome.failure));
      return { ...outcome, isSettled };
    });
    if (!answer) throw new Error('Other work is running: behind its overlay, use ServerClient.ask');
    const { accepted, isSettled, problem, title } = answer;
    if (!accepted && !isSettled) await this.dialogs.alert(problem, { button, title });
    return accepted;
  }

  private async outcome(call: ServerCall): Promise<Outcome> {
    try {
      const reply = await this.reply(call);
      if ((call.accepts ?? isAccepted)(reply)) return { accepted: reply, problem: '' };
      return { failure: refusal, problem: refusalText(call, reply), title: call.refusalTitle };
    } catch (error) {
      const failure = failureOf(error);
      return { failure, problem: call.failure(failure), title: call.failureTitle };
    }
  }

  private reply(call: ServerCall): Promise<ServerReply> {
    return 'operation' in call
      ? this.client.ask(call.operation, call)
      : this.client.send(call.request(), call.limit);
  }
}

/** The words of the one who refuses; a refusal without any is told as a failure. */
export function refusalText(
  call: Pick<ServerCall, 'refusal' | 'failure'>,
  reply: ServerReply,
): string | Markup {
  const text = call.refusal?.(reply) ?? reply.message;
  // An empty text may also come as an empty list.
  return String(text ?? '') ? text! : call.failure(refusal);
}

/** The usual failure text: a sentence and the status in brackets. */
export function withStatus(sentence: string): (failure: Failure) => Markup {
  return ({ status }) => markup`${sentence} (${status})`;
}

/** The reasons of a refusal, then the server's message, each in a line of its own. */
export function refusalLines(reasons: unknown, message?: string): string {
  return [...refusalReasons(reasons), message].filter(Boolean).join('<br/>');
}

/** The server sends one reason as a text, and several as a list or under the names of their fields. */
export function refusalReasons(reasons: unknown): unknown[] {
  const all = typeof reasons === 'object' ? Object.values(reasons ?? {}) : [reasons];
  return all.filter(Boolean);
}
