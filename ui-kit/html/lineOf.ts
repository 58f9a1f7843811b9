import type { TextStyle } from 'react-native';
import { addLook, type HtmlElement, type HtmlNode, isBlock } from './parseHtml';

export interface TextRun {
  text: string;
  style?: TextStyle;
  /** The target of a link. */
  link?: string;
}

/** Returns the text of a line as browsers show it, without spaces that only format the HTML. Empty if they show none. */
export function lineOf(nodes: HtmlNode[], followsPicture = false): TextRun[] {
  const runs: TextRun[] = [];
  let before = '\n';
  // A picture has a line of its own. Blanks after it would indent the text, and a line break would begin an empty line.
  let isBelowPicture = followsPicture;
  const add = (node: HtmlNode, style?: TextStyle, link?: string) => {
    if (typeof node !== 'string') {
      const ownStyle = node.style ? addLook(style, node.style) : style;
      for (const child of node.children) add(child, ownStyle, (node.tag === 'a' && node.address) || link);
      return;
    }
    let text = (before + node)
      // Some editors write every space as `&nbsp;`, so lines would end within words.
      .replace(/(\S)\u00a0/g, '$1 ')
      .replace(/([ \n]) +/g, '$1')
      .slice(1);
    if (isBelowPicture) {
      isBelowPicture = !/[\S\n]/.test(text);
      text = text.replace(/^[^\S\n]*\n?/, '');
    }
    if (!text) return;
    before = text.slice(-1);
    const last = runs.at(-1);
    if (last && last.style === style && last.link === link) last.text += text;
    else runs.push({ text, style, link });
  };
  for (const node of nodes) add(node);

  const last = runs.at(-1);
  const text = runs.map((run) => run.text).join('');
  if (!last) return [];
  // A line break at the end doesn't begin another line, but gives an empty one its height.
  last.text = last.text.replace(/ ?\n?$/, /(^|\n)\n$/.test(text) ? '\u00a0' : '');
  return runs.filter((run) => run.text);
}

const isPicture = (part: TextRun[] | HtmlElement | undefined): boolean =>
  !!part && !Array.isArray(part) && /^(img|a|span)$/.test(part.tag);

/** Returns each block by itself, and adjacent inline nodes as one line. */
export function linesAndBlocks(nodes: HtmlNode[]): (TextRun[] | HtmlElement)[] {
  const parts: (TextRun[] | HtmlElement)[] = [];
  let line: HtmlNode[] = [];
  const endLine = () => {
    const runs = lineOf(line, isPicture(parts.at(-1)));
    if (runs.length) parts.push(runs);
    line = [];
  };
  for (const node of nodes) {
    if (isBlock(node)) {
      endLine();
      parts.push(node);
    } else line.push(node);
  }
  endLine();
  return parts;
}
