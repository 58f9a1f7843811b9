/*
 * Finds layout faults on the open screen and describes them in words. faultsOf turns the visible
 * views into pieces with boxes, and compares each text and button with the pieces after it in the
 * list, which count as lying above. wordFaults then judges the text itself, and placeFaults
 * whether scrolling can bring a piece into view. Both use scrollRelation to tell pieces that move
 * together from those that stay in place. All this relies on screen.visible listing views from
 * back to front.
 */
import type { Device } from './Device';
import type { Frame } from './layout';
import { spokenText, type View } from './Screen';
import { isScroller } from './scrolling';
import { boxIn, within } from './transforms';

/** In points. Smaller differences are invisible. */
const tolerance = 1.5;

/** A text, a button, or an opaque view that hides what is below it. */
interface Piece {
  view: View;
  box: Frame;
  ancestors: View[];
  /** The innermost scroll view around it. */
  scroller?: View;
  isText: boolean;
  isButton: boolean;
  isOpaque: boolean;
}

const isText = ({ kind }: View) => kind === 'RCTText' || /TextInput/.test(kind);

/**
 * A negative size is a gap: spans from 0 to 10 and from 14 to 20 overlap by -4.
 */
const overlap = (a: Frame, b: Frame) => ({
  width: Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x),
  height: Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y),
});
/**
 * Has to overlap in both directions, so neighbors that share an edge don't touch.
 */
const touches = (a: Frame, b: Frame) => {
  const { width, height } = overlap(a, b);
  return width > tolerance && height > tolerance;
};
const contains = (outer: Frame, inner: Frame) =>
  inner.x >= outer.x - tolerance &&
  inner.y >= outer.y - tolerance &&
  inner.x + inner.width <= outer.x + outer.width + tolerance &&
  inner.y + inner.height <= outer.y + outer.height + tolerance;

/** Returns the visible faults of the open screen, such as texts that are cut off or covered. */
export function faultsOf(device: Device): string[] {
  const { screen } = device;
  const missing: string[] = [];
  const pieces = screen.visible({ withLabeled: true }).flatMap((view): Piece[] => {
    const props = screen.currentPropsOf(view);
    const ancestors = screen.ancestorsOf(view);
    const piece = {
      view,
      ancestors,
      box: isText(view) ? textBoxOf(device, view) : screen.boxOf(view),
      scroller: ancestors.find(isScroller),
      isText: isText(view),
      isButton: props.focusable === true || !!props.onClick,
      isOpaque: Number(props.backgroundColor ?? 0) >>> 24 === 255,
    };
    // An opacity of 0 on any ancestor hides the view as well. Partly transparent views count as
    // seen.
    const isTransparent = [view, ...ancestors].some((one) => screen.currentPropsOf(one).opacity === 0);
    const isSeen = piece.box.width > 0 && piece.box.height > 0 && !isTransparent;
    // A text without a size drops out of the pieces, so it has to be reported here.
    if (!isSeen && !isTransparent && view.kind === 'RCTText' && spokenText(view).trim()) {
      missing.push(`"${spokenText(view)}" has no size`);
    }
    return isSeen && (piece.isText || piece.isButton || piece.isOpaque) ? [piece] : [];
  });
  const faults = pieces.flatMap((piece, i) => {
    // Merely opaque views are kept as covers for others, and have no faults of their own.
    if (!piece.isText && !piece.isButton) return [];
    // Descendants also come later in the list, but the label of a button doesn't cover the button.
    const above = pieces.slice(i + 1).filter(({ ancestors }) => !ancestors.includes(piece.view));
    // A piece right behind an opaque view, such as a page under a dialog, can't be seen, so it has
    // no visible faults. This only holds within the same scroll view, because otherwise scrolling
    // may uncover the piece.
    const isHidden = above.some(
      (other) => other.isOpaque && other.scroller === piece.scroller && contains(other.box, piece.box),
    );
    if (isHidden) return [];
    const found = [...(piece.isText ? wordFaults(device, piece, above) : []), ...placeFaults(device, piece, above)];
    return found.map((fault) => `"${spokenText(piece.view) || String(piece.view.props.testID)}" ${fault}`);
  });
  // Texts that only differ in digits count as one fault, such as a column of dates.
  return [...new Map([...missing, ...faults].map((fault) => [fault.replace(/\d/g, '0'), fault])).values()];
}

/** Returns the box around the letters of a text, which may be narrower than the view. */
function textBoxOf({ screen }: Device, view: View): Frame {
  const { lines } = screen.paragraphOf(view);
  const room = screen.contentBoxOf(view);
  const width = Math.min(room.width, Math.max(...lines.map((line) => line.width)));
  const spare = room.width - width;
  const { textAlign } = view.props;
  // A text of 60 in a room of 100 has 40 to spare, so it starts at 20 if centered, at 40 if
  // aligned right, and otherwise at 0.
  const x = room.x + (textAlign === 'center' ? spare / 2 : textAlign === 'right' ? spare : 0);
  const size = lines[0]?.runs[0]?.size ?? 0;
  // From the top of the capital letters to the baseline.
  const top = (lines[0]?.baseline ?? 0) - 0.7 * size;
  // Ends at the last baseline, without the tails of letters. With a size of 20 and baselines at 20
  // and 44, the box reaches from 6 to 44.
  const bottom = lines.at(-1)?.baseline ?? 0;
  return boxIn(within(screen.matrixOf(view), [1, 0, 0, 1, x, room.y + top]), { width, height: bottom - top });
}

