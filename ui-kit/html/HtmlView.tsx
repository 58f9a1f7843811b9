import { type ReactNode, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { links } from '#/platform/links';
import { useFontScale } from '#/platform/screen';
import { Image } from '../base/Image';
import { pictureAddress } from '../base/pictureAddress';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { Strip } from '../menus/Strip';
import { type TextSizeName, type ThemeColorName, useTheme } from '../theme';
import { linesAndBlocks, type TextRun } from './lineOf';
import { type HtmlElement, type HtmlNode, isBlock, parseHtml } from './parseHtml';

export interface HtmlViewProps {
  /** HTML from the server. It is rendered with the app's own components, so no script in it can run. */
  html: string | null | undefined;
  size?: TextSizeName | number;
  color?: ThemeColorName | (string & {});
  linkColor?: ThemeColorName | (string & {});
  textStyle?: StyleProp<TextStyle>;
  /** The space between paragraphs. */
  gap?: number;
  hasCenteredTitles?: boolean;
  /** The hex color behind the text, into which wide tables fade. By default that of screens and dialogs. */
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

interface Appearance extends Omit<HtmlViewProps, 'html' | 'style'> {
  /** The target of a link that contains more than text. */
  link?: string;
}

const titleSizes: Record<string, TextSizeName> = { h1: 'HeaderBigSize', h2: 'HeaderSize', h3: 'TextFieldSize' };

// With more columns, or larger letters, numbers would wrap on a phone, so the table scrolls sideways.
const maxColumns = 3;
const columnWidth = 104;

/** The height of a picture until its size is known, and the greatest one if it fails. Small ones aren't enlarged. */
const unknownHeight = 180;

/** Links to the tenant's portal can be paths, like the addresses of pictures. */
const open = (link: string) => links.open(pictureAddress(link));

const linkProps = (link: string | undefined) => link && ({ role: 'link', onPress: () => open(link) } as const);

function renderLine(runs: TextRun[], linkColor: string): ReactNode[] {
  return runs.map(({ text, style, link }, key) =>
    link || style ? (
      <Text
        key={key}
        {...(runs.length > 1 && linkProps(link))}
        color={link && linkColor}
        style={[!!link && styles.link, style]}
      >
        {text}
      </Text>
    ) : (
      text
    ),
  );
}

/** Renders each line as one text, and each block by itself. */
function renderBlocks(nodes: HtmlNode[], appearance: Appearance, ownStyle?: TextStyle): ReactNode[] {
  const { size = 'TextSize', color, linkColor = 'PrimaryColor', textStyle, link } = appearance;
  return linesAndBlocks(nodes).map((part, key) => {
    if (!Array.isArray(part)) return <Block key={key} element={part} looks={appearance} given={ownStyle} />;
    const runs = part.map((run) => ({ ...run, link: run.link ?? link }));
    // TalkBack can't open a link that fills the text around it, so that text is the link.
    const wholeLink = runs.length === 1 ? runs[0]?.link : undefined;
    return (
      <Text
        key={key}
        {...linkProps(wholeLink)}
        // Screen readers would stop at blank lines.
        aria-hidden={runs.every(({ text }) => !text.trim())}
        size={size}
        color={color}
        style={[textStyle, ownStyle]}
      >
        {renderLine(runs, linkColor)}
      </Text>
    );
  });
}

/** Returns the number of cells in the longest row of a table. */
const columnsOf = (node: HtmlNode): number =>
  !isBlock(node)
    ? 0
    : node.tag === 'tr'
      ? node.children.filter(isBlock).length
      : Math.max(0, ...node.children.map(columnsOf));

/** Some texts lack the tag of an item. */
const itemsOf = (list: HtmlNode[]): HtmlElement[] =>
  list.flatMap((node) => (isBlock(node) ? node : isEmpty(node) ? [] : { tag: 'li', children: [node] }));

interface BlockProps {
  element: HtmlElement;
  looks: Appearance;
  /** Inherited from the elements around it. */
  given?: TextStyle;
}

function Block({ element, looks: appearance, given }: BlockProps) {
  const { Text: sizes } = useTheme();
  const { size = 'TextSize' } = appearance;
  const letterSize = typeof size === 'number' ? size : sizes[size];
  const columnScale = Math.max(1, (useFontScale() * letterSize) / sizes.TextSize);
  const { tag, address, style, children } = element;
  const gap = { gap: appearance.gap };
  // As in browsers, a centered table doesn't center its texts.
  const { textAlign: ownAlign } = StyleSheet.flatten(appearance.textStyle) ?? {};
  const ownStyle = tag === 'table' ? { ...given, textAlign: ownAlign } : { ...given, ...style };
  if (tag === 'img') {
    const textAlign = StyleSheet.flatten([appearance.textStyle, ownStyle])?.textAlign;
    // Lists reuse their rows, and a picture must not appear in the frame of another.
    return address && !localAddress.test(address) ? (
      <Picture
        key={address}
        address={address}
        givenSize={element.size}
        link={appearance.link}
        isCentered={textAlign === 'center'}
      />
    ) : null;
  }
  if (tag === 'hr') return <View style={styles.rule} />;
  if (/^h\d$/.test(tag)) {
    const title: TextStyle = {
      ...ownStyle,
      fontWeight: '700',
      // `textStyle` may have one for smaller letters.
      lineHeight: undefined,
      ...(appearance.hasCenteredTitles && tag === 'h1' && { textAlign: 'center' }),
    };
    return (
      <View role="heading" aria-level={Math.max(2, Number(tag[1]))}>
        {renderBlocks(children, { ...appearance, size: titleSizes[tag] ?? appearance.size }, title)}
      </View>
    );
  }
  if (tag === 'ul' || tag === 'ol') {
    let number = element.start ?? 1;
    return (
      <View style={styles.list}>
        {itemsOf(children).map((item, index) => (
          <View key={index} style={styles.item}>
            <Text
              aria-hidden={tag === 'ul' || item.hasBullet}
              size={appearance.size ?? 'TextSize'}
              color={appearance.color}
              style={appearance.textStyle}
            >
              {tag === 'ol' && !item.hasBullet ? `${number++}.` : '•'}
            </Text>
            <View style={[styles.cell, gap]}>
              {renderBlocks(item.children, appearance, { ...ownStyle, ...item.style, textAlign: 'left' })}
            </View>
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
            {renderBlocks(cell.children, appearance, { ...ownStyle, ...cell.style })}
          </View>
        ))}
      </View>
    );
  }
  const columns = tag === 'table' ? columnsOf(element) : 0;
  if (Math.round(columns * columnScale) > maxColumns) {
    return (
      <View style={styles.table}>
        <Strip contentStyle={{ backgroundColor: appearance.backgroundColor }}>
          <View style={[gap, { width: columns * columnWidth * columnScale }]}>
            {renderBlocks(children, appearance, ownStyle)}
          </View>
        </Strip>
      </View>
    );
  }
  const link = (tag === 'a' && address) || appearance.link;
  return <View style={gap}>{renderBlocks(children, { ...appearance, link }, ownStyle)}</View>;
}

/** Pictures that were pasted from Word or Outlook, and never uploaded. */
const localAddress = /^(cid|file):/i;

type Size = Record<'width' | 'height', number>;

// Android loads a picture again for each new height, with a slightly different, rounded ratio. Keep the first one.
const firstSizes = new Map<string, Size>();

interface PictureProps {
  address: string;
  givenSize?: HtmlElement['size'];
  link?: string;
  isCentered: boolean;
}

/** A picture in its own ratio. It is as wide as the text, unless it is small or the author only chose its width. */
function Picture({ address, givenSize, link, isCentered }: PictureProps) {
  const [ownSize, setOwnSize] = useState(firstSizes.get(address));
  const [hasFailed, setFailed] = useState(false);
  const { width: givenWidth, height: givenHeight } = givenSize ?? {};
  const size = givenWidth && givenHeight ? { width: givenWidth, height: givenHeight } : ownSize;
  const keepSize = (loaded: Size) => {
    if (!firstSizes.has(address) && loaded.width && loaded.height) firstSizes.set(address, loaded);
    setOwnSize(firstSizes.get(address));
    setFailed(false);
  };
  const isSmall = size && Math.max(size.width, size.height) < unknownHeight;
  const width = (!givenHeight && givenWidth) || (isSmall && size.width);
  const picture = (
    // Phones derive the height from `width`, even if `maxWidth` makes the same view narrower.
    <View style={[styles.frame, { alignSelf: isCentered ? 'center' : 'flex-start' }, !!width && { width }]}>
      <Image
        source={address}
        contentFit="contain"
        onLoad={keepSize}
        onError={() => setFailed(true)}
        style={[
          styles.picture,
          size
            ? { aspectRatio: size.width / size.height }
            : { height: Math.min(width || unknownHeight, unknownHeight) },
          hasFailed && { maxHeight: unknownHeight },
        ]}
      />
    </View>
  );
  if (!link) return picture;
  return (
    <Touchable role="link" aria-label={link} onPress={() => open(link)}>
      {picture}
    </Touchable>
  );
}

/** Returns the nodes without the empty lines that many texts end with. */
function withoutEmptyEnd(nodes: HtmlNode[]): HtmlNode[] {
  const end = nodes.findLastIndex((node) => !isEmpty(node));
  const last = nodes[end];
  if (!last) return [];
  const trimmed =
    typeof last === 'string'
      ? last.trimEnd()
      : last.tag === 'table'
        ? last
        : { ...last, children: withoutEmptyEnd(last.children) };
  return [...nodes.slice(0, end), trimmed];
}

const isEmpty = (node: HtmlNode): boolean =>
  typeof node === 'string' ? !node.trim() : !/^(img|hr)$/.test(node.tag) && node.children.every(isEmpty);

/** Renders HTML from the server: titles, paragraphs, lists, tables, links and pictures. */
export function HtmlView({ html, style, gap = 8, ...appearance }: HtmlViewProps) {
  const nodes = useMemo(() => withoutEmptyEnd(parseHtml(html ?? '')), [html]);
  return <View style={[styles.whole, { gap }, style]}>{renderBlocks(nodes, { ...appearance, gap })}</View>;
}

const styles = StyleSheet.create({
  whole: { alignSelf: 'stretch' },
  link: { textDecorationLine: 'underline' },
  frame: { width: '100%', maxWidth: '100%', marginVertical: 4 },
  picture: { width: '100%' },
  rule: { height: 1, backgroundColor: '#00000020' },
  list: { gap: 4 },
  table: { flexDirection: 'row' },
  item: { flexDirection: 'row', gap: 8 },
  cell: { flex: 1 },
});
