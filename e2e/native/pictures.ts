import { createCanvas, GlobalFonts, type Image, loadImage, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import type { Device } from './Device';
import { colorOf, drawSvg } from './drawings';
import type { Frame } from './layout';
import { addressOf, isPhoto, photoOf } from './photos';
import type { View } from './Screen';
import { isScroller } from './scrolling';
import type { Line } from './texts';
import { matrixOf } from './transforms';

type Props = View['props'];
type Photos = Map<string | undefined, Image>;

const isTransparent = (value: unknown) => value === undefined || value === null || Number(value) >>> 24 === 0;

/** Returns a PNG of what the phone shows, except for what the system draws itself. */
export async function pictureOf(device: Device): Promise<Buffer> {
  const { screen, shape, fonts } = device;
  const { width, height, scale, top, bottom } = shape;
  for (const [family, { file }] of fonts) if (!GlobalFonts.has(family)) GlobalFonts.registerFromPath(file, family);
  const photos = await loadPhotos(screen.all().filter(isPhoto));

  const canvas = createCanvas(Math.round(width * scale), Math.round(height * scale));
  const ctx = canvas.getContext('2d');
  ctx.scale(scale, scale);
  ctx.fillStyle = 'white';
  ctx.fillRect(0, 0, width, height);
  screen.roots().forEach((view) => draw(ctx, device, view, photos));

  // Show the system bars, so that you see what they cover.
  ctx.fillStyle = 'rgba(128,128,128,0.25)';
  ctx.fillRect(0, 0, width, top);
  ctx.fillRect(0, height - bottom, width, bottom);
  return canvas.toBuffer('image/png');
}

async function loadPhotos(views: View[]): Promise<Photos> {
  const photos: Photos = new Map();
  for (const view of views) {
    const photo = await photoOf(view);
    // Like on phones, a missing photo leaves its place empty.
    const image = photo && (await loadImage(photo.bytes).catch(() => null));
    if (image) photos.set(addressOf(view), image);
  }
  return photos;
}

function draw(ctx: SKRSContext2D, device: Device, view: View, photos: Photos) {
  const { screen } = device;
  const frame = screen.frameOf(view);
  const props = screen.currentPropsOf(view);
  if (props.display === 'none' || props.opacity === 0 || (view.kind === 'RNSScreen' && props.activityState === 0)) {
    return;
  }
  if (/HeaderConfig$|InputAccessoryView$/.test(view.kind)) return;

  ctx.save();
  ctx.translate(frame.x, frame.y);
  ctx.transform(...matrixOf(props.transform, frame));
  ctx.globalAlpha *= Number(props.opacity ?? 1);
  const outline = outlineOf(props, frame);
  drawBackground(ctx, props, frame, outline);
  if (/Gradient$/.test(view.kind)) drawGradient(ctx, props, frame, outline);
  if (props.overflow === 'hidden' || props.overflow === 'scroll' || isScroller(view)) ctx.clip(outline);

  const photo = isPhoto(view) && photos.get(addressOf(view));
  if (photo) drawPhoto(ctx, photo, props, frame);
  if (/SvgView/.test(view.kind)) drawSvg(ctx, view, frame);
  else if (view.kind === 'RCTText' || /TextInput/.test(view.kind)) drawText(ctx, device, view);
  else if (/Switch$/.test(view.kind)) drawSwitch(ctx, props, frame);
  else {
    if (isScroller(view)) {
      const { x, y } = screen.scrolling.offsetOf(view);
      ctx.translate(-x, -y);
    }
    const depthOf = (child: View) => Number(child.props.zIndex ?? 0);
    const children = view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children;
    children.toSorted((a, b) => depthOf(a) - depthOf(b)).forEach((child) => draw(ctx, device, child, photos));
  }
  ctx.restore();
}

function outlineOf(props: Props, { width, height }: Frame): Path2D {
  const corners = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map((corner, i) => {
    const ofGradient = (props.borderRadii as number[] | undefined)?.[2 * i];
    const radius = ofGradient ?? props[`border${corner}Radius`] ?? props.borderRadius ?? 0;
    const share = String(radius).endsWith('%') ? width / 100 : 1;
    return Math.min(parseFloat(String(radius)) * share, width / 2, height / 2);
  });
  const path = new Path2D();
  path.roundRect(0, 0, width, height, corners);
  return path;
}

function drawBackground(ctx: SKRSContext2D, props: Props, { width, height }: Frame, outline: Path2D) {
  const shadow = (props.boxShadow as { offsetX: number; offsetY: number; blurRadius: number; color: number }[])?.[0];
  if (!isTransparent(props.backgroundColor)) {
    ctx.save();
    if (shadow) {
      ctx.shadowColor = colorOf(shadow.color);
      ctx.shadowBlur = shadow.blurRadius;
      ctx.shadowOffsetX = shadow.offsetX;
      ctx.shadowOffsetY = shadow.offsetY;
    }
    ctx.fillStyle = colorOf(props.backgroundColor);
    ctx.fill(outline);
    ctx.restore();
  }
  const sides = { Left: [0, 0, 0, height], Top: [0, 0, width, 0], Right: [width, 0, width, height] };
  const whole = Number(props.borderWidth ?? 0);
  if (whole && !isTransparent(props.borderColor)) {
    ctx.save();
    ctx.clip(outline);
    ctx.strokeStyle = colorOf(props.borderColor);
    // The clip hides the outer half of the line.
    ctx.lineWidth = whole * 2;
    ctx.stroke(outline);
    ctx.restore();
  }
  for (const [side, line] of Object.entries({ ...sides, Bottom: [0, height, width, height] })) {
    const [thickness, color] = [Number(props[`border${side}Width`] ?? 0), props[`border${side}Color`]];
    const [x = 0, y = 0, toX = 0, toY = 0] = line;
    if (!thickness || isTransparent(color ?? props.borderColor)) continue;
    ctx.save();
    ctx.clip(outline);
    ctx.strokeStyle = colorOf(color ?? props.borderColor);
    ctx.lineWidth = thickness * 2;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.lineTo(toX, toY);
    ctx.stroke();
    ctx.restore();
  }
}

function drawGradient(ctx: SKRSContext2D, props: Props, { width, height }: Frame, outline: Path2D) {
  const { colors = [], startPoint, endPoint } = props as Record<string, number[] | undefined>;
  const [[left = 0, top = 0], [right = 0, bottom = 1]] = [startPoint ?? [], endPoint ?? []];
  const gradient = ctx.createLinearGradient(left * width, top * height, right * width, bottom * height);
  colors.forEach((color, i) => gradient.addColorStop(i / (colors.length - 1), colorOf(color)));
  ctx.fillStyle = gradient;
  ctx.fill(outline);
}

function drawPhoto(ctx: SKRSContext2D, photo: Image, props: Props, { width, height }: Frame) {
  const scales = [width / photo.width, height / photo.height];
  const scale = props.contentFit === 'contain' ? Math.min(...scales) : Math.max(...scales);
  const [across, down] = [photo.width * scale, photo.height * scale];
  ctx.drawImage(photo, (width - across) / 2, (height - down) / 2, across, down);
}

function drawText(ctx: SKRSContext2D, device: Device, view: View) {
  const { lines, isCut, height } = device.screen.paragraphOf(view);
  const room = device.screen.contentBoxOf(view);
  const isField = view.kind !== 'RCTText';
  const above = isField && !view.props.multiline ? (room.height - height) / 2 : 0;
  lines.forEach((line, i) => {
    const { runs, width } = isCut && i === lines.length - 1 && !isField ? ellipsize(line, room.width) : line;
    const align = view.props.textAlign;
    const spare = Math.max(0, room.width - width);
    let x = room.x + (align === 'center' ? spare / 2 : align === 'right' ? spare : 0);
    for (const { text, size, props, font } of runs) {
      ctx.font = `${size}px "${String(props.fontFamily)}"`;
      ctx.fillStyle = colorOf((isField && !props.text && props.placeholderTextColor) || (props.color ?? 0xff000000));
      ctx.fillText(text, x, room.y + above + line.baseline);
      const end = x + font.widthOf(text) * size;
      if (/underline/.test(String(props.textDecorationLine))) ctx.fillRect(x, room.y + line.baseline + 2, end - x, 1);
      x = end;
    }
  });
}

function ellipsize({ runs, width }: Line, room: number) {
  const last = runs.at(-1);
  if (!last) return { runs, width };
  let text = `${last.text}…`;
  const lengthOf = (words: string) => last.font.widthOf(words) * last.size;
  const before = width - lengthOf(last.text);
  while (text.length > 1 && before + lengthOf(text) > room) text = `${text.slice(0, -2)}…`;
  return { runs: [...runs.slice(0, -1), { ...last, text }], width: before + lengthOf(text) };
}

function drawSwitch(ctx: SKRSContext2D, props: Props, { width, height }: Frame) {
  const isOn = props.value ?? props.on;
  ctx.fillStyle = isOn ? colorOf(props.onTintColor ?? props.trackTintColor) : '#ccc';
  ctx.fill(outlineOf({ borderRadius: height / 2 }, { x: 0, y: 0, width, height }));
  ctx.fillStyle = 'white';
  ctx.beginPath();
  ctx.arc(isOn ? width - height / 2 : height / 2, height / 2, height / 2 - 2, 0, 2 * Math.PI);
  ctx.fill();
}
