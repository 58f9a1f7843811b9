/*
 * Paints the view tree of an SVG onto a canvas. drawSvg fits the view box into the frame, and
 * drawPart then walks the elements in their order, handing the style down and leaving shapes to
 * paint and texts to write. One map of gradients is shared by the whole drawing and filled during
 * the walk, so a gradient has to come before the shapes that refer to it. Every level saves and
 * restores the canvas, so transforms and opacity reach the descendants of an element but not its
 * siblings.
 */
import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import type { View } from './Screen';
import type { Frame } from './layout';

type Props = View['props'];
type Brush = { type: number; payload?: number; brushRef?: string } | null;
type Numbers = Record<string, number>;

interface Gradient {
  gradient: number[];
  gradientUnits: number;
  x1: string;
  y1: string;
  x2: string;
  y2: string;
}

/** Converts an ARGB number from React Native. */
export function colorOf(value: unknown): string {
  // The shift makes a signed number unsigned: -1 becomes 0xffffffff, and so rgba(255,255,255,1). A
  // missing value counts as 0, which is fully transparent.
  const number = Number(value ?? 0) >>> 0;
  const part = (place: number) => (number >>> place) & 255;
  return `rgba(${part(16)},${part(8)},${part(0)},${part(24) / 255})`;
}

/**
 * Missing attributes count as 0. One that isn't numeric arrives as NaN, because defaults only
 * replace undefined.
 */
const outlines: Record<string, (path: Path2D, values: Numbers) => void> = {
  Circle: (path, { cx = 0, cy = 0, r = 0 }) => path.arc(cx, cy, r, 0, 2 * Math.PI),
  Ellipse: (path, { cx = 0, cy = 0, rx = 0, ry = 0 }) => path.ellipse(cx, cy, rx, ry, 0, 0, 2 * Math.PI),
  Rect: (path, { x = 0, y = 0, width = 0, height = 0, rx = 0 }) => path.roundRect(x, y, width, height, rx),
  Line(path, { x1 = 0, y1 = 0, x2 = 0, y2 = 0 }) {
    path.moveTo(x1, y1);
    path.lineTo(x2, y2);
  },
};

/**
 * parseFloat reads the number at the start, so "12px" becomes 12, and a prop without one becomes
 * NaN.
 */
const numbersIn = (props: Props): Numbers =>
  Object.fromEntries(Object.entries(props).map(([name, value]) => [name, parseFloat(String(value))]));

/** Draws an SVG into its frame. */
export function drawSvg(ctx: SKRSContext2D, picture: View, { width, height }: Frame): void {
  const { minX = 0, minY = 0, vbWidth, vbHeight, meetOrSlice } = numbersIn(picture.props);
  ctx.save();
  // Without a usable view box (0, NaN or missing), the elements are drawn in the units of the
  // frame.
  if (vbWidth && vbHeight) {
    const [across, down] = [width / vbWidth, height / vbHeight];
    // A view box of 50 × 50 in a frame of 200 × 100 has the ratios 4 and 2. Mode 1 takes 4 and
    // lets the height overflow. Otherwise 2 makes everything fit, and the spare width of 100 is
    // split into 50 on either side.
    const scale = meetOrSlice === 1 ? Math.max(across, down) : Math.min(across, down);
    if (meetOrSlice === 2) ctx.scale(across, down);
    else ctx.transform(scale, 0, 0, scale, (width - vbWidth * scale) / 2, (height - vbHeight * scale) / 2);
    // The last transform applies to coordinates first, so the corner of the view box moves to the
    // origin before it is scaled.
    ctx.translate(-minX, -minY);
  }
  const gradients = new Map<unknown, Gradient>();
  picture.children.forEach((part) => drawPart(ctx, part, {}, gradients));
  ctx.restore();
}

