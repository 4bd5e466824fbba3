import { inject, Injectable } from '@angular/core';

import { failureOf, type Failure } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import type { Fields } from '../core/server/request';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';

/** Each request about purchase orders ends after this time, in ms. */
export const requestLimit = 60_000;

/** What a page shows: the answer, or else what the user is told in its place. */
export interface Answer<T> {
  data?: T;
  problem?: string;
}

/** Asks for what the pages of purchase orders show. Nothing of it is kept on the phone. */
@Injectable({ providedIn: 'root' })
export class PurchaseOrderRequests {
  private readonly client = inject(ServerClient);
  private readonly language = inject(LanguageService);

  /** `read` gives undefined for an answer without what was asked for. */
  async ask<T>(
    { event_post, fields, failure }: { event_post: string; fields: Fields; failure: string },
    read: (reply: ServerReply) => T | undefined,
  ): Promise<Answer<T>> {
    const operation = { event_post, fields: { version: AppState.version_app_number, ...fields } };
    try {
      const reply = await this.client.ask(operation, { limit: requestLimit });
      const data = isAccepted(reply) ? read(reply) : undefined;
      if (data !== undefined) return { data };
      const text = isAccepted(reply) ? reply['message_error'] : reply.message;
      return { problem: String(text || '') || this.language.current().please_try_again };
    } catch (error) {
      return { problem: withName(failure)(failureOf(error)) };
    }
  }
}

/** A sentence with the name of the failure behind it. */
export function withName(sentence: string): (failure: Failure) => string {
  return ({ name, status }) => `${sentence} ${name || status}.`;
}
