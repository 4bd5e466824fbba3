import { describe, expect, it } from 'vitest';

import type { LoginRecord } from '../../records/login-record';
import { operationRequest } from './request';

const installation = {
  domain: 'https://merchant.example/',
  api_version: 3,
  s_token: 'a.b.c',
} as const;
const login = { account: '10001', username: 'sok dara', password: 'a&b=c+d%é' } as LoginRecord;
const main = 'https://merchant.example/index.php?page=api_field&s_version=3&s_token=a.b.c';

describe('operationRequest', () => {
  it('puts name, credentials and fields into the body, in this order and component-encoded', () => {
    const missing: { order_code?: string } = {};
    const fields = { version_app_number: '259', page_start: 2, order_code: missing.order_code! };
    const operation = { event_post: 'api_getdata', frmPage: 'product', fields };
    expect(operationRequest(installation, login, operation)).toEqual({
      address: main,
      body:
        'action=access&event_post=api_getdata&frmPage=product&merchant_code_login=10001' +
        '&username_login=sok%20dara&password_login=a%26b%3Dc%2Bd%25%C3%A9' +
        '&version_app_number=259&page_start=2&order_code=',
    });
  });

  it('can name the operation in the address, which then still holds no credentials', () => {
    const operation = { event_post: 'api_google_route', namedIn: 'address' } as const;
    const { address, body } = operationRequest(installation, login, operation);
    expect(address).toBe(`${main}&action=access&event_post=api_google_route`);
    expect(body).toMatch(/^merchant_code_login=10001&username_login=/);
  });
});
