import type { Device } from './Device';
import type { Frame } from './layout';
import { spoken, type View } from './Screen';
import { isScroller } from './scrolling';
import { boxIn, within } from './transforms';

/** In points. Smaller differences are invisible. */
const little = 1.5;

/** A text, a button, or an opaque view that hides what is below it. */
interface Piece {
  view: View;
  box: Frame;
  around: View[];
  /** The innermost scroll view around it. */
  scroller?: View;
  isText: boolean;
  isButton: boolean;
  isSolid: boolean;
}

const isText = ({ kind }: View) => kind === 'RCTText' || /TextInput/.test(kind);

const overlap = (a: Frame, b: Frame) => ({
  width: Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x),
  height: Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y),
});
const touches = (a: Frame, b: Frame) => {
  const { width, height } = overlap(a, b);
  return width > little && height > little;
};
const holds = (outer: Frame, inner: Frame) =>
  inner.x >= outer.x - little &&
  inner.y >= outer.y - little &&
  inner.x + inner.width <= outer.x + outer.width + little &&
  inner.y + inner.height <= outer.y + outer.height + little;

/** Returns the visible faults of the open screen, such as texts that are cut off or covered. */
export function faultsOf(device: Device): string[] {
  const { screen } = device;
  const lost: string[] = [];
  const pieces = screen.visible().flatMap((view): Piece[] => {
    const looks = screen.looksOf(view);
    const around = screen.around(view);
    const piece = {
      view,
      around,
      box: isText(view) ? inkOf(device, view) : screen.boxOf(view),
      scroller: around.find(isScroller),
      isText: isText(view),
      isButton: looks.focusable === true || !!looks.onClick,
      isSolid: Number(looks.backgroundColor ?? 0) >>> 24 === 255,
    };
    const isClear = [view, ...around].some((one) => screen.looksOf(one).opacity === 0);
    const isSeen = piece.box.width > 0 && piece.box.height > 0 && !isClear;
    if (!isSeen && !isClear && view.kind === 'RCTText' && spoken(view).trim()) {
      lost.push(`"${spoken(view)}" has no size`);
    }
    return isSeen && (piece.isText || piece.isButton || piece.isSolid) ? [piece] : [];
  });
  const faults = pieces.flatMap((piece, i) => {
    if (!piece.isText && !piece.isButton) return [];
    const above = pieces.slice(i + 1).filter(({ around }) => !around.includes(piece.view));
    const isHidden = above.some(
      (other) => other.isSolid && other.scroller === piece.scroller && holds(other.box, piece.box),
    );
    if (isHidden) return [];
    const found = [...(piece.isText ? wordFaults(device, piece, above) : []), ...placeFaults(device, piece, above)];
    return found.map((fault) => `"${spoken(piece.view) || String(piece.view.props.testID)}" ${fault}`);
  });
  // Texts that only differ in digits count as one fault, such as a column of dates.
  return [...new Map([...lost, ...faults].map((fault) => [fault.replace(/\d/g, '0'), fault])).values()];
}

/** Returns the box around the letters of a text, which may be narrower than the view. */
function inkOf({ screen }: Device, view: View): Frame {
  const { lines } = screen.paragraphOf(view);
  const room = screen.roomIn(view);
  const width = Math.min(room.width, Math.max(...lines.map((line) => line.width)));
  const spare = room.width - width;
  const { textAlign } = view.props;
  const x = room.x + (textAlign === 'center' ? spare / 2 : textAlign === 'right' ? spare : 0);
  const size = lines[0]?.runs[0]?.size ?? 0;
  // From the top of the capital letters to the baseline.
  const top = (lines[0]?.baseline ?? 0) - 0.7 * size;
  const bottom = lines.at(-1)?.baseline ?? 0;
  return boxIn(within(screen.matrixOf(view), [1, 0, 0, 1, x, room.y + top]), { width, height: bottom - top });
}

/** Tells whether a piece scrolls together with one above it, or below that one. */
function moves({ screen }: Device, piece: Piece, above: Piece): 'together' | 'below' | 'apart' {
  const down = ({ around }: Piece) => around.filter((view) => isScroller(view) && screen.scrolling.endOf(view).y > 0);
  const [own, others] = [down(piece), down(above)];
  if (others.some((scroller) => !own.includes(scroller))) return 'apart';
  return own.length === others.length ? 'together' : 'below';
}

function wordFaults(device: Device, piece: Piece, above: Piece[]): string[] {
  const { view, box, around, scroller } = piece;
  const { screen } = device;
  const { broken, isCut, lines } = screen.paragraphOf(view);
  const faults: string[] = [];
  if (broken && !isCut) faults.push(`breaks the word "${broken}"`);
  if (isCut && view.kind === 'RCTText') faults.push('is cut off');
  const last = lines.at(-1);
  const tails = last?.runs.some(({ text }) => /[gjpqyçş,;]/.test(text)) ? 0.2 * (last.runs[0]?.size ?? 0) : 0;
  if ((last?.baseline ?? 0) + tails > screen.roomIn(view).height + little) faults.push('is higher than its box');
  const inside = around.slice(0, scroller ? around.indexOf(scroller) : undefined);
  const holder = inside.find((one) => screen.looksOf(one).overflow === 'hidden' && !holds(screen.boxOf(one), box));
  if (holder) faults.push('overflows its container');
  const other = above.find((one) => one.isText && moves(device, piece, one) === 'together' && touches(one.box, box));
  if (other) faults.push(`is covered by "${spoken(other.view)}"`);
  return faults;
}

/** Finds out whether a piece can be brought into view, if necessary by scrolling. */
function placeFaults(device: Device, piece: Piece, above: Piece[]): string[] {
  const { screen, shape } = device;
  const { box, around } = piece;
  const ends = around
    .filter(isScroller)
    .map((view) => ({ end: screen.scrolling.endOf(view), at: screen.scrolling.offsetOf(view) }));
  const sum = (pick: (one: (typeof ends)[number]) => number) => ends.reduce((all, one) => all + pick(one), 0);
  const faults: string[] = [];

  const [before, after] = [sum(({ at }) => at.x), sum(({ end, at }) => end.x - at.x)];
  if (box.x + before < -little || box.x + box.width - after > shape.width + little)
    faults.push('reaches beyond the edge of the screen');

  let [top, bottom] = [shape.top, shape.height - shape.bottom];
  let cover = 'the system bars';
  const outermost = around.findLast(isScroller);
  const room = outermost ? screen.boxOf(outermost) : { x: 0, y: 0, width: 0, height: 0 };
  for (const other of above) {
    const { y, height } = other.box;
    const isOnWay = touches(other.box, room) && overlap(other.box, box).width > little && height < room.height / 2;
    // Sticky headings are rendered twice.
    if (!isOnWay || moves(device, piece, other) !== 'below' || spoken(other.view).includes(spoken(piece.view))) {
      continue;
    }
    const isLow = y + height / 2 > room.y + room.height / 2;
    if (isLow ? y >= bottom : y + height <= top) continue;
    cover = `"${spoken(other.view)}"`;
    if (isLow) bottom = y;
    else top = y + height;
  }
  const [up, down] = [sum(({ end, at }) => end.y - at.y), sum(({ at }) => at.y)];
  const least = Math.max(-down, box.y + box.height - bottom);
  const most = Math.min(up, box.y - top);
  if (box.height < bottom - top && least > most + little) faults.push(`can't be scrolled out from under ${cover}`);
  return faults;
}
