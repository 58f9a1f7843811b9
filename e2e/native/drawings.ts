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
export function colourOf(value: unknown): string {
  const number = Number(value ?? 0) >>> 0;
  const part = (place: number) => (number >>> place) & 255;
  return `rgba(${part(16)},${part(8)},${part(0)},${part(24) / 255})`;
}

const outlines: Record<string, (path: Path2D, values: Numbers) => void> = {
  Circle: (path, { cx = 0, cy = 0, r = 0 }) => path.arc(cx, cy, r, 0, 2 * Math.PI),
  Ellipse: (path, { cx = 0, cy = 0, rx = 0, ry = 0 }) => path.ellipse(cx, cy, rx, ry, 0, 0, 2 * Math.PI),
  Rect: (path, { x = 0, y = 0, width = 0, height = 0, rx = 0 }) => path.roundRect(x, y, width, height, rx),
  Line(path, { x1 = 0, y1 = 0, x2 = 0, y2 = 0 }) {
    path.moveTo(x1, y1);
    path.lineTo(x2, y2);
  },
};

const numbersIn = (props: Props): Numbers =>
  Object.fromEntries(Object.entries(props).map(([name, value]) => [name, parseFloat(String(value))]));

/** Draws an SVG into its frame. */
export function drawPicture(pen: SKRSContext2D, picture: View, { width, height }: Frame): void {
  const { minX = 0, minY = 0, vbWidth, vbHeight, meetOrSlice } = numbersIn(picture.props);
  pen.save();
  if (vbWidth && vbHeight) {
    const [across, down] = [width / vbWidth, height / vbHeight];
    const scale = meetOrSlice === 1 ? Math.max(across, down) : Math.min(across, down);
    if (meetOrSlice === 2) pen.scale(across, down);
    else pen.transform(scale, 0, 0, scale, (width - vbWidth * scale) / 2, (height - vbHeight * scale) / 2);
    pen.translate(-minX, -minY);
  }
  const gradients = new Map<unknown, Gradient>();
  picture.children.forEach((part) => drawPart(pen, part, {}, gradients));
  pen.restore();
}

function drawPart(pen: SKRSContext2D, part: View, around: Props, gradients: Map<unknown, Gradient>) {
  const kind = part.kind.replace('RNSVG', '');
  const { props } = part;
  if (kind === 'LinearGradient') gradients.set(props.name, props as unknown as Gradient);
  // Elements inherit what they don't set themselves.
  const own = Object.fromEntries(((props.propList ?? []) as string[]).map((name) => [name, props[name]]));
  const looks = { ...around, ...own };

  pen.save();
  if (Array.isArray(props.matrix)) pen.transform(...(props.matrix as [number, number, number, number, number, number]));
  pen.globalAlpha *= Number(props.opacity ?? 1);
  const path = new Path2D(kind === 'Path' ? String(props.d) : '');
  outlines[kind]?.(path, numbersIn(props));
  if (kind === 'Path' || outlines[kind]) paint(pen, path, looks, gradients);
  if (kind === 'Text') write(pen, part, looks);
  else part.children.forEach((child) => drawPart(pen, child, looks, gradients));
  pen.restore();
}

function paint(pen: SKRSContext2D, path: Path2D, looks: Props, gradients: Map<unknown, Gradient>) {
  const inkOf = (brush: Brush) => {
    const gradient = gradients.get(brush?.brushRef);
    if (!gradient) return brush?.payload === undefined ? undefined : colourOf(brush.payload);
    const [left = 0, top = 0, right = 1, bottom = 1] = gradient.gradientUnits === 0 ? path.getBounds() : [];
    const at = (share: string, from: number, to: number) => from + parseFloat(share) * (to - from);
    const ink = pen.createLinearGradient(
      ...([at(gradient.x1, left, right), at(gradient.y1, top, bottom)] as const),
      ...([at(gradient.x2, left, right), at(gradient.y2, top, bottom)] as const),
    );
    for (let i = 0; i < gradient.gradient.length; i += 2) {
      ink.addColorStop(gradient.gradient[i] ?? 0, colourOf(gradient.gradient[i + 1]));
    }
    return ink;
  };
  const { fill = { type: 0, payload: 0xff000000 }, stroke, strokeWidth, strokeLinecap, strokeLinejoin } = looks;
  const [area, line] = [inkOf(fill as Brush), inkOf((stroke ?? null) as Brush)];
  const paleness = pen.globalAlpha;
  if (area) {
    pen.fillStyle = area;
    pen.globalAlpha = paleness * Number(looks.fillOpacity ?? 1);
    pen.fill(path);
  }
  if (line) {
    pen.strokeStyle = line;
    pen.globalAlpha = paleness * Number(looks.strokeOpacity ?? 1);
    pen.lineWidth = Number(strokeWidth ?? 1);
    pen.lineCap = (['butt', 'round', 'square'] as const)[Number(strokeLinecap ?? 0)] ?? 'butt';
    pen.lineJoin = (['miter', 'round', 'bevel'] as const)[Number(strokeLinejoin ?? 0)] ?? 'miter';
    pen.setLineDash(((looks.strokeDasharray ?? []) as unknown[]).map(Number));
    pen.lineDashOffset = Number(looks.strokeDashoffset ?? 0);
    pen.stroke(path);
  }
  pen.globalAlpha = paleness;
}

function write(pen: SKRSContext2D, text: View, looks: Props) {
  const { font, x, y, alignmentBaseline } = text.props as {
    font: { fontSize?: number; fontFamily?: string; textAnchor?: string };
    x: number[];
    y: number[];
    alignmentBaseline?: string;
  };
  pen.font = `${font.fontSize ?? 12}px "${font.fontFamily}"`;
  pen.textAlign = font.textAnchor === 'middle' ? 'center' : 'left';
  pen.textBaseline = alignmentBaseline === 'middle' ? 'middle' : 'alphabetic';
  pen.fillStyle = colourOf((looks.fill as Brush)?.payload);
  const words = text.children.map(({ props }) => String(props.content ?? '')).join('');
  pen.fillText(words, x[0] ?? 0, y[0] ?? 0);
}
