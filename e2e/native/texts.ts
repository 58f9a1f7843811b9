import type { Platform } from './bundles';
import type { Shape } from './shapes';
import type { View } from './Screen';
import { systemFont, type FontMetrics } from './fonts';

/** What the layout of texts depends on. */
export interface TextContext {
  platform: Platform;
  shape: Shape;
  /** Fonts that the app has loaded, by family. */
  fonts: ReadonlyMap<string, FontMetrics>;
}

type Props = View['props'];

export interface Room {
  width: number;
  height: number;
}

/** Text in one style. */
export interface Run {
  text: string;
  font: FontMetrics;
  size: number;
  props: Props;
}

export interface Line {
  /** Without trailing whitespace. */
  runs: Run[];
  width: number;
  /** Measured from the top of the text. */
  top: number;
  baseline: number;
  bottom: number;
}

/** A text broken into lines. */
export interface Paragraph {
  lines: Line[];
  width: number;
  height: number;
  /** True if the text needs more lines than it may have. */
  isCut: boolean;
  /** A word that is too long for one line and continues on the next. */
  broken?: string;
}

// Lines break after whitespace, after a newline, and after a hyphen, dash or slash before a letter.
const lineBreaks = /(?<=\n)|(?<=[ \t\u200B])(?![ \t])|(?<=[^ \t][-–/])(?=\p{L})/u;

const isField = ({ kind }: View) => /TextInput/.test(kind);

function runOf(text: string, props: Props, { platform, shape, fonts }: TextContext): Run {
  const { fontFamily, fontSize = 14, allowFontScaling, maxFontSizeMultiplier, textTransform } = props;
  const most = Number(maxFontSizeMultiplier) || Infinity;
  const size = Number(fontSize) * (allowFontScaling === false ? 1 : Math.min(shape.fontScale, most));
  return {
    text: textTransform === 'uppercase' ? text.toLocaleUpperCase('tr') : text,
    font: fonts.get(String(fontFamily)) ?? systemFont(),
    // Android rounds font sizes up to whole pixels.
    size: platform === 'android' ? Math.ceil(size * shape.scale - 0.001) / shape.scale : size,
    props,
  };
}

/** Returns a view's text by style: a text with the nested ones, or a field's value or placeholder. */
function runsOf(view: View, context: TextContext): Run[] {
  const { text, placeholder } = view.props;
  if (isField(view)) return [runOf(String(text || placeholder || ''), view.props, context)];
  const walk = ({ kind, props, children }: View, around: Props): Run[] =>
    kind === 'RCTRawText'
      ? [runOf(String(props.text), around, context)]
      : children.flatMap((child) => walk(child, { ...around, ...props }));
  const runs = walk(view, {});
  // An empty text is still one line high.
  return runs.length ? runs : [runOf('', view.props, context)];
}

const widthOf = (runs: Run[]) =>
  runs.reduce(
    (sum, { text, font, size, props }) =>
      sum + font.widthOf(text) * size + text.length * Number(props.letterSpacing ?? 0),
    0,
  );

function sliceRuns(runs: Run[], from: number, to: number): Run[] {
  let place = 0;
  return runs.flatMap((run) => {
    const text = run.text.slice(Math.max(0, from - place), Math.max(0, to - place));
    place += run.text.length;
    return text ? { ...run, text } : [];
  });
}

/** Breaks a text into lines as phones do. */
export function layOutText(view: View, context: TextContext, room: Room): Paragraph {
  const runs = runsOf(view, context);
  const paragraph = breakLines(runs, view, context, room.width);
  if (!view.props.adjustsFontSizeToFit) return paragraph;
  let fitting = paragraph;
  for (let share = 0.95; share > 0.2 && !fits(fitting, room); share -= 0.05) {
    const smaller = runs.map((run) => ({ ...run, size: run.size * share }));
    fitting = breakLines(smaller, view, context, room.width);
  }
  return fitting;
}

