import { createCanvas, GlobalFonts, type Image, loadImage, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import type { Device } from './Device';
import { colourOf, drawPicture } from './drawings';
import type { Frame } from './layout';
import { addressOf, isPhoto, photoOf } from './photos';
import type { View } from './Screen';
import { isScroller } from './scrolling';
import type { Line } from './texts';
import { matrixOf } from './transforms';

type Props = View['props'];
type Photos = Map<string | undefined, Image>;

const isClear = (value: unknown) => value === undefined || value === null || Number(value) >>> 24 === 0;

/** Returns a PNG of what the phone shows, except for what the system draws itself. */
export async function pictureOf(device: Device): Promise<Buffer> {
  const { screen, shape, typefaces } = device;
  const { width, height, scale, top, bottom } = shape;
  for (const [family, { file }] of typefaces) if (!GlobalFonts.has(family)) GlobalFonts.registerFromPath(file, family);
  const photos = await loadPhotos(screen.all().filter(isPhoto));

  const canvas = createCanvas(Math.round(width * scale), Math.round(height * scale));
  const pen = canvas.getContext('2d');
  pen.scale(scale, scale);
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, width, height);
  screen.roots().forEach((view) => draw(pen, device, view, photos));

  // Show the system bars, so that you see what they cover.
  pen.fillStyle = 'rgba(128,128,128,0.25)';
  pen.fillRect(0, 0, width, top);
  pen.fillRect(0, height - bottom, width, bottom);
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

function draw(pen: SKRSContext2D, device: Device, view: View, photos: Photos) {
  const { screen } = device;
  const frame = screen.frameOf(view);
  const looks = screen.looksOf(view);
  if (looks.display === 'none' || looks.opacity === 0 || (view.kind === 'RNSScreen' && looks.activityState === 0)) {
    return;
  }
  if (/HeaderConfig$|InputAccessoryView$/.test(view.kind)) return;

  pen.save();
  pen.translate(frame.x, frame.y);
  pen.transform(...matrixOf(looks.transform, frame));
  pen.globalAlpha *= Number(looks.opacity ?? 1);
  const outline = outlineOf(looks, frame);
  drawGround(pen, looks, frame, outline);
  if (/Gradient$/.test(view.kind)) drawGradient(pen, looks, frame, outline);
  if (looks.overflow === 'hidden' || looks.overflow === 'scroll' || isScroller(view)) pen.clip(outline);

  const photo = isPhoto(view) && photos.get(addressOf(view));
  if (photo) drawPhoto(pen, photo, looks, frame);
  if (/SvgView/.test(view.kind)) drawPicture(pen, view, frame);
  else if (view.kind === 'RCTText' || /TextInput/.test(view.kind)) drawText(pen, device, view);
  else if (/Switch$/.test(view.kind)) drawSwitch(pen, looks, frame);
  else {
    if (isScroller(view)) {
      const { x, y } = screen.scrolling.offsetOf(view);
      pen.translate(-x, -y);
    }
    const depthOf = (child: View) => Number(child.props.zIndex ?? 0);
    const children = view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children;
    children.toSorted((a, b) => depthOf(a) - depthOf(b)).forEach((child) => draw(pen, device, child, photos));
  }
  pen.restore();
}

function outlineOf(looks: Props, { width, height }: Frame): Path2D {
  const corners = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map((corner, i) => {
    const ofGradient = (looks.borderRadii as number[] | undefined)?.[2 * i];
    const radius = ofGradient ?? looks[`border${corner}Radius`] ?? looks.borderRadius ?? 0;
    const share = String(radius).endsWith('%') ? width / 100 : 1;
    return Math.min(parseFloat(String(radius)) * share, width / 2, height / 2);
  });
  const path = new Path2D();
  path.roundRect(0, 0, width, height, corners);
  return path;
}

function drawGround(pen: SKRSContext2D, looks: Props, { width, height }: Frame, outline: Path2D) {
  const shadow = (looks.boxShadow as { offsetX: number; offsetY: number; blurRadius: number; color: number }[])?.[0];
  if (!isClear(looks.backgroundColor)) {
    pen.save();
    if (shadow) {
      pen.shadowColor = colourOf(shadow.color);
      pen.shadowBlur = shadow.blurRadius;
      pen.shadowOffsetX = shadow.offsetX;
      pen.shadowOffsetY = shadow.offsetY;
    }
    pen.fillStyle = colourOf(looks.backgroundColor);
    pen.fill(outline);
    pen.restore();
  }
  const sides = { Left: [0, 0, 0, height], Top: [0, 0, width, 0], Right: [width, 0, width, height] };
  const whole = Number(looks.borderWidth ?? 0);
  if (whole && !isClear(looks.borderColor)) {
    pen.save();
    pen.clip(outline);
    pen.strokeStyle = colourOf(looks.borderColor);
    // The clip hides the outer half of the line.
    pen.lineWidth = whole * 2;
    pen.stroke(outline);
    pen.restore();
  }
  for (const [side, line] of Object.entries({ ...sides, Bottom: [0, height, width, height] })) {
    const [thickness, colour] = [Number(looks[`border${side}Width`] ?? 0), looks[`border${side}Color`]];
    const [x = 0, y = 0, toX = 0, toY = 0] = line;
    if (!thickness || isClear(colour ?? looks.borderColor)) continue;
    pen.save();
    pen.clip(outline);
    pen.strokeStyle = colourOf(colour ?? looks.borderColor);
    pen.lineWidth = thickness * 2;
    pen.beginPath();
    pen.moveTo(x, y);
    pen.lineTo(toX, toY);
    pen.stroke();
    pen.restore();
  }
}

function drawGradient(pen: SKRSContext2D, looks: Props, { width, height }: Frame, outline: Path2D) {
  const { colors = [], startPoint, endPoint } = looks as Record<string, number[] | undefined>;
  const [[left = 0, top = 0], [right = 0, bottom = 1]] = [startPoint ?? [], endPoint ?? []];
  const ink = pen.createLinearGradient(left * width, top * height, right * width, bottom * height);
  colors.forEach((colour, i) => ink.addColorStop(i / (colors.length - 1), colourOf(colour)));
  pen.fillStyle = ink;
  pen.fill(outline);
}

function drawPhoto(pen: SKRSContext2D, photo: Image, looks: Props, { width, height }: Frame) {
  const scales = [width / photo.width, height / photo.height];
  const scale = looks.contentFit === 'contain' ? Math.min(...scales) : Math.max(...scales);
  const [across, down] = [photo.width * scale, photo.height * scale];
  pen.drawImage(photo, (width - across) / 2, (height - down) / 2, across, down);
}

function drawText(pen: SKRSContext2D, device: Device, view: View) {
  const { lines, isCut, height } = device.screen.paragraphOf(view);
  const room = device.screen.roomIn(view);
  const isField = view.kind !== 'RCTText';
  const above = isField && !view.props.multiline ? (room.height - height) / 2 : 0;
  lines.forEach((line, i) => {
    const { runs, width } = isCut && i === lines.length - 1 && !isField ? withDots(line, room.width) : line;
    const align = view.props.textAlign;
    const spare = Math.max(0, room.width - width);
    let x = room.x + (align === 'center' ? spare / 2 : align === 'right' ? spare : 0);
    for (const { text, size, props, typeface } of runs) {
      pen.font = `${size}px "${String(props.fontFamily)}"`;
      pen.fillStyle = colourOf((isField && !props.text && props.placeholderTextColor) || (props.color ?? 0xff000000));
      pen.fillText(text, x, room.y + above + line.baseline);
      const end = x + typeface.widthOf(text) * size;
      if (/underline/.test(String(props.textDecorationLine))) pen.fillRect(x, room.y + line.baseline + 2, end - x, 1);
      x = end;
    }
  });
}

function withDots({ runs, width }: Line, room: number) {
  const last = runs.at(-1);
  if (!last) return { runs, width };
  let text = `${last.text}…`;
  const lengthOf = (words: string) => last.typeface.widthOf(words) * last.size;
  const before = width - lengthOf(last.text);
  while (text.length > 1 && before + lengthOf(text) > room) text = `${text.slice(0, -2)}…`;
  return { runs: [...runs.slice(0, -1), { ...last, text }], width: before + lengthOf(text) };
}

function drawSwitch(pen: SKRSContext2D, looks: Props, { width, height }: Frame) {
  const isOn = looks.value ?? looks.on;
  pen.fillStyle = isOn ? colourOf(looks.onTintColor ?? looks.trackTintColor) : '#ccc';
  pen.fill(outlineOf({ borderRadius: height / 2 }, { x: 0, y: 0, width, height }));
  pen.fillStyle = 'white';
  pen.beginPath();
  pen.arc(isOn ? width - height / 2 : height / 2, height / 2, height / 2 - 2, 0, 2 * Math.PI);
  pen.fill();
}
