import { expect, it } from 'vitest';
import { parseHtml, plainTextOf } from './parseHtml';

it.each([
  ['<p>Bir &amp; iki<br>üç</p>', [{ tag: 'p', children: ['Bir & iki', { tag: 'br', children: [] }, 'üç'] }]],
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
    '<a title="x>y" href="https://a.test/?a=1&amp;b=2">c</a>',
    [{ tag: 'a', address: 'https://a.test/?a=1&b=2', children: ['c'] }],
  ],
  ['<script>alert(1)</script>a<style>p{}</style><iframe src=x></iframe><!-- b -->c', ['ac']],
  ['1 < 2 &bilinmez; &#x15F;', ['1 ', '<', ' 2 &bilinmez; ş']],
])('reads %s', (html, tree) => {
  expect(parseHtml(html)).toEqual(tree);
});

it('gives the words alone where no markup is drawn', () => {
  expect(plainTextOf('<h1>Başlık</h1><p>Bir<b>inci</b><br>satır</p>')).toBe('Başlık Birinci satır');
  expect(plainTextOf(null)).toBe('');
});
