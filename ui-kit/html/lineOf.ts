import type { TextStyle } from 'react-native';
import { type HtmlElement, type HtmlNode, isBlock } from './parseHtml';

export interface TextRun {
  text: string;
  style?: TextStyle;
  /** The target of a link. */
  link?: string;
}

/** Returns the text of a line as browsers show it, without spaces that only format the HTML. Empty if they show none. */
export function lineOf(nodes: HtmlNode[]): TextRun[] {
  const runs: TextRun[] = [];
  let before = '\n';
  const add = (node: HtmlNode, style?: TextStyle, link?: string) => {
    if (typeof node !== 'string') {
      const ownStyle = node.style ? { ...style, ...node.style } : style;
      for (const child of node.children) add(child, ownStyle, (node.tag === 'a' && node.address) || link);
      return;
    }
    const text = (before + node)
      // Some editors write every space as `&nbsp;`, so lines would end within words.
      .replace(/(\S)\u00a0/g, '$1 ')
      .replace(/([ \n]) +/g, '$1')
      .slice(1);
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

const isPicture = (node: HtmlNode): boolean => isBlock(node) && /^(img|a|span)$/.test(node.tag);

/** Returns each block by itself, and adjacent inline nodes as one line. */
export function linesAndBlocks(nodes: HtmlNode[]): (TextRun[] | HtmlElement)[] {
  const parts: (TextRun[] | HtmlElement)[] = [];
  let line: HtmlNode[] = [];
  let followsPicture = false;
  const endLine = () => {
    const runs = lineOf(line);
    if (runs.length) parts.push(runs);
    line = [];
  };
  for (const node of nodes) {
    // A picture has a line of its own, so a line break after it would begin an empty one.
    const isNeedless = node === '\n' && followsPicture;
    if (isBlock(node)) {
      endLine();
      parts.push(node);
    } else if (!isNeedless) line.push(node);
    if (node !== ' ') followsPicture = isPicture(node);
  }
  endLine();
  return parts;
}
