/*
 * Checks which spaces and line breaks survive when parsed HTML becomes lines, and which look and
 * link each run of text carries. The input goes through `parseHtml` first, so a change there can
 * fail these tests too.
 */
import { expect, it } from 'vitest';
import { lineOf, linesAndBlocks } from './lineOf';
import { parseHtml } from './parseHtml';

const nbsp = '\u00a0';

it.each([
  ['one space between words', ' Bir \n <b> iki</b> <i> üç </i> ', 'Bir iki üç'],
  ['no space at the beginning of a line', 'Bir<br />\n  iki', 'Bir\niki'],
  ['spaces that Quill wrote as &nbsp;', 'Bir&nbsp;iki&nbsp;<b>üç</b>&nbsp;dört', 'Bir iki üç dört'],
  ['several spaces in a row', '&nbsp;&nbsp;Bir&nbsp;&nbsp;iki', `${nbsp}${nbsp}Bir ${nbsp}iki`],
  ['no line after the last break', 'Bir<br>', 'Bir'],
  ['a blank line', '<br>', nbsp],
  ['a blank line below the text', 'Bir<br><br>', `Bir\n${nbsp}`],
  ['no blanks or line break after a picture', '<img src="/a.png"> &nbsp;<i>&nbsp;<br></i>Bir<br>iki', 'Bir\niki'],
  ['a blank line below a picture', '<img src="/a.png"><br><br>Bir', '\nBir'],
  ['nothing for spaces', ' <span> </span>\n', ''],
])('keeps %s', (_, html, text) => {
  // Blocks are dropped and lines joined without a separator, so a `\n` in the result comes from
  // within a line. Of the two breaks after the picture, the first is swallowed and the second
  // gives `\nBir`.
  expect(
    linesAndBlocks(parseHtml(html))
      .flatMap((part) => (Array.isArray(part) ? part : []))
      .map((run) => run.text)
      .join(''),
  ).toBe(text);
});

it('combines the looks of nested elements', () => {
  const html = '<a href="https://a.test"><span>Bu </span><span><b>hafta <i>çift</i></b></span></a> <s><u>puan</u></s>';
  const [link, bold] = ['https://a.test', { fontWeight: '700' }];
  // `toEqual` ignores undefined properties, so runs without a `style` or `link` match.
  expect(lineOf(parseHtml(html))).toEqual([
    { text: 'Bu ', link },
    { text: 'hafta ', link, style: bold },
    { text: 'çift', link, style: { ...bold, fontStyle: 'italic' } },
    { text: ' ' },
    { text: 'puan', style: { textDecorationLine: 'underline line-through' } },
  ]);
});
