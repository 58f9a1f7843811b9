/*
 * Evaluates a graph of animated nodes on demand instead of frame by frame. The app's calls arrive
 * through `module`, singly or as batches that are unpacked into the same functions, and fill maps
 * keyed by node tag, view tag or animation id. Setters, animations and view events only change
 * value nodes. `propsOf` and `getValue` then walk from a node to the values it depends on, so a
 * change shows at the next read.
 */
import type { Device } from './Device';

type Module = Record<string, unknown>;

/** A node of React Native's `Animated`: a value, or a calculation from other nodes. */
interface AnimatedNode {
  type: string;
  value?: number;
  offset?: number;
  input?: number | number[];
  inputRange?: number[];
  outputRange?: (number | string)[];
  extrapolateLeft?: string;
  extrapolateRight?: string;
  style?: Record<string, number>;
  props?: Record<string, number>;
  transforms?: { property: string; nodeTag?: number; value?: unknown }[];
  min?: number;
  max?: number;
  modulus?: number;
}

interface AnimationConfig {
  toValue?: number;
  frames?: number[];
  iterations?: number;
}
type EndCallback = (result: { finished: boolean; value?: number }) => void;

interface EventBinding {
  view: number;
  event: string;
  path: string[];
  value: number;
}

/** Operations in the batches that Android gets, with their numbers of arguments. Their codes count from 1. */
const operations: [name: string, values: number][] = [
  ['createAnimatedNode', 2],
  ['updateAnimatedNodeConfig', 2],
  ['getValue', 1],
  ['startListeningToAnimatedNodeValue', 1],
  ['stopListeningToAnimatedNodeValue', 1],
  ['connectAnimatedNodes', 2],
  ['disconnectAnimatedNodes', 2],
  ['startAnimatingNode', 3],
  ['stopAnimation', 1],
  ['setAnimatedNodeValue', 2],
  ['setAnimatedNodeOffset', 2],
  ['flattenAnimatedNodeOffset', 1],
  ['extractAnimatedNodeOffset', 1],
  ['connectAnimatedNodeToView', 2],
  ['disconnectAnimatedNodeFromView', 2],
  ['restoreDefaultValues', 1],
  ['dropAnimatedNode', 1],
  ['addAnimatedEventToView', 3],
  ['removeAnimatedEventFromView', 3],
];

/**
 * Simulates the native driver of `Animated`. Views jump to the final value at once; the app hears of the end after the
 * usual time.
 */
export class NativeAnimations {
  private readonly nodes = new Map<number, AnimatedNode>();
  /**
   * From child to parent, with just the parent that was connected last. Interpolations need it,
   * because the other calculations name their inputs in their own config.
   */
  private readonly parents = new Map<number, number>();
  /** The node with a view's animated props, by the view's tag. */
  private readonly viewNodes = new Map<number, number>();
  private readonly running = new Map<number, EndCallback>();
  private eventBindings: EventBinding[] = [];

  constructor(private readonly device: Device) {}

  /** Returns a view's animated props. */
  propsOf(view: number): Record<string, unknown> | undefined {
    const node = this.viewNodes.get(view);
    return node === undefined ? undefined : (this.valueOf(node) as Record<string, unknown>);
  }

  /** Updates the values that follow a view's event, such as its scroll offset. */
  handleEvent(view: number, event: string, values: object): void {
    for (const { path, value } of this.eventBindings.filter((one) => one.view === view && one.event === event)) {
      // With the path contentOffset, y and the values { contentOffset: { y: 120 } }, this finds
      // 120. `Object` lets a missing step give undefined instead of throwing.
      const found = path.reduce<unknown>((inner, key) => Object(inner)[key] as unknown, values);
      this.set(value, Number(found));
    }
  }

  private set(tag: number, value: number) {
    // Leaves the offset alone: setting 50 on a node with the offset 10 makes it read as 60.
    // Unknown tags are ignored.
    const node = this.nodes.get(tag);
    if (node) node.value = value;
  }