/** Tells whether a piece scrolls together with one above it, or below that one. */
function scrollRelation({ screen }: Device, piece: Piece, above: Piece): 'together' | 'below' | 'apart' {
  // A scroll view whose content fits doesn't move, so it is left out.
  const down = ({ ancestors }: Piece) =>
    ancestors.filter((view) => isScroller(view) && screen.scrolling.endOf(view).y > 0);
  const [own, others] = [down(piece), down(above)];
  if (others.some((scroller) => !own.includes(scroller))) return 'apart';
  // Here the piece is in all the scroll views of the one above, so equal numbers mean the same
  // ones. If the piece has more, it moves below the other, as a list does below a fixed bar.
  return own.length === others.length ? 'together' : 'below';
}

function wordFaults(device: Device, piece: Piece, above: Piece[]): string[] {
  const { view, box, ancestors, scroller } = piece;
  const { screen } = device;
  const { broken, isCut, lines } = screen.paragraphOf(view);
  const faults: string[] = [];
  if (broken && !isCut) faults.push(`breaks the word "${broken}"`);
  if (isCut && view.kind === 'RCTText') faults.push('is cut off');
  const last = lines.at(-1);
  // Tails take about a fifth of the size. With a size of 20, a last baseline at 44 and a "g", the
  // text needs 48: a box of 46 is too low, while 47 is within the tolerance.
  const tails = last?.runs.some(({ text }) => /[gjpqyçş,;]/.test(text)) ? 0.2 * (last.runs[0]?.size ?? 0) : 0;
  if ((last?.baseline ?? 0) + tails > screen.contentBoxOf(view).height + tolerance) {
    faults.push('is higher than its box');
  }
  // Ancestors are listed from the inside out. Those from the scroll view outwards don't count,
  // because content may well lie beyond their edges until it is scrolled.
  const inside = ancestors.slice(0, scroller ? ancestors.indexOf(scroller) : undefined);
  const holder = inside.find(
    (one) => screen.currentPropsOf(one).overflow === 'hidden' && !contains(screen.boxOf(one), box),
  );
  if (holder) faults.push('overflows its container');
  // A text that stays in place while this one scrolls may cover it for a moment. placeFaults deals
  // with that case.
  const other = above.find(
    (one) => one.isText && scrollRelation(device, piece, one) === 'together' && touches(one.box, box),
  );
  if (other) faults.push(`is covered by "${spokenText(other.view)}"`);
  return faults;
}

/** Finds out whether a piece can be brought into view, if necessary by scrolling. */
function placeFaults(device: Device, piece: Piece, above: Piece[]): string[] {
  const { screen, shape } = device;
  const { box, ancestors } = piece;
  const ends = ancestors
    .filter(isScroller)
    .map((view) => ({ end: screen.scrolling.endOf(view), at: screen.scrolling.offsetOf(view) }));
  // Nested scroll views add up, since each can move the piece by its own distance.
  const sum = (pick: (one: (typeof ends)[number]) => number) => ends.reduce((all, one) => all + pick(one), 0);
  const faults: string[] = [];

  // How far the content can still move to the right and to the left. On a screen of 400, a box
  // from 380 to 480 is fine if 80 are left to scroll.
  const [before, after] = [sum(({ at }) => at.x), sum(({ end, at }) => end.x - at.x)];
  if (box.x + before < -tolerance || box.x + box.width - after > shape.width + tolerance) {
    faults.push('reaches beyond the edge of the screen');
  }

  // The strip in which a piece is free. Pieces that stay in place make it narrower below.
  let [top, bottom] = [shape.top, shape.height - shape.bottom];
  let cover = 'the system bars';
  const outermost = ancestors.findLast(isScroller);
  // Without a scroll view the room is empty, nothing touches it, and only the system bars count.
  const room = outermost ? screen.boxOf(outermost) : { x: 0, y: 0, width: 0, height: 0 };
  for (const other of above) {
    const { y, height } = other.box;
    // Only pieces lower than half the scroll view count as bars at its edge.
    const isOnWay = touches(other.box, room) && overlap(other.box, box).width > tolerance && height < room.height / 2;
    // Sticky headings are rendered twice.
    if (
      !isOnWay ||
      scrollRelation(device, piece, other) !== 'below' ||
      spokenText(other.view).includes(spokenText(piece.view))
    ) {
      continue;
    }
    const isLow = y + height / 2 > room.y + room.height / 2;
    // Something else already narrows the strip at least as much, so `cover` keeps its name.
    if (isLow ? y >= bottom : y + height <= top) continue;
    cover = `"${spokenText(other.view)}"`;
    if (isLow) bottom = y;
    else top = y + height;
  }
  const [up, down] = [sum(({ end, at }) => end.y - at.y), sum(({ at }) => at.y)];
  // Scrolling by s moves the piece up by s, and it is free for any s from `least` to `most`. With
  // a strip from 50 to 700, a piece from 690 to 730 needs at least 30. If just 20 are left to
  // scroll, `most` is 20 and the piece is reported.
  const least = Math.max(-down, box.y + box.height - bottom);
  const most = Math.min(up, box.y - top);
  // A piece that is higher than the strip could never be free as a whole, so it isn't reported.
  if (box.height < bottom - top && least > most + tolerance) faults.push(`can't be scrolled out from under ${cover}`);
  return faults;
}
