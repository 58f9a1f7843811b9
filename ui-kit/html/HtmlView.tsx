import { type ReactNode, useMemo } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { links } from '#/platform/links';
import { Image } from '../base/Image';
import { Text } from '../base/Text';
import type { TextSizeName, ThemeColorName } from '../theme';
import type { HtmlElement, HtmlNode } from './parseHtml';
import { isBlock, parseHtml } from './parseHtml';

export interface HtmlViewProps {
  /** As the server wrote it. It is drawn with the kit's own pieces, so nothing in it can run. */
  html: string | null | undefined;
  size?: TextSizeName | number;
  color?: ThemeColorName | (string & {});
  textStyle?: StyleProp<TextStyle>;
  /** Between paragraphs. */
  gap?: number;
  hasCentredTitles?: boolean;
  style?: StyleProp<ViewStyle>;
}

type Looks = Omit<HtmlViewProps, 'html' | 'style'>;

const inlineStyles: Record<string, TextStyle> = {
  b: { fontWeight: '700' },
  strong: { fontWeight: '700' },
  th: { fontWeight: '700' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
};
const titleSizes: Record<string, TextSizeName> = { h1: 'HeaderBigSize', h2: 'HeaderSize', h3: 'TextFieldSize' };

// Of more, amounts would break in the middle on a phone: they are scrolled sideways.
const mostColumns = 3;
const columnWidth = 104;

function drawInline(node: HtmlNode, key: number): ReactNode {
  if (typeof node === 'string') return node;
  const children = node.children.map(drawInline);
  const { tag, address } = node;
  if (tag === 'br') return '\n';
  if (tag === 'a' && address) {
    return (
      <Text key={key} role="link" color="PrimaryColor" style={styles.link} onPress={() => void links.open(address)}>
        {children}
      </Text>
    );
  }
  return inlineStyles[tag] ? (
    <Text key={key} style={inlineStyles[tag]}>
      {children}
    </Text>
  ) : (
    children
  );
}

/** Pieces that stand side by side in a line become one text; what stands by itself keeps its place. */
function drawBlocks(nodes: HtmlNode[], looks: Looks, ownStyle?: TextStyle): ReactNode[] {
  const drawn: ReactNode[] = [];
  let line: HtmlNode[] = [];
  const endLine = () => {
    const first = line[0];
    if (typeof first === 'string') line[0] = first.trimStart();
    if (line.some((node) => typeof node !== 'string' || node.trim())) {
      const { size = 'TextSize', color, textStyle } = looks;
      drawn.push(
        <Text key={drawn.length} size={size} color={color} style={[textStyle, ownStyle]}>
          {line.map(drawInline)}
        </Text>,
      );
    }
    line = [];
  };
  for (const node of nodes) {
    if (!isBlock(node)) line.push(node);
    else {
      endLine();
      drawn.push(<Block key={drawn.length} element={node} looks={looks} ownStyle={ownStyle} />);
    }
  }
  endLine();
  return drawn;
}

/** How many cells the longest row of a table has. */
const columnsOf = (node: HtmlNode): number =>
  !isBlock(node)
    ? 0
    : node.tag === 'tr'
      ? node.children.filter(isBlock).length
      : Math.max(0, ...node.children.map(columnsOf));

function Block({ element, looks, ownStyle }: { element: HtmlElement; looks: Looks; ownStyle?: TextStyle }) {
  const { tag, address, children } = element;
  const gap = { gap: looks.gap };
  if (tag === 'img') return address ? <Image source={address} contentFit="contain" style={styles.picture} /> : null;
  if (tag === 'hr') return <View style={styles.rule} />;
  if (/^h\d$/.test(tag)) {
    const title: TextStyle = {
      fontWeight: '700',
      ...(looks.hasCentredTitles && tag === 'h1' && { textAlign: 'center' }),
    };
    return (
      <View role="heading" aria-level={Math.max(2, Number(tag[1]))}>
        {drawBlocks(children, { ...looks, size: titleSizes[tag] ?? looks.size }, title)}
      </View>
    );
  }
  if (tag === 'ul' || tag === 'ol') {
    return (
      <View style={styles.list}>
        {children.filter(isBlock).map((item, index) => (
          <View key={index} style={styles.item}>
            <Text size={looks.size ?? 'TextSize'} color={looks.color} style={looks.textStyle}>
              {tag === 'ol' ? `${index + 1}.` : '•'}
            </Text>
            <View style={[styles.cell, gap]}>{drawBlocks(item.children, looks, ownStyle)}</View>
          </View>
        ))}
      </View>
    );
  }
  if (tag === 'tr') {
    return (
      <View style={styles.item}>
        {children.filter(isBlock).map((cell, index) => (
          <View key={index} style={styles.cell}>
            {drawBlocks(cell.children, looks, cell.tag === 'th' ? inlineStyles.th : ownStyle)}
          </View>
        ))}
      </View>
    );
  }
  const columns = tag === 'table' ? columnsOf(element) : 0;
  if (columns > mostColumns) {
    return (
      <ScrollView horizontal style={styles.table}>
        <View style={[gap, { width: columns * columnWidth }]}>{drawBlocks(children, looks, ownStyle)}</View>
      </ScrollView>
    );
  }
  return <View style={gap}>{drawBlocks(children, looks, tag === 'center' ? { textAlign: 'center' } : ownStyle)}</View>;
}

/** Text with markup from the server: titles, paragraphs, lists, links and pictures. */
export function HtmlView({ html, style, gap = 8, ...looks }: HtmlViewProps) {
  const nodes = useMemo(() => parseHtml(html ?? ''), [html]);
  return <View style={[styles.whole, { gap }, style]}>{drawBlocks(nodes, { ...looks, gap })}</View>;
}

const styles = StyleSheet.create({
  whole: { maxWidth: '100%' },
  link: { textDecorationLine: 'underline' },
  picture: { width: '100%', height: 180 },
  rule: { height: 1, backgroundColor: '#00000020' },
  list: { gap: 4 },
  table: { flexGrow: 0 },
  item: { flexDirection: 'row', gap: 8 },
  cell: { flex: 1 },
});
