import type { Device } from './Device';
import type { View } from './Screen';

export interface Point {
  x: number;
  y: number;
}

export const isScroller = ({ kind }: View): boolean => /ScrollView$/.test(kind);

/** Simulates the scroll views of a phone. */
export class Scrolling {
  private readonly offsets = new Map<number, Point>();

  constructor(private readonly device: Device) {}

  private contentOf(scroller: View) {
    const content = scroller.children.map((child) => this.device.screen.frameOf(child));
    return {
      width: Math.max(0, ...content.map(({ x, width }) => x + width)),
      height: Math.max(0, ...content.map(({ y, height }) => y + height)),
    };
  }

  /** Returns the largest possible offset. */
  endOf(scroller: View): Point {
    const { width, height } = this.device.screen.frameOf(scroller);
    const content = this.contentOf(scroller);
    return { x: Math.max(0, content.width - width), y: Math.max(0, content.height - height) };
  }

  offsetOf(scroller: View): Point {
    const { x = 0, y = 0 } =
      this.offsets.get(scroller.tag) ?? (scroller.props.contentOffset as Point | undefined) ?? {};
    const end = this.endOf(scroller);
    return { x: Math.min(end.x, Math.max(0, x)), y: Math.min(end.y, Math.max(0, y)) };
  }

  /** A jump sends one scroll event. An animated scroll sends one on the way and one at the end. */
  scrollTo(scroller: View, to: Partial<Point>, isAnimated: boolean): void {
    const from = this.offsetOf(scroller);
    const [x, y] = [to.x ?? from.x, to.y ?? from.y];
    const { platform } = this.device.options;
    const throttle = Number(scroller.props.scrollEventThrottle ?? 0);
    if (isAnimated) this.moveTo(scroller, { x: (from.x + x) / 2, y: (from.y + y) / 2 });
    // Android throttles scroll events, and may even drop the last one.
    const sendsEvent = !isAnimated || platform === 'ios' || throttle < 17;
    this.moveTo(scroller, { x, y }, sendsEvent);
    const place = this.eventOf(scroller);
    if (isAnimated) this.device.after(() => this.device.screen.sendEvent(scroller, 'topMomentumScrollEnd', place));
  }

  /** Swipes the content by a distance. It stops where the scroll view's props say. */
  fling(scroller: View, by: Partial<Point>): void {
    const { pagingEnabled, snapToInterval, snapToOffsets, horizontal } = scroller.props;
    const [from, end, frame] = [this.offsetOf(scroller), this.endOf(scroller), this.device.screen.frameOf(scroller)];
    const axis = horizontal || /Horizontal/.test(scroller.kind) || (end.x > 0 && !end.y) ? 'x' : 'y';
    const target = from[axis] + (by[axis] ?? 0);
    const { platform, shape } = this.device;
    const page = pagingEnabled ? frame[axis === 'x' ? 'width' : 'height'] : 0;
    const step = Number(snapToInterval ?? page);
    // Android truncates the interval to whole pixels, and 702 may be 701.99997 as a float.
    const interval = platform === 'android' ? Math.floor(Math.fround(step) * shape.scale) / shape.scale : step;
    const stops = Array.isArray(snapToOffsets) ? (snapToOffsets as number[]) : [];
    const nearest = stops.toSorted((a, b) => Math.abs(a - target) - Math.abs(b - target))[0];
    this.scrollTo(
      scroller,
      { [axis]: nearest ?? (interval ? Math.round(target / interval) * interval : target) },
      true,
    );
  }

  /** Android does this when the keyboard makes the scroll view around a focused field smaller. */
  scrollIntoView(field: View, scroller: View): void {
    const { screen } = this.device;
    const [{ y, height }, room] = [screen.boxOf(field), screen.boxOf(scroller)];
    const hidden = y + height - room.y - room.height;
    if (hidden > 0) this.scrollTo(scroller, { y: this.offsetOf(scroller).y + Math.min(hidden, y - room.y) }, false);
  }

  private moveTo(scroller: View, to: Point, sendsEvent = true) {
    const before = this.offsetOf(scroller);
    this.offsets.set(scroller.tag, to);
    const now = this.offsetOf(scroller);
    this.offsets.set(scroller.tag, now);
    if (!sendsEvent || (before.x === now.x && before.y === now.y)) return;
    const place = this.eventOf(scroller);
    this.device.animations.handleEvent(scroller.tag, 'topScroll', place);
    this.device.after(() => this.device.screen.sendEvent(scroller, 'topScroll', place));
  }

  private eventOf(scroller: View) {
    const { width, height } = this.device.screen.frameOf(scroller);
    return {
      contentOffset: this.offsetOf(scroller),
      contentSize: this.contentOf(scroller),
      layoutMeasurement: { width, height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
    };
  }
}