  private valueOf(tag: number): unknown {
    const node = this.nodes.get(tag);
    // Unknown or dropped nodes count as 0, so a view can still be read while its graph is
    // incomplete.
    if (!node) return 0;
    const inputs = [node.input ?? []].flat().map((input) => Number(this.valueOf(input)));
    const [first = 0, ...others] = inputs;
    // Takes a record of node tags and returns the nodes' current values under the same names.
    const all = (parts: Record<string, number>) =>
      Object.fromEntries(Object.entries(parts).map(([name, inner]) => [name, this.valueOf(inner)]));
    switch (node.type) {
      case 'value':
        return (node.value ?? 0) + (node.offset ?? 0);
      case 'interpolation':
        // iOS divides by the range's length, and doesn't draw views that get the result.
        if (this.device.platform === 'ios' && node.inputRange?.[0] === node.inputRange?.at(-1)) {
          this.device.reportError('iOS hides a view that is animated with an empty input range');
        }
        return interpolate(Number(this.valueOf(this.parents.get(tag) ?? -1)), node);
      case 'addition':
        return others.reduce((sum, value) => sum + value, first);
      case 'subtraction':
        // The order of the inputs matters: 10, 3 and 2 give 5.
        return others.reduce((sum, value) => sum - value, first);
      case 'multiplication':
        return others.reduce((product, value) => product * value, first);
      case 'division':
        return others.reduce((product, value) => product / value, first);
      case 'modulus':
        return first % (node.modulus ?? 1);
      case 'diffclamp':
        // A missing bound falls back to the input itself and so limits nothing.
        return Math.min(node.max ?? first, Math.max(node.min ?? first, first));
      case 'transform':
        // Keeps one object per transform, in the given order, because the order changes the result
        // on screen.
        return node.transforms?.map(({ property, nodeTag, value }) => ({
          [property]: nodeTag === undefined ? value : this.valueOf(nodeTag),
        }));
      case 'style':
        return all(node.style ?? {});
      case 'props': {
        const { style, ...props } = all(node.props ?? {});
        // The style node's values become props of their own, and win over props of the same name.
        return { ...props, ...Object(style) };
      }
      default:
        return undefined;
    }
  }

  private end(id: number, ...result: Parameters<EndCallback>) {
    // The callback is removed before it is called, so an animation that was stopped doesn't report
    // again when its timer ends.
    const tell = this.running.get(id);
    this.running.delete(id);
    tell?.(...result);
  }

  /** Batches can't contain callbacks, so results are sent as events. */
  private runBatch(batch: readonly unknown[]) {
    // Sends the event from a timer, so the app gets it after the whole batch has run.
    const tell = (event: string, value: object) => this.device.after(() => this.device.emit(event, value));
    for (let i = 0; i < batch.length;) {
      // A batch is a flat list of codes, each followed by its arguments. For example, 10, 7, 0.5
      // sets node 7 to 0.5 and moves on by three places. A wrong count in the table would shift
      // everything after it.
      const [name, count] = operations[Number(batch[i]) - 1]!;
      const values = batch.slice(i + 1, i + 1 + count);
      i += 1 + count;
      const answer =
        name === 'getValue'
          ? (value: unknown) => tell('onNativeAnimatedModuleGetValue', { tag: values[0], value })
          : (end: object) => tell('onNativeAnimatedModuleAnimationFinished', { animationId: values[0], ...end });
      // The callback goes last, where `getValue` and `startAnimatingNode` expect it; the others
      // ignore it. Operations that `module` lacks are skipped, arguments included.
      (this.module[name] as ((...values: unknown[]) => void) | undefined)?.(...values, answer);
    }
  }

