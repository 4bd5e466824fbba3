import { createHmac } from 'node:crypto';

/**
 * The access token that the server expects when no other is set: a signed web token with the
 * lengths of a real one. It opens nothing but a demo merchant; the app's settings for trying it out
 * name the same token.
 */
export const DEMO_TOKEN = webToken();

function webToken(): string {
  const encode = (text: string) => Buffer.from(text).toString('base64url');
  const claims = '{"iss":"demo-merchant","aud":"field-app","sub":"10001","scope":"field","v":3}';
  const signed = `${encode('{"alg":"HS512"}')}.${encode(claims.padEnd(85))}`;
  return `${signed}.${createHmac('sha512', 'demo merchant').update(signed).digest('base64url')}`;
}
