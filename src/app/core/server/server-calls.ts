import { inject, Injectable } from '@angular/core';

import { NetworkConnection } from '../../platform/network-connection';
import { failureOf, type Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { markup, type Markup } from '../overlays/markup';
import type { ServerRequest } from './request';
import { isAccepted, ServerClient, type ServerReply } from './server-client';

/** One request of a screen, with what the user is told when it does not succeed. */
export interface ServerCall {
  /** Made when it is sent, after the connection check. */
  request: () => ServerRequest;
  /** Milliseconds; without it the longest that any request may take. */
  limit?: number;
  /** Shown when the phone has no connection; false sends without a check. */
  noConnection?: string | false;
  accepts?: (reply: ServerReply) => boolean;
  /** What the user is told of a refusal; the server's own message unless given. */
  refusal?: (reply: ServerReply) => string | Markup;
  /** What the user is told when no usable answer came. */
  failure: (failure: Failure) => string | Markup;
  /** The caption of the alert's button. */
  button?: string;
}

/** The common road of a request: connection check, overlay, answer, and one alert when it failed. */
@Injectable({ providedIn: 'root' })
export class ServerCalls {
  private readonly client = inject(ServerClient);
  private readonly network = inject(NetworkConnection);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private isSending = false;

  async isConnected(): Promise<boolean> {
    const type = await this.network.type().catch(() => 'unknown');
    return type !== 'unknown' && type !== 'none';
  }

  /**
   * Gives the accepted reply; undefined when there is none, and then the user has been told. A further tap
   * does nothing until the call and its alert are over.
   */
  async send(call: ServerCall): Promise<ServerReply | undefined> {
    if (this.isSending) return undefined;
    this.isSending = true;
    try {
      return await this.sendOnce(call);
    } finally {
      this.isSending = false;
    }
  }

  private async sendOnce(call: ServerCall): Promise<ServerReply | undefined> {
    const { button } = call;
    if (call.noConnection !== false && !(await this.isConnected())) {
      const text = call.noConnection ?? this.language.current().msg_4;
      await this.dialogs.alert(text, { button });
      return undefined;
    }
    const answer = await this.busy.run(() => this.outcome(call));
    if (answer && !answer.accepted) await this.dialogs.alert(answer.problem, { button });
    return answer?.accepted;
  }

  private async outcome(
    call: ServerCall,
  ): Promise<{ accepted?: ServerReply; problem: string | Markup }> {
    try {
      const reply = await this.client.send(call.request(), call.limit);
      if ((call.accepts ?? isAccepted)(reply)) return { accepted: reply, problem: '' };
      return { problem: call.refusal?.(reply) ?? reply.message ?? '' };
    } catch (error) {
      return { problem: call.failure(failureOf(error)) };
    }
  }
}

/** The usual failure text: a sentence and the status in brackets. */
export function withStatus(sentence: string): (failure: Failure) => Markup {
  return ({ status }) => markup`${sentence} (${status})`;
}
