import type { Device } from './Device';

type Module = Record<string, unknown>;

/** A node of React Native's `Animated`: a value, or a calculation from other nodes. */
interface Part {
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

interface Course {
  toValue?: number;
  frames?: number[];
  iterations?: number;
}
type End = (result: { finished: boolean; value?: number }) => void;

interface Follower {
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
export class Movements {
  private readonly parts = new Map<number, Part>();
  private readonly parents = new Map<number, number>();
  /** The node with a view's animated props, by the view's tag. */
  private readonly looks = new Map<number, number>();
  private readonly running = new Map<number, End>();
  private followers: Follower[] = [];

  constructor(private readonly device: Device) {}

  /** Returns a view's animated props. */
  propsOf(view: number): Record<string, unknown> | undefined {
    const part = this.looks.get(view);
    return part === undefined ? undefined : (this.valueOf(part) as Record<string, unknown>);
  }

  /** Updates the values that follow a view's event, such as its scroll offset. */
  follow(view: number, event: string, values: object): void {
    for (const { path, value } of this.followers.filter((one) => one.view === view && one.event === event)) {
      const found = path.reduce<unknown>((inner, key) => Object(inner)[key] as unknown, values);
      this.set(value, Number(found));
    }
  }

  private set(tag: number, value: number) {
    const part = this.parts.get(tag);
    if (part) part.value = value;
  }

  private valueOf(tag: number): unknown {
    const part = this.parts.get(tag);
    if (!part) return 0;
    const inputs = [part.input ?? []].flat().map((input) => Number(this.valueOf(input)));
    const [first = 0, ...others] = inputs;
    const all = (parts: Record<string, number>) =>
      Object.fromEntries(Object.entries(parts).map(([name, inner]) => [name, this.valueOf(inner)]));
    switch (part.type) {
      case 'value':
        return (part.value ?? 0) + (part.offset ?? 0);
      case 'interpolation':
        // iOS divides by the range's length, and doesn't draw views that get the result.
        if (this.device.platform === 'ios' && part.inputRange?.[0] === part.inputRange?.at(-1)) {
          this.device.reportError('iOS hides a view that is animated with an empty input range');
        }
        return between(Number(this.valueOf(this.parents.get(tag) ?? -1)), part);
      case 'addition':
        return others.reduce((sum, value) => sum + value, first);
      case 'subtraction':
        return others.reduce((sum, value) => sum - value, first);
      case 'multiplication':
        return others.reduce((product, value) => product * value, first);
      case 'division':
        return others.reduce((product, value) => product / value, first);
      case 'modulus':
        return first % (part.modulus ?? 1);
      case 'diffclamp':
        return Math.min(part.max ?? first, Math.max(part.min ?? first, first));
      case 'transform':
        return part.transforms?.map(({ property, nodeTag, value }) => ({
          [property]: nodeTag === undefined ? value : this.valueOf(nodeTag),
        }));
      case 'style':
        return all(part.style ?? {});
      case 'props': {
        const { style, ...props } = all(part.props ?? {});
        return { ...props, ...Object(style) };
      }
      default:
        return undefined;
    }
  }

  private end(id: number, ...result: Parameters<End>) {
    const tell = this.running.get(id);
    this.running.delete(id);
    tell?.(...result);
  }

  /** Batches can't contain callbacks, so results are sent as events. */
  private runBatch(batch: readonly unknown[]) {
    const tell = (event: string, value: object) => this.device.after(() => this.device.tell(event, value));
    for (let i = 0; i < batch.length;) {
      const [name, count] = operations[Number(batch[i]) - 1]!;
      const values = batch.slice(i + 1, i + 1 + count);
      i += 1 + count;
      const answer =
        name === 'getValue'
          ? (value: unknown) => tell('onNativeAnimatedModuleGetValue', { tag: values[0], value })
          : (end: object) => tell('onNativeAnimatedModuleAnimationFinished', { animationId: values[0], ...end });
      (this.module[name] as ((...values: unknown[]) => void) | undefined)?.(...values, answer);
    }
  }

  readonly module: Module = {
    queueAndExecuteBatchedOperations: (batch: unknown[]) => this.runBatch(batch),
    createAnimatedNode: (tag: number, part: Part) => void this.parts.set(tag, { ...part }),
    dropAnimatedNode: (tag: number) => void this.parts.delete(tag),
    connectAnimatedNodes: (parent: number, child: number) => void this.parents.set(child, parent),
    connectAnimatedNodeToView: (tag: number, view: number) => void this.looks.set(view, tag),
    disconnectAnimatedNodeFromView: (tag: number, view: number) =>
      // The view's next node is connected before the last one is disconnected.
      void (this.looks.get(view) === tag && this.looks.delete(view)),
    setAnimatedNodeValue: (tag: number, value: number) => this.set(tag, value),
    setAnimatedNodeOffset: (tag: number, offset: number) => void Object.assign(this.parts.get(tag) ?? {}, { offset }),
    getValue: (tag: number, tell: (value: unknown) => void) => this.device.after(() => tell(this.valueOf(tag))),
    addAnimatedEventToView: (
      view: number,
      event: string,
      { nativeEventPath, animatedValueTag }: { nativeEventPath: string[]; animatedValueTag: number },
    ) => {
      const name = event.replace(/^on/, 'top');
      this.followers.push({ view, event: name, path: nativeEventPath, value: animatedValueTag });
    },
    removeAnimatedEventFromView: (view: number, event: string, value: number) => {
      const isMeant = (one: Follower) =>
        one.view === view && one.event === event.replace(/^on/, 'top') && one.value === value;
      this.followers = this.followers.filter((one) => !isMeant(one));
    },
    startAnimatingNode: (id: number, tag: number, { toValue, frames, iterations = 1 }: Course, tell: End) => {
      this.running.set(id, tell);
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
function between(value: number, { inputRange = [], outputRange = [], ...part }: Part): unknown {
  const [first = 0, last = 0] = [inputRange[0], inputRange.at(-1)];
  if (value < first && part.extrapolateLeft === 'clamp') value = first;
  if (value > last && part.extrapolateRight === 'clamp') value = last;
  const place = inputRange.findIndex((end, i) => i > 0 && value <= end);
  const i = place < 0 ? inputRange.length - 1 : place;
  const [from = 0, to = 0] = inputRange.slice(i - 1, i + 1);
  const [start = 0, end = 0] = outputRange.slice(i - 1, i + 1);
  const share = to === from ? 1 : (value - from) / (to - from);
  const number = parseFloat(String(start)) + share * (parseFloat(String(end)) - parseFloat(String(start)));
  return typeof start === 'string' ? String(number) + start.replace(/^-?[\d.]+/, '') : number;
}
