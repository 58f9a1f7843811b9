import { htmlEntity } from './htmlEntities';

export interface HtmlElement {
  tag: string;
  /** Where a link leads, or what a picture shows. */
  address?: string;
  children: HtmlNode[];
}
export type HtmlNode = string | HtmlElement;

// What stands in these is not text for people. Frames and scripts of a server never run here.
const unseen =
  /<!--[\s\S]*?-->|<(script|style|head|title|iframe|object|svg|noscript|template)\b[\s\S]*?(?:<\/\1\s*>|$)|<![^>]*>/gi;
const tagOrText = /<(\/?)([a-z][a-z0-9]*)((?:"[^"]*"|'[^']*'|[^'">])*)>|[^<]+|</gi;
const childless = new Set(['br', 'hr', 'img', 'input', 'link', 'meta', 'wbr']);
const blocks = new Set(
  'address article aside blockquote body center div dl dt dd footer form h1 h2 h3 h4 h5 h6 header hr html img li main nav ol p pre section table tbody td th thead tr ul'.split(
    ' ',
  ),
);
/** What stands in these no longer holds. */
export const crossedOut: ReadonlySet<string> = new Set(['s', 'strike', 'del']);
/** Opening one of these ends an open one of the listed kinds; people seldom write the closing tags. */
const endsOpen = new Map([
  ['li', ['li']],
  ['tr', ['td', 'th', 'tr']],
  ['td', ['td', 'th']],
  ['th', ['td', 'th']],
  ['dt', ['dt', 'dd']],
  ['dd', ['dt', 'dd']],
]);
// Each level takes room on the stack of whoever draws it, and without any left the application ends. What lies deeper
// stands beside the last of these.
const maxLevels = 50;
// A text can't raise its letters, but digits have raised signs of their own.
const raisedDigits = new Map([
  ['sup', '⁰¹²³⁴⁵⁶⁷⁸⁹'],
  ['sub', '₀₁₂₃₄₅₆₇₈₉'],
]);

function decodeEntities(text: string): string {
  return text.replace(
    /&(?:#(\d{1,7})|#x([0-9a-f]{1,6})|(\w+));/gi,
    (all, decimal?: string, hex?: string, name = '') => {
      if (!decimal && !hex) return htmlEntity(name) ?? all;
      const code = decimal ? Number(decimal) : parseInt(hex ?? '', 16);
      return code <= 0x10ffff ? String.fromCodePoint(code) : '';
    },
  );
}

/** Also what only holds one: a picture in a link still stands by itself. */
export const isBlock = (node: HtmlNode): node is HtmlElement =>
  typeof node !== 'string' && (blocks.has(node.tag) || node.children.some(isBlock));

function attribute(attributes: string, name: string): string | undefined {
  const found = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"'>]+))`, 'i').exec(attributes);
  return found ? decodeEntities(found[1] ?? found[2] ?? found[3] ?? '') : undefined;
}

/** The tree of a text that a server wrote for people. What is badly nested is read as well as it can be. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: '', children: [] };
  const open = [root];
  const top = () => open[open.length - 1] ?? root;
  const close = (isIt: (tag: string) => boolean, within = open.length) => {
    const at = open.findLastIndex(({ tag }, index) => index > 0 && index >= open.length - within && isIt(tag));
    if (at > 0) open.length = at;
  };

  for (const [text, slash, name = '', attributes = ''] of html.replace(unseen, '').matchAll(tagOrText)) {
    const tag = name.toLowerCase();
    if (!tag) {
      const words = decodeEntities(text.replace(/[ \t\r\n\f]+/g, ' '));
      const digits = raisedDigits.get(open.findLast((one) => raisedDigits.has(one.tag))?.tag ?? '');
      top().children.push(digits ? words.replace(/\d/g, (digit) => digits[Number(digit)] ?? digit) : words);
      continue;
    }
    if (slash) {
      close((other) => other === tag);
      continue;
    }
    const ended = endsOpen.get(tag);
    // Only the innermost ones: a list inside a list keeps its place.
    if (ended) close((other) => ended.includes(other), tag === 'tr' ? 2 : 1);
    else if (blocks.has(tag)) close((other) => other === 'p', 1);
    const address = attribute(attributes, tag === 'a' ? 'href' : 'src');
    const element: HtmlElement = { tag, children: [], ...(address !== undefined && { address }) };
    top().children.push(element);
    if (childless.has(tag) || attributes.endsWith('/') || open.length > maxLevels) continue;
    open.push(element);
    // Some editors cross words out by style alone.
    if (attributes.includes('line-through')) {
      const crossed: HtmlElement = { tag: 's', children: [] };
      element.children.push(crossed);
      open.push(crossed);
    }
  }
  return root.children;
}

/** The words alone, on one line, for places that draw no markup: nothing can be crossed out there. */
export function plainTextOf(html: string | null | undefined): string {
  const words = (nodes: HtmlNode[]): string =>
    nodes
      .map((node) => {
        if (typeof node === 'string') return node;
        if (crossedOut.has(node.tag)) return '';
        const inner = words(node.children);
        return blocks.has(node.tag) || node.tag === 'br' ? ` ${inner} ` : inner;
      })
      .join('');
  return words(parseHtml(html ?? ''))
    .replace(/\s+/g, ' ')
    .trim();
}
