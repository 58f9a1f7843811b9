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
/** Opening one of these ends an open one of the listed kinds; people seldom write the closing tags. */
const endsOpen: Record<string, readonly string[]> = {
  li: ['li'],
  tr: ['td', 'th', 'tr'],
  td: ['td', 'th'],
  th: ['td', 'th'],
  dt: ['dt', 'dd'],
  dd: ['dt', 'dd'],
};

const named: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  ndash: '–',
  hellip: '…',
  bull: '•',
  middot: '·',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  laquo: '«',
  raquo: '»',
  copy: '©',
  reg: '®',
  trade: '™',
  euro: '€',
  ccedil: 'ç',
  Ccedil: 'Ç',
  ouml: 'ö',
  Ouml: 'Ö',
  uuml: 'ü',
  Uuml: 'Ü',
  acirc: 'â',
  icirc: 'î',
  ucirc: 'û',
  deg: '°',
};

function decodeEntities(text: string): string {
  return text.replace(
    /&(?:#(\d{1,7})|#x([0-9a-f]{1,6})|(\w+));/gi,
    (all, decimal?: string, hex?: string, name = '') => {
      if (!decimal && !hex) return named[name] ?? all;
      const code = decimal ? Number(decimal) : parseInt(hex ?? '', 16);
      return code <= 0x10ffff ? String.fromCodePoint(code) : '';
    },
  );
}

export const isBlock = (node: HtmlNode): node is HtmlElement => typeof node !== 'string' && blocks.has(node.tag);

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
      top().children.push(decodeEntities(text.replace(/[ \t\r\n\f]+/g, ' ')));
      continue;
    }
    if (slash) {
      close((other) => other === tag);
      continue;
    }
    const ended = endsOpen[tag];
    // Only the innermost ones: a list inside a list keeps its place.
    if (ended) close((other) => ended.includes(other), tag === 'tr' ? 2 : 1);
    else if (blocks.has(tag)) close((other) => other === 'p', 1);
    const address = attribute(attributes, tag === 'a' ? 'href' : 'src');
    const element: HtmlElement = { tag, children: [], ...(address !== undefined && { address }) };
    top().children.push(element);
    if (!childless.has(tag) && !attributes.endsWith('/')) open.push(element);
  }
  return root.children;
}

/** The words alone, on one line, for places that draw no markup. */
export function plainTextOf(html: string | null | undefined): string {
  const words = (nodes: HtmlNode[]): string =>
    nodes
      .map((node) => {
        if (typeof node === 'string') return node;
        const inner = words(node.children);
        return blocks.has(node.tag) || node.tag === 'br' ? ` ${inner} ` : inner;
      })
      .join('');
  return words(parseHtml(html ?? ''))
    .replace(/\s+/g, ' ')
    .trim();
}
