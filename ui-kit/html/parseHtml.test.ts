/*
 * Checks the tree that the parser builds from incomplete, misnested or hidden markup, then the
 * sizes of pictures, the detection of blocks and the limit on nesting. Most expectations compare
 * whole trees, so a new property on elements can fail many rows at once. The last test also runs
 * the parsed text through `plainTextOf`.
 */
import { expect, it } from 'vitest';
import { type HtmlNode, isBlock, parseHtml } from './parseHtml';
import { plainTextOf } from './plainTextOf';

// `constructor` occurs as an entity and as a tag because a lookup in a plain object would find the
// inherited member of that name. The entity must stay as written, and the tag must become an
// ordinary element.
it.each([
  ['<p>Bir &amp; iki<br>üç</p>', [{ tag: 'p', children: ['Bir & iki', '\n', 'üç'] }]],
  [
    '<p>a<p>b',
    [
      { tag: 'p', children: ['a'] },
      { tag: 'p', children: ['b'] },
    ],
  ],
  [
    '<ul><li>a<ul><li>b</ul><li>c</ul>',
    [
      {
        tag: 'ul',
        children: [
          { tag: 'li', children: ['a', { tag: 'ul', children: [{ tag: 'li', children: ['b'] }] }] },
          { tag: 'li', children: ['c'] },
        ],
      },
    ],
  ],
  [
    '<ol><li>a</li><ul><li>b</li></ul><li>c</li></ol>',
    [
      {
        tag: 'ol',
        children: [
          { tag: 'li', children: ['a', { tag: 'ul', children: [{ tag: 'li', children: ['b'] }] }] },
          { tag: 'li', children: ['c'] },
        ],
      },
    ],
  ],
  [
    '<a title="x>y" href="https://a.test/?a=1&amp;b=2">c</a>',
    [{ tag: 'a', address: 'https://a.test/?a=1&b=2', children: ['c'] }],
  ],
  [
    '<ol start="3"></ol><ol start=abc></ol>',
    [
      { tag: 'ol', start: 3, children: [] },
      { tag: 'ol', children: [] },
    ],
  ],
  [
    '<td>a<table><tr><td>b</table>c',
    [
      {
        tag: 'td',
        children: ['a', { tag: 'table', children: [{ tag: 'tr', children: [{ tag: 'td', children: ['b'] }] }] }, 'c'],
      },
    ],
  ],
  ['<div style="display: none">a<b>b</b></div>c', ['c']],
  [
    '<table><col style="display: none"><tr><td>a</table>',
    [{ tag: 'table', children: [{ tag: 'tr', children: [{ tag: 'td', children: ['a'] }] }] }],
  ],
  ['<script>alert(1)</script>a<style>p{}</style><iframe src=x></iframe><!-- b -->c', ['ac']],
  ['1 < 2 &bilinmez; &#x15F;', ['1 ', '<', ' 2 &bilinmez; ş']],
  ['2&times;3 &mdash; caf&eacute;, &Idot;&scedil;&imath;k, &constructor;', ['2×3 — café, İşık, &constructor;']],
  ['Bir\n iki', ['Bir\n iki']],
  ['<i>Bir\n iki</i>', [{ tag: 'i', style: { fontStyle: 'italic' }, children: ['Bir iki'] }]],
  [
    '<b style="font-weight:normal"><p align=center>a<img src=b>c',
    [
      {
        tag: 'b',
        style: { fontWeight: '400' },
        children: [
          {
            tag: 'p',
            style: { textAlign: 'center' },
            children: ['a', { tag: 'img', address: 'b', children: [] }, 'c'],
          },
        ],
      },
    ],
  ],
  ['10<sup>2</sup>', ['10', { tag: 'sup', children: ['²'] }]],
  ['<p><constructor>a', [{ tag: 'p', children: [{ tag: 'constructor', children: ['a'] }] }]],
])('parses %s', (html, tree) => {
  expect(parseHtml(html)).toEqual(tree);
});

// Pixels in the style win over attributes, and a missing side follows from the ratio: 24px wide
// with attributes of 512 by 512 gives 24 by 24. Percentages and inches don't count, so the last
// row is left with a height alone, which gives no size.
it.each([
  ['width="600" height=300', { width: 600, height: 300 }],
  ['style="height: 90px; width: 60px" width="20" height="20"', { width: 60, height: 90 }],
  ['style="width: 24px; height: auto" width="512" height="512"', { width: 24, height: 24 }],
  ['width="200"', { width: 200 }],
  ['style="max-width:100%;width:6.25in;height:6.25in" width="100%" height="200"', undefined],
])('reads the size of a picture from %s', (attributes, size) => {
  expect(parseHtml(`<img ${attributes}>`)).toEqual([{ tag: 'img', children: [], size }]);
});

// `figure` isn't in the parser's list of blocks, so the first row is true because of the picture
// inside, and the second because of the table two levels down.
it.each([
  ['<figure><img src="/a.png"></figure>', true],
  ['<span><b><table><tr><td>a</table></b></span>', true],
  ['<a href="https://a.test"><b>a</b><br></a>', false],
])('knows whether %s is a block', (html, expected) => {
  // Comparing with a list of one also proves that the markup gave a single node at the top.
  expect(parseHtml(html).map(isBlock)).toEqual([expected]);
});

it('limits the nesting without losing text', () => {
  const levels = (nodes: HtmlNode[]): number =>
    Math.max(0, ...nodes.map((node) => (typeof node === 'string' ? 0 : 1 + levels(node.children))));
  // Far more levels than the parser keeps. Elements past its limit become siblings, and the
  // surplus closing tags find nothing left to close.
  const html = `${'<b>'.repeat(3300)}Teşekkürler${'</b>'.repeat(3300)}`;
  expect(levels(parseHtml(html))).toBeLessThan(60);
  expect(plainTextOf(html)).toBe('Teşekkürler');
});