function drawPart(ctx: SKRSContext2D, part: View, inherited: Props, gradients: Map<unknown, Gradient>) {
  const kind = part.kind.replace('RNSVG', '');
  const { props } = part;
  if (kind === 'LinearGradient') gradients.set(props.name, props as unknown as Gradient);
  // Elements inherit what they don't set themselves.
  const own = Object.fromEntries(((props.propList ?? []) as string[]).map((name) => [name, props[name]]));
  // Own values come last and win. Only names in propList count as own, so other props of the
  // element don't hide what its parent has set.
  const style = { ...inherited, ...own };

  ctx.save();
  if (Array.isArray(props.matrix)) ctx.transform(...(props.matrix as [number, number, number, number, number, number]));
  // Nested opacities multiply: 0.5 within 0.5 gives 0.25. The canvas already carries the share of
  // the parents.
  ctx.globalAlpha *= Number(props.opacity ?? 1);
  const path = new Path2D(kind === 'Path' ? String(props.d) : '');
  outlines[kind]?.(path, numbersIn(props));
  if (kind === 'Path' || outlines[kind]) paint(ctx, path, style, gradients);
  // A text reads its children itself, so the walk ends there.
  if (kind === 'Text') write(ctx, part, style);
  else part.children.forEach((child) => drawPart(ctx, child, style, gradients));
  ctx.restore();
}

function paint(ctx: SKRSContext2D, path: Path2D, style: Props, gradients: Map<unknown, Gradient>) {
  const fillStyleOf = (brush: Brush) => {
    const gradient = gradients.get(brush?.brushRef);
    // No payload means no paint, which is also what a null brush leads to.
    if (!gradient) return brush?.payload === undefined ? undefined : colorOf(brush.payload);
    // With units of 0, shares refer to the bounds of the shape: 0.5 between 10 and 60 is 35.
    // Otherwise the range from 0 to 1 makes `at` return the coordinate unchanged.
    const [left = 0, top = 0, right = 1, bottom = 1] = gradient.gradientUnits === 0 ? path.getBounds() : [];
    const at = (share: string, from: number, to: number) => from + parseFloat(share) * (to - from);
    const fillStyle = ctx.createLinearGradient(
      ...([at(gradient.x1, left, right), at(gradient.y1, top, bottom)] as const),
      ...([at(gradient.x2, left, right), at(gradient.y2, top, bottom)] as const),
    );
    // The list alternates between offsets and colors, so a stop takes two entries.
    for (let i = 0; i < gradient.gradient.length; i += 2) {
      fillStyle.addColorStop(gradient.gradient[i] ?? 0, colorOf(gradient.gradient[i + 1]));
    }
    return fillStyle;
  };
  // A shape without a fill is black, while a fill of null stays null and paints nothing.
  const { fill = { type: 0, payload: 0xff000000 }, stroke, strokeWidth, strokeLinecap, strokeLinejoin } = style;
  const [area, line] = [fillStyleOf(fill as Brush), fillStyleOf((stroke ?? null) as Brush)];
  // Fill and stroke both start from this value. Otherwise the opacity of the fill would fade the
  // stroke too.
  const alpha = ctx.globalAlpha;
  if (area) {
    ctx.fillStyle = area;
    ctx.globalAlpha = alpha * Number(style.fillOpacity ?? 1);
    ctx.fill(path);
  }
  if (line) {
    ctx.strokeStyle = line;
    ctx.globalAlpha = alpha * Number(style.strokeOpacity ?? 1);
    ctx.lineWidth = Number(strokeWidth ?? 1);
    ctx.lineCap = (['butt', 'round', 'square'] as const)[Number(strokeLinecap ?? 0)] ?? 'butt';
    ctx.lineJoin = (['miter', 'round', 'bevel'] as const)[Number(strokeLinejoin ?? 0)] ?? 'miter';
    ctx.setLineDash(((style.strokeDasharray ?? []) as unknown[]).map(Number));
    ctx.lineDashOffset = Number(style.strokeDashoffset ?? 0);
    ctx.stroke(path);
  }
  ctx.globalAlpha = alpha;
}

/**
 * Draws the joined contents of the children as one line at the first x and y. Further positions
 * have no effect.
 */
function write(ctx: SKRSContext2D, text: View, style: Props) {
  const { font, x, y, alignmentBaseline } = text.props as {
    font: { fontSize?: number; fontFamily?: string; textAnchor?: string };
    x: number[];
    y: number[];
    alignmentBaseline?: string;
  };
  ctx.font = `${font.fontSize ?? 12}px "${font.fontFamily}"`;
  ctx.textAlign = font.textAnchor === 'middle' ? 'center' : 'left';
  ctx.textBaseline = alignmentBaseline === 'middle' ? 'middle' : 'alphabetic';
  ctx.fillStyle = colorOf((style.fill as Brush)?.payload);
  const words = text.children.map(({ props }) => String(props.content ?? '')).join('');
  ctx.fillText(words, x[0] ?? 0, y[0] ?? 0);
}
