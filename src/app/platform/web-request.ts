import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { phoneServer } from './phone-server';
import { reporting } from './plain-failure';

export interface WebRequestOptions {
  address: string;
  /** A form-encoded body makes the request a POST; without one it is a GET. */
  body?: string;
  /** In ms, from the start to the last byte of the answer. */
  limit: number;
}

export interface WebAnswer {
  status: number;
  text: string;
}

/** One request to a server. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneWebRequest() : new BrowserWebRequest()),
})
export abstract class WebRequest {
  /** Any answer counts, whatever its status; fails with "TimeoutError" when the limit is over. */
  abstract send(options: WebRequestOptions): Promise<WebAnswer>;
}

export class PhoneWebRequest extends WebRequest {
  send({ address, body, limit }: WebRequestOptions): Promise<WebAnswer> {
    return reporting(() => {
      const signal = AbortSignal.timeout(limit);
      return new Promise<WebAnswer>((resolve, reject) => {
        // A line that trickles never trips the phone's own limit, which starts anew at every byte.
        signal.addEventListener('abort', () => reject(signal.reason));
        phoneServer.send({ address, body, silence: limit }).then(resolve, reject);
      });
    });
  }
}

export class BrowserWebRequest extends WebRequest {
  send({ address, body, limit }: WebRequestOptions): Promise<WebAnswer> {
    return reporting(async () => {
      const answer = await fetch(address, {
        method: body === undefined ? 'GET' : 'POST',
        // Any further header makes the browser ask the server first, which it may refuse.
        headers: body === undefined ? {} : { 'Content-Type': 'application/x-www-form-urlencoded' },
        body,
        // A GET holds the credentials in its address, which no cache may keep.
        cache: 'no-store',
        signal: AbortSignal.timeout(limit),
      });
      return { status: answer.status, text: await answer.text() };
    });
  }
}
