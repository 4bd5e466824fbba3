import { describe, expect, it } from 'vitest';

import { markup, ownMarkup } from './markup';

describe('markup', () => {
  it.each([
    [
      'No <b>data</b>.<br/>Try <span>again</span><br>',
      'No <b>data</b>.<br/>Try <span>again</span><br>',
    ],
    ['<b onclick="x()">A</b>', '&lt;b onclick=&quot;x()&quot;&gt;A</b>'],
    [
      '<img src=x onerror=x()> & <script>x</script>',
      '&lt;img src=x onerror=x()&gt; &amp; &lt;script&gt;x&lt;/script&gt;',
    ],
    ['&lt;b&gt; <br/ >', '&amp;lt;b&amp;gt; &lt;br/ &gt;'],
  ])('lets only the three plain tags of own and server texts act: %s', (text, html) => {
    expect(ownMarkup(text).html).toBe(html);
  });

  it('shows a message of the server that is no text', () => {
    expect(ownMarkup(['Account <locked>'] as unknown as string).html).toBe(
      'Account &lt;locked&gt;',
    );
  });

  it('shows values as typed, whatever they hold', () => {
    const name = '<b>Sok</b> & <img src=x>';
    const { html } = markup`${ownMarkup('Sold to<br/>')}<b>${name}</b> (${0})${undefined}`;
    expect(html).toBe('Sold to<br/><b>&lt;b&gt;Sok&lt;/b&gt; &amp; &lt;img src=x&gt;</b> (0)');
  });
});
