/*
 * Checks the plain text of whole snippets, from parsing to the final trimming. An empty paragraph
 * between others leaves a blank line, one at the end leaves nothing, and the cells of a row share
 * a line.
 */
import { expect, it } from 'vitest';
import { plainTextOf } from './plainTextOf';

it.each([
  [
    '<h1>Başlık</h1>\n<p>Bir<b>inci</b><br>satır</p><p>&nbsp;</p><p>Son</p><p>&nbsp;</p>',
    'Başlık\nBirinci\nsatır\n\nSon',
  ],
  ['<table><tr><td>Kadıköy</td><td>3 Nisan</td></tr><tr><td>Çankaya</td></tr></table>', 'Kadıköy 3 Nisan\nÇankaya'],
  ['Şimdi <img src="/a.png"> <span style="text-decoration: underline line-through">100 TL</span> 80 TL', 'Şimdi 80 TL'],
  ['<p>·<span>&nbsp;&nbsp;&nbsp; </span>Kadıköy</p>', '· Kadıköy'],
  ['Ayşe <ayse@firma.test>\nBilgi İşlem', 'Ayşe <ayse@firma.test>\nBilgi İşlem'],
  [null, ''],
])('returns %s without markup', (html, text) => {
  expect(plainTextOf(html)).toBe(text);
});