const fits = ({ isCut, broken, height }: Paragraph, room: Room) => !isCut && !broken && height <= room.height + 0.5;

function breakLines(runs: Run[], view: View, context: TextContext, room: number): Paragraph {
  const { scale } = context.shape;
  const text = runs.map((run) => run.text).join('');
  const most = isField(view) && !view.props.multiline ? 1 : Number(view.props.numberOfLines) || Infinity;
  // Tolerate rounding errors: a text must fit into the width that was measured for it.
  const space = isField(view) && most === 1 ? Infinity : Math.max(0, room) + 0.01;
  const ends: number[] = [];
  let broken: string | undefined;

  const lengthOf = (from: number, to: number) => from + text.slice(from, to).replace(/[ \t\n\u200B]+$/, '').length;
  const fits = (from: number, to: number) => !(widthOf(sliceRuns(runs, from, lengthOf(from, to))) > space);
  let [start, place] = [0, 0];
  for (const word of text.split(lineBreaks)) {
    const end = place + word.length;
    if (!fits(start, end) && place > start) ends.push((start = place));
    while (!fits(start, end)) {
      broken ??= word.trim();
      let stop = start + 1;
      while (fits(start, stop + 1)) stop++;
      ends.push((start = stop));
    }
    if (word.endsWith('\n')) ends.push((start = end));
    place = end;
  }
  if (start < text.length || text.endsWith('\n') || !text) ends.push(text.length);

  const shown = ends.slice(0, most);
  const lines: Line[] = [];
  shown.forEach((end, i) => {
    const from = shown[i - 1] ?? 0;
    const parts = sliceRuns(runs, from, lengthOf(from, end));
    const inLine = parts.length ? parts : [{ ...runs[0]!, text: '' }];
    const { above, below } = heightsOf(inLine, context, { isFirst: !i, isLast: i === shown.length - 1 });
    const top = lines.at(-1)?.bottom ?? 0;
    lines.push({ runs: parts, width: widthOf(parts), top, baseline: top + above, bottom: top + above + below });
  });
  const whole = (size: number) => Math.ceil(size * scale - 0.001) / scale;
  const widest = whole(Math.max(...lines.map(({ width }) => width)));
  return {
    lines,
    // A text that wraps takes the full width.
    width: ends.some((end) => end < text.length && text[end - 1] !== '\n') ? Math.max(widest, room) : widest,
    height: whole(lines.at(-1)?.bottom ?? 0),
    isCut: ends.length > most || (most === 1 && widest > room + 1),
    broken,
  };
}

/** Returns how far a line reaches above and below its baseline. */
function heightsOf(
  runs: Run[],
  { platform, shape }: TextContext,
  { isFirst, isLast }: { isFirst: boolean; isLast: boolean },
) {
  const heights = runs.map(({ font, size, props }) => {
    // Android ignores `maxFontSizeMultiplier` for line heights.
    const most = platform === 'android' ? Infinity : Number(props.maxFontSizeMultiplier) || Infinity;
    const lineHeight =
      Number(props.lineHeight ?? 0) * (props.allowFontScaling === false ? 1 : Math.min(shape.fontScale, most));
    const pixels = size * shape.scale;
    let [above, below] = [font.ascent * size, font.descent * size];
    if (platform === 'android') {
      [above, below] = [Math.round(font.ascent * pixels), Math.round(font.descent * pixels)];
      const isPadded = !lineHeight && props.includeFontPadding !== false;
      if (isPadded && isFirst) above = Math.ceil(font.highest * pixels);
      if (isPadded && isLast) below = Math.ceil(font.deepest * pixels);
      [above, below] = [above / shape.scale, below / shape.scale];
    }
    const spare = lineHeight ? (lineHeight - above - below) / 2 : 0;
    return { above: above + spare, below: below + spare };
  });
  return {
    above: Math.max(...heights.map(({ above }) => above)),
    below: Math.max(...heights.map(({ below }) => below)),
  };
}
