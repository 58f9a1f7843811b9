import type { TextStyle } from 'react-native';
import { htmlEntity } from './htmlEntities';

export interface HtmlElement {
  tag: string;
  /** The target of a link, or the source of a picture. */
  address?: string;
  style?: TextStyle;
  /** The size that the author gave a picture. */
  size?: { width: number; height?: number };
  /** The first number of a numbered list. */
  start?: number;
  /** For a list item that has no number, even in a numbered list. */
  hasBullet?: boolean;
  children: HtmlNode[];
}
/** In a string, each line break stands for a `<br>`. */
export type HtmlNode = string | HtmlElement;

// Removed with all that is inside: scripts and frames from the server never run, and none of this is text to read.
const removedContent =
  /<!--[\s\S]*?-->|<(script|style|head|title|iframe|object|svg|noscript|template)\b[\s\S]*?(?:<\/\1\s*>|$)|<[!?][^>]*>/gi;
const tagOrText = /<(\/?)([a-z][a-z0-9]*)((?:"[^"]*"|'[^']*'|[^'">])*)>|[^<]+|</gi;
/** In texts copied from mails, addresses stand in angle brackets. These aren't tags. */
const bracketBeforeAddress = /<(?=[\w.+-]+(@|:\/\/))/g;
const voidTags = new Set(['col', 'hr', 'img', 'input', 'link', 'meta', 'wbr']);
const blocks = new Set(
  'address article aside blockquote body center div dl dt dd footer form h1 h2 h3 h4 h5 h6 header hr html img li main nav ol p pre section table tbody td th thead tr ul'.split(
    ' ',
  ),
);
// Web editors write the same look as a tag, a style or a class. Of two that contradict each other, the later one wins.
const looks: [tags: string[], attributes: RegExp, style: TextStyle][] = [
  [['b', 'strong', 'th'], /[\s;"']font-weight:\s*(bold|[6-9]00)/i, { fontWeight: '700' }],
  [[], /[\s;"']font-weight:\s*(normal|[1-5]00)/i, { fontWeight: '400' }],
  [['i', 'em'], /[\s;"']font-style:\s*italic/i, { fontStyle: 'italic' }],
  [['u', 'ins'], /text-decoration[^;]{0,20}underline/i, { textDecorationLine: 'underline' }],
  [['s', 'strike', 'del'], /line-through/i, { textDecorationLine: 'line-through' }],
  [['center'], /(text-|ql-|\s)align[-:=\s"']+center|margin-left:\s*auto/i, { textAlign: 'center' }],
  [[], /(text-|ql-|\s)align[-:=\s"']+right/i, { textAlign: 'right' }],
];
const isList = (tag: string) => tag === 'ul' || tag === 'ol';
/** Many texts lack closing tags, so each of these also closes an open one of the listed kinds. */
const impliedEndTags = new Map([
  ['li', ['li']],
  ['tr', ['td', 'th', 'tr']],
  ['td', ['td', 'th']],
  ['th', ['td', 'th']],
  ['dt', ['dt', 'dd']],
  ['dd', ['dt', 'dd']],
]);
// React renders nested elements recursively, so deep nesting would overflow the stack and crash the app. Elements below
// this level are added beside each other.
const maxLevels = 50;
// React Native can't raise text, but Unicode has raised digits.
const raisedDigits = new Map([
  ['sup', '⁰¹²³⁴⁵⁶⁷⁸⁹'],
  ['sub', '₀₁₂₃₄₅₆₇₈₉'],
]);

/** The characters 128 to 159, as older versions of Word and Outlook write them. */
const windows1252 = '€\u0081‚ƒ„…†‡ˆ‰Š‹Œ\u008dŽ\u008f\u0090‘’“”•–—˜™š›œ\u009džŸ';

function decodeEntities(text: string): string {
  return text.replace(
    /&(?:#(\d{1,7})|#x([0-9a-f]{1,6})|(\w+));/gi,
    (all, decimal?: string, hex?: string, name = '') => {
      if (!decimal && !hex) return htmlEntity(name) ?? all;
      const code = decimal ? Number(decimal) : parseInt(hex ?? '', 16);
      if (code >= 0x80 && code < 0xa0) return windows1252[code - 0x80] ?? '';
      return code <= 0x10ffff ? String.fromCodePoint(code) : '';
    },
  );
}

/** Also true for inline elements that contain a block, such as a link around a picture. */
export const isBlock = (node: HtmlNode): node is HtmlElement =>
  typeof node !== 'string' && (blocks.has(node.tag) || node.children.some(isBlock));

function attribute(attributes: string, name: string): string | undefined {
  const found = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"'>]+))`, 'i').exec(attributes);
  return found ? decodeEntities(found[1] ?? found[2] ?? found[3] ?? '') : undefined;
}

/** Some editors write the picture's own size into the attributes, and one side of the chosen size into the style. */
function sizeOf(attributes: string): HtmlElement['size'] {
  const find = (pattern: string) => Number(new RegExp(`[\\s;"']${pattern}`, 'i').exec(attributes)?.[1]);
  const own = (side: string) => find(`${side}\\s*=["'\\s]*([1-9]\\d*)(?![\\d.]*%)`);
  const chosen = (side: string) => find(`${side}:\\s*([1-9][\\d.]*)px`);
  const ratio = chosen('width') / chosen('height') || own('width') / own('height');
  const width = chosen('width') || chosen('height') * ratio || own('width');
  if (ratio) return { width, height: width / ratio };
  return width ? { width } : undefined;
}

/** Adds the look of an element to that of the text around it. Crossed-out text can be underlined, too. */
export function addLook(outer: TextStyle | undefined, own: TextStyle): TextStyle {
  const [line, ownLine] = [outer?.textDecorationLine, own.textDecorationLine];
  const hasBoth = line && ownLine && line !== ownLine;
  return { ...outer, ...own, ...(hasBoth && { textDecorationLine: 'underline line-through' }) };
}

function styleOf(tag: string, attributes: string): TextStyle | undefined {
  const styles = looks.flatMap(([tags, pattern, style]) =>
    tags.includes(tag) || pattern.test(attributes) ? style : [],
  );
  return styles.length ? styles.reduce(addLook) : undefined;
}

/** Parses HTML from the server, even if tags are missing or in the wrong order. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: '', children: [] };
  const open = [root];
  const top = () => open[open.length - 1] ?? root;
  const close = (isIt: (tag: string) => boolean, within = open.length) => {
    const at = open.findLastIndex(({ tag }, index) => index > 0 && index >= open.length - within && isIt(tag));
    if (at > 0) open.length = at;
  };

  const visible = html.replace(removedContent, '').replace(bracketBeforeAddress, '&lt;');
  const isPlainText = !/<\/?[a-z]/i.test(visible);
  for (const [text, slash, name = '', attributes = ''] of visible.matchAll(tagOrText)) {
    const tag = name.toLowerCase();
    if (!tag) {
      const keepsLines = isPlainText || open.some((one) => one.tag === 'pre');
      const words = decodeEntities(text).replace(keepsLines ? /[ \t\r\f]+/g : /[ \t\r\f\n]+/g, ' ');
      const digits = raisedDigits.get(open.findLast((one) => raisedDigits.has(one.tag))?.tag ?? '');
      top().children.push(digits ? words.replace(/\d/g, (digit) => digits[Number(digit)] ?? digit) : words);
      continue;
    }
    // Browsers also accept `</br>`.
    if (tag === 'br') {
      top().children.push('\n');
      continue;
    }
    if (slash) {
      close((other) => other === tag);
      continue;
    }
    const ended = impliedEndTags.get(tag);
    // Only close the innermost elements, or a nested list would end the outer one.
    if (ended) close((other) => ended.includes(other), tag === 'tr' && top().tag !== 'table' ? 2 : 1);
    else if (blocks.has(tag) && tag !== 'img') close((other) => other === 'p', 1);
    const address = attribute(attributes, tag === 'a' ? 'href' : 'src');
    const style = styleOf(tag, attributes);
    const size = tag === 'img' && sizeOf(attributes);
    const start = tag === 'ol' ? parseInt(attribute(attributes, 'start') ?? '') : NaN;
    const element: HtmlElement = {
      tag,
      children: [],
      ...(address !== undefined && { address }),
      ...(style && { style }),
      ...(size && { size }),
      ...(!isNaN(start) && { start }),
      ...(/data-list=["']?bullet/.test(attributes) && { hasBullet: true }),
    };
    // Google Docs and Outlook write an inner list after the item that it belongs to.
    const item = isList(tag) && isList(top().tag) && top().children.findLast(isBlock);
    // Newsletters begin with a hidden text for the list of messages.
    if (!/display:\s*none/i.test(attributes)) (item || top()).children.push(element);
    if (voidTags.has(tag) || attributes.endsWith('/') || open.length > maxLevels) continue;
    open.push(element);
  }
  return root.children;
}
