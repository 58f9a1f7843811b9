import { type ReactNode, useMemo } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { links } from '#/platform/links';
import { Image } from '../base/Image';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import type { TextSizeName, ThemeColorName } from '../theme';
import type { HtmlElement, HtmlNode } from './parseHtml';
import { crossedOut, isBlock, parseHtml } from './parseHtml';

export interface HtmlViewProps {
  /** HTML from the server. It is rendered with the app's own components, so no script in it can run. */
  html: string | null | undefined;
  size?: TextSizeName | number;
  color?: ThemeColorName | (string & {});
  textStyle?: StyleProp<TextStyle>;
  /** The space between paragraphs. */
  gap?: number;
  hasCenteredTitles?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface Appearance extends Omit<HtmlViewProps, 'html' | 'style'> {
  /** The target of a link that contains more than text. */
  link?: string;
}

const bold: TextStyle = { fontWeight: '700' };
const italic: TextStyle = { fontStyle: 'italic' };
const tagStyles = new Map<string, TextStyle>([
  ['center', { textAlign: 'center' }],
  ['b', bold],
  ['strong', bold],
  ['th', bold],
  ['i', italic],
  ['em', italic],
  ['u', { textDecorationLine: 'underline' }],
  ...[...crossedOut].map((tag) => [tag, { textDecorationLine: 'line-through' }] as const),
]);
const titleSizes: Record<string, TextSizeName> = { h1: 'HeaderBigSize', h2: 'HeaderSize', h3: 'TextFieldSize' };

// With more columns, numbers would wrap on a phone, so the table scrolls sideways.
const maxColumns = 3;
const columnWidth = 104;

function renderInline(node: HtmlNode, key: number): ReactNode {
  if (typeof node === 'string') return node;
  const children = node.children.map(renderInline);
  const { tag, address } = node;
  if (tag === 'br') return '\n';
  if (tag === 'a' && address) {
    return (
      <Text key={key} role="link" color="PrimaryColor" style={styles.link} onPress={() => void links.open(address)}>
        {children}
      </Text>
    );
  }
  const style = tagStyles.get(tag);
  return style ? (
    <Text key={key} style={style}>
      {children}
    </Text>
  ) : (
    children
  );
}

/** Renders adjacent inline nodes as one text, and each block by itself. */
function renderBlocks(nodes: HtmlNode[], appearance: Appearance, ownStyle?: TextStyle): ReactNode[] {
  const elements: ReactNode[] = [];
  let line: HtmlNode[] = [];
  const endLine = () => {
    const first = line[0];
    if (typeof first === 'string') line[0] = first.trimStart();
    if (line.some((node) => typeof node !== 'string' || node.trim())) {
      const { size = 'TextSize', color, textStyle, link } = appearance;
      elements.push(
        <Text key={elements.length} size={size} color={color} style={[textStyle, ownStyle]}>
          {link ? renderInline({ tag: 'a', address: link, children: line }, 0) : line.map(renderInline)}
        </Text>,
      );
    }
    line = [];
  };
  for (const node of nodes) {
    if (!isBlock(node)) line.push(node);
    else {
      endLine();
      elements.push(<Block key={elements.length} element={node} looks={appearance} given={ownStyle} />);
    }
  }
  endLine();
  return elements;
}

/** Returns the number of cells in the longest row of a table. */
const columnsOf = (node: HtmlNode): number =>
  !isBlock(node)
    ? 0
    : node.tag === 'tr'
      ? node.children.filter(isBlock).length
      : Math.max(0, ...node.children.map(columnsOf));

interface BlockProps {
  element: HtmlElement;
  looks: Appearance;
  /** Inherited from the elements around it. */
  given?: TextStyle;
}

function Block({ element, looks: appearance, given }: BlockProps) {
  const { tag, address, children } = element;
  const gap = { gap: appearance.gap };
  const ownStyle = { ...given, ...tagStyles.get(tag) };
  if (tag === 'img') return address ? <Picture address={address} link={appearance.link} /> : null;
  if (tag === 'hr') return <View style={styles.rule} />;
  if (/^h\d$/.test(tag)) {
    const title: TextStyle = {
      ...ownStyle,
      fontWeight: '700',
      ...(appearance.hasCenteredTitles && tag === 'h1' && { textAlign: 'center' }),
    };
    return (
      <View role="heading" aria-level={Math.max(2, Number(tag[1]))}>
        {renderBlocks(children, { ...appearance, size: titleSizes[tag] ?? appearance.size }, title)}
      </View>
    );
  }
  if (tag === 'ul' || tag === 'ol') {
    return (
      <View style={styles.list}>
        {children.filter(isBlock).map((item, index) => (
          <View key={index} style={styles.item}>
            <Text size={appearance.size ?? 'TextSize'} color={appearance.color} style={appearance.textStyle}>
              {tag === 'ol' ? `${index + 1}.` : '•'}
            </Text>
            <View style={[styles.cell, gap]}>{renderBlocks(item.children, appearance, ownStyle)}</View>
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
            {renderBlocks(cell.children, appearance, { ...ownStyle, ...tagStyles.get(cell.tag) })}
          </View>
        ))}
      </View>
    );
  }
  const columns = tag === 'table' ? columnsOf(element) : 0;
  if (columns > maxColumns) {
    return (
      <ScrollView horizontal style={styles.table}>
        <View style={[gap, { width: columns * columnWidth }]}>{renderBlocks(children, appearance, ownStyle)}</View>
      </ScrollView>
    );
  }
  const link = (tag === 'a' && address) || appearance.link;
  return <View style={gap}>{renderBlocks(children, { ...appearance, link }, ownStyle)}</View>;
}

function Picture({ address, link }: { address: string; link?: string }) {
  const picture = <Image source={address} contentFit="contain" style={styles.picture} />;
  if (!link) return picture;
  return (
    <Touchable role="link" aria-label={link} onPress={() => links.open(link)}>
      {picture}
    </Touchable>
  );
}

/** Renders HTML from the server: titles, paragraphs, lists, tables, links and pictures. */
export function HtmlView({ html, style, gap = 8, ...appearance }: HtmlViewProps) {
  const nodes = useMemo(() => parseHtml(html ?? ''), [html]);
  return <View style={[styles.whole, { gap }, style]}>{renderBlocks(nodes, { ...appearance, gap })}</View>;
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
