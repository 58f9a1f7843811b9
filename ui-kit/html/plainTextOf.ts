import { linesAndBlocks } from './lineOf';
import { type HtmlNode, parseHtml } from './parseHtml';

/** Crossed-out text, such as an old price, would look valid without its line. */
const isKept = (node: HtmlNode): boolean =>
  typeof node === 'string' || (node.tag !== 'img' && !node.style?.textDecorationLine?.includes('line-through'));

const keptOf = (nodes: HtmlNode[]): HtmlNode[] =>
  nodes.filter(isKept).map((node) => (typeof node === 'string' ? node : { ...node, children: keptOf(node.children) }));

const linesOf = (nodes: HtmlNode[]): string[] =>
  linesAndBlocks(nodes).flatMap((part) => {
    if (Array.isArray(part)) return [part.map(({ text }) => text).join('')];
    const lines = linesOf(part.children);
    return part.tag === 'tr' ? [lines.join(' ')] : lines;
  });

/** Returns the lines of a text without their markup. Leaves out crossed-out text and pictures. */
export function plainTextOf(html: string | null | undefined): string {
  const lines = linesOf(keptOf(parseHtml(html ?? '')));
  return lines
    .map((line) => line.replace(/[^\S\n]+/g, ' ').trim())
    .join('\n')
    .trim();
}