  readonly module: Module = {
    queueAndExecuteBatchedOperations: (batch: unknown[]) => this.runBatch(batch),
    // Stores a copy, because the setters later write to the node.
    createAnimatedNode: (tag: number, node: AnimatedNode) => void this.nodes.set(tag, { ...node }),
    dropAnimatedNode: (tag: number) => void this.nodes.delete(tag),
    connectAnimatedNodes: (parent: number, child: number) => void this.parents.set(child, parent),
    connectAnimatedNodeToView: (tag: number, view: number) => void this.viewNodes.set(view, tag),
    disconnectAnimatedNodeFromView: (tag: number, view: number) =>
      // The view's next node is connected before the last one is disconnected.
      void (this.viewNodes.get(view) === tag && this.viewNodes.delete(view)),
    setAnimatedNodeValue: (tag: number, value: number) => this.set(tag, value),
    setAnimatedNodeOffset: (tag: number, offset: number) => void Object.assign(this.nodes.get(tag) ?? {}, { offset }),
    getValue: (tag: number, tell: (value: unknown) => void) => this.device.after(() => tell(this.valueOf(tag))),
    addAnimatedEventToView: (
      view: number,
      event: string,
      { nativeEventPath, animatedValueTag }: { nativeEventPath: string[]; animatedValueTag: number },
    ) => {
      // The app names the handler, such as onScroll, but events arrive as topScroll. Removal has
      // to convert the name in the same way.
      const name = event.replace(/^on/, 'top');
      this.eventBindings.push({ view, event: name, path: nativeEventPath, value: animatedValueTag });
    },
    removeAnimatedEventFromView: (view: number, event: string, value: number) => {
      const matches = (one: EventBinding) =>
        one.view === view && one.event === event.replace(/^on/, 'top') && one.value === value;
      this.eventBindings = this.eventBindings.filter((one) => !matches(one));
    },
    startAnimatingNode: (
      id: number,
      tag: number,
      { toValue, frames, iterations = 1 }: AnimationConfig,
      tell: EndCallback,
    ) => {
      // Registered before the early return below, so that stopping an endless animation still
      // reports its end.
      this.running.set(id, tell);
      // Counts 16 ms per frame, and 20 frames if none are given: 30 frames played twice take 960
      // ms. Negative iterations make the result negative.
      const ms = (frames?.length ?? 20) * 16 * iterations;
      // Endless animations stay at their start.
      if (ms <= 0) return;
      if (toValue !== undefined) this.set(tag, toValue);
      this.device.after(() => this.end(id, { finished: true, value: toValue }), ms);
    },
    stopAnimation: (id: number) => this.end(id, { finished: false }),
  };
}

/** Interpolates between two outputs. In strings such as "20%", only the number changes. */
function interpolate(value: number, { inputRange = [], outputRange = [], ...node }: AnimatedNode): unknown {
  const [first = 0, last = 0] = [inputRange[0], inputRange.at(-1)];
  if (value < first && node.extrapolateLeft === 'clamp') value = first;
  if (value > last && node.extrapolateRight === 'clamp') value = last;
  // Finds the end of the segment that contains the value. Index 0 is skipped, because it can only
  // be a start.
  const place = inputRange.findIndex((end, i) => i > 0 && value <= end);
  // Values beyond the range continue the last segment. With inputs 0, 100, 200 and outputs 0, 1,
  // 5, the value 150 gives 3, and 250 gives 7 unless it is clamped.
  const i = place < 0 ? inputRange.length - 1 : place;
  const [from = 0, to = 0] = inputRange.slice(i - 1, i + 1);
  const [start = 0, end = 0] = outputRange.slice(i - 1, i + 1);
  // A segment without length would divide by zero, so it counts as completed.
  const share = to === from ? 1 : (value - from) / (to - from);
  const number = parseFloat(String(start)) + share * (parseFloat(String(end)) - parseFloat(String(start)));
  // The unit comes from the segment's start: halfway from "0%" to "20%" is "10%".
  return typeof start === 'string' ? String(number) + start.replace(/^-?[\d.]+/, '') : number;
}
