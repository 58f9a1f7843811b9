import * as yoga from 'yoga-layout/load';
import type { View } from './Screen';
import { type Paragraph, layOutText, type TextContext } from './texts';

/** A view's size, and its position in its parent. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

type Props = View['props'];
type ChangesOf = (view: View) => Props | undefined;

interface Known {
  view: View;
  changes?: Props;
  node: yoga.Node;
  children: yoga.Node[];
}

type Length = number | `${number}%`;
type Set = (node: yoga.Node, value: never) => void;

let engine: yoga.Yoga;
/** Resolves when Yoga, React Native's layout engine, is loaded. Nothing can be rendered before. */
export const engineReady = yoga.loadYoga().then((loaded) => void (engine = loaded));

const { Align, Direction, Display, Edge, FlexDirection, Gutter, Justify, Overflow, PositionType, Wrap } = yoga;

const edges: Record<string, yoga.Edge> = {
  '': Edge.All,
  ...{ Left: Edge.Left, Top: Edge.Top, Right: Edge.Right, Bottom: Edge.Bottom, Start: Edge.Start, End: Edge.End },
  ...{ Horizontal: Edge.Horizontal, Vertical: Edge.Vertical },
};
const atEdges = (nameOf: (edge: string) => string, set: (node: yoga.Node, edge: yoga.Edge, value: never) => void) =>
  Object.entries(edges).map(([name, edge]) => [nameOf(name), (node, value) => set(node, edge, value)] as [string, Set]);

/** Translates style values for Yoga, such as "space-between" to `SpaceBetween`. */
function namesIn<T extends object>(choices: T): Record<string, never> {
  const dashed = (name: string) => name.replace(/(?<=[a-z])(?=[A-Z])/g, '-').toLowerCase();
  return Object.fromEntries(Object.entries(choices).map(([name, value]) => [dashed(name), value as never]));
}
const chosen = (choices: object, set: (node: yoga.Node, value: never) => void): Set => {
  const values = namesIn(choices);
  return (node, value) => values[value] !== undefined && set(node, values[value]);
};

const styles: Record<string, Set> = {
  width: (node, value: Length) => node.setWidth(value),
  height: (node, value: Length) => node.setHeight(value),
  minWidth: (node, value: Length) => node.setMinWidth(value),
  minHeight: (node, value: Length) => node.setMinHeight(value),
  maxWidth: (node, value: Length) => node.setMaxWidth(value),
  maxHeight: (node, value: Length) => node.setMaxHeight(value),
  flex: (node, value: number) => node.setFlex(value),
  flexGrow: (node, value: number) => node.setFlexGrow(value),
  flexShrink: (node, value: number) => node.setFlexShrink(value),
  flexBasis: (node, value: Length) => node.setFlexBasis(value),
  aspectRatio: (node, value: number) => node.setAspectRatio(Number(value)),
  gap: (node, value: Length) => node.setGap(Gutter.All, value),
  rowGap: (node, value: Length) => node.setGap(Gutter.Row, value),
  columnGap: (node, value: Length) => node.setGap(Gutter.Column, value),
  flexDirection: chosen(FlexDirection, (node, value) => node.setFlexDirection(value)),
  justifyContent: chosen(Justify, (node, value) => node.setJustifyContent(value)),
  alignItems: chosen(Align, (node, value) => node.setAlignItems(value)),
  alignSelf: chosen(Align, (node, value) => node.setAlignSelf(value)),
  alignContent: chosen(Align, (node, value) => node.setAlignContent(value)),
  position: chosen(PositionType, (node, value) => node.setPositionType(value)),
  display: chosen(Display, (node, value) => node.setDisplay(value)),
  overflow: chosen(Overflow, (node, value) => node.setOverflow(value)),
  flexWrap: chosen({ ...Wrap, nowrap: Wrap.NoWrap }, (node, value) => node.setFlexWrap(value)),
  inset: (node, value: Length) => node.setPosition(Edge.All, value),
  left: (node, value: Length) => node.setPosition(Edge.Left, value),
  top: (node, value: Length) => node.setPosition(Edge.Top, value),
  right: (node, value: Length) => node.setPosition(Edge.Right, value),
  bottom: (node, value: Length) => node.setPosition(Edge.Bottom, value),
  start: (node, value: Length) => node.setPosition(Edge.Start, value),
  end: (node, value: Length) => node.setPosition(Edge.End, value),
  ...Object.fromEntries([
    ...atEdges(
      (edge) => `margin${edge}`,
      (node, edge, value) => node.setMargin(edge, value),
    ),
    ...atEdges(
      (edge) => `padding${edge}`,
      (node, edge, value) => node.setPadding(edge, value),
    ),
    ...atEdges(
      (edge) => `border${edge}Width`,
      (node, edge, value) => node.setBorder(edge, value),
    ),
  ]),
};

const isText = ({ kind }: View) => kind === 'RCTText' || /TextInput/.test(kind);
/** True for views that lay out their content themselves. */
const hasOwnLayout = (view: View) => isText(view) || /^RNSVG/.test(view.kind) || /Switch$/.test(view.kind);

const switchSizes = { android: { width: 47, height: 27 }, ios: { width: 51, height: 31 } };

/** Lays out views as phones do, and only updates what has changed. */
export class Layout {
  private readonly known = new Map<number, Known>();
  private readonly frames = new Map<number, Frame>();
  private readonly paragraphs = new WeakMap<View, Paragraph>();
  private readonly config = engine.Config.create();
  private readonly root: yoga.Node;
  private inRoot: yoga.Node[] = [];

  constructor(private readonly context: TextContext) {
    // As React Native does, to stay compatible with old layouts.
    this.config.setErrata(yoga.Errata.All);
    this.config.setPointScaleFactor(context.shape.scale);
    this.root = engine.Node.create(this.config);
    this.root.setWidth(context.shape.width);
    this.root.setHeight(context.shape.height);
  }

  /** Yoga's memory isn't garbage-collected. */
  free(): void {
    this.known.forEach(({ node }) => node.free());
    this.root.free();
    this.config.free();
  }

  frameOf({ tag }: View): Frame {
    return this.frames.get(tag) ?? { x: 0, y: 0, width: 0, height: 0 };
  }

  /** Returns a text's lines, as they fit its frame. */
  paragraphOf(view: View): Paragraph {
    let paragraph = this.paragraphs.get(view);
    if (!paragraph) {
      paragraph = layOutText(view, this.context, this.contentBoxOf(view));
      this.paragraphs.set(view, paragraph);
    }
    return paragraph;
  }

  /** Returns the area inside a view's padding and border. */
  contentBoxOf(view: View): Frame {
    const { width, height } = this.frameOf(view);
    const node = this.known.get(view.tag)?.node;
    const at = (edge: yoga.Edge) => (node ? node.getComputedPadding(edge) + node.getComputedBorder(edge) : 0);
    const [x, y] = [at(Edge.Left), at(Edge.Top)];
    return { x, y, width: width - x - at(Edge.Right), height: height - y - at(Edge.Bottom) };
  }

  /** Returns the views whose frames have changed. `changesOf` returns the props that animations have set. */
  update(views: View[], mounted: ReadonlyMap<number, unknown>, changesOf: ChangesOf): View[] {
    this.setChildren(this.root, this.inRoot, (this.inRoot = views.map((view) => this.nodeOf(view, changesOf))));
    for (const [tag, { node }] of this.known) {
      if (mounted.has(tag)) continue;
      node.free();
      this.known.delete(tag);
      this.frames.delete(tag);
    }
    const { width, height } = this.context.shape;
    this.root.calculateLayout(width, height, Direction.LTR);
    const moved: View[] = [];
    views.forEach((view) => this.readFrames(view, moved));
    return moved;
  }

  private nodeOf(view: View, changesOf: ChangesOf): yoga.Node {
    const before = this.known.get(view.tag);
    const changes = changesOf(view);
    const inside = hasOwnLayout(view) ? [] : view.children.filter(({ kind }) => kind !== 'RCTRawText');
    const children = inside.map((child) => this.nodeOf(child, changesOf));
    // Texts have no child nodes that could change, so compare the view itself.
    const isSame = isText(view) ? before?.view === view : before?.view.props === view.props;
    const kept = isSame && before?.changes === changes ? before : undefined;
    if (!kept) before?.node.free();
    const node = kept?.node ?? this.createNode(view, { ...view.props, ...changes });
    this.setChildren(node, kept?.children ?? [], children);
    this.known.set(view.tag, { view, changes, node, children });
    return node;
  }

  private setChildren(node: yoga.Node, before: yoga.Node[], children: yoga.Node[]) {
    if (before.length === children.length && children.every((child, i) => child === before[i])) return;
    for (let i = node.getChildCount(); i > 0; i--) node.removeChild(node.getChild(i - 1));
    children.forEach((child, i) => {
      child.getParent()?.removeChild(child);
      node.insertChild(child, i);
    });
  }

  private createNode(view: View, props: Props): yoga.Node {
    const { platform } = this.context;
    const node = engine.Node.create(this.config);
    for (const [name, value] of Object.entries(props)) {
      if (value !== null && value !== undefined) styles[name]?.(node, value as never);
    }
    node.setAlwaysFormsContainingBlock(!!props.transform);
    if (/Switch$/.test(view.kind)) node.setMeasureFunc(() => switchSizes[platform]);
    if (isText(view)) node.setMeasureFunc(this.measurerOf(view));
    return node;
  }

  private measurerOf(view: View): yoga.MeasureFunction {
    const sizes = new Map<string, Paragraph>();
    const { Undefined, Exactly } = yoga.MeasureMode;
    return (width, across, height, down) => {
      const available = {
        width: across === Undefined ? Infinity : width,
        height: down === Undefined ? Infinity : height,
      };
      const key = `${available.width} ${view.props.adjustsFontSizeToFit ? available.height : ''}`;
      const set = sizes.get(key) ?? layOutText(view, this.context, available);
      sizes.set(key, set);
      const isEmpty = !set.lines.some(({ runs }) => runs.length);
      return {
        width: across === Exactly ? width : isEmpty ? 0 : Math.min(set.width, available.width),
        height: down === Exactly ? height : Math.min(set.height, available.height),
      };
    };
  }

  private readFrames(view: View, moved: View[]) {
    const node = this.known.get(view.tag)?.node;
    if (!node?.hasNewLayout()) return;
    node.markLayoutSeen();
    const { left, top, width, height } = node.getComputedLayout();
    const before = this.frames.get(view.tag);
    this.frames.set(view.tag, { x: left, y: top, width, height });
    if (before?.x !== left || before.y !== top || before.width !== width || before.height !== height) {
      moved.push(view);
      // The text may break into other lines.
      this.paragraphs.delete(view);
    }
    if (hasOwnLayout(view) || node.getDisplay() === Display.None) return;
    view.children.forEach((child) => this.readFrames(child, moved));
    this.alignBaselines(view, node);
  }

  /** Aligns texts on their baselines. Yoga doesn't know these, and aligns the bottoms of the boxes. */
  private alignBaselines(view: View, node: yoga.Node) {
    if (node.getAlignItems() !== Align.Baseline || node.getFlexDirection() !== FlexDirection.Row) return;
    const lines: View[][] = [];
    for (const child of view.children.filter(({ props }) => props.position !== 'absolute')) {
      const line = lines.at(-1);
      const before = line?.at(-1);
      // A child below the one before it starts a new line. Rounded frames may overlap by a pixel.
      if (before && this.frameOf(child).y + 1 < this.frameOf(before).y + this.frameOf(before).height) line?.push(child);
      else lines.push([child]);
    }
    for (const line of lines) {
      const baselines = line.map((child) => this.baselineOf(child));
      const top = Math.min(...line.map((child) => this.frameOf(child).y));
      line.forEach((child, i) => (this.frameOf(child).y = top + Math.max(...baselines) - (baselines[i] ?? 0)));
    }
  }

  private baselineOf(view: View): number {
    if (isText(view)) return this.contentBoxOf(view).y + (this.paragraphOf(view).lines[0]?.baseline ?? 0);
    const [first] = view.children;
    return first && !hasOwnLayout(view) ? this.frameOf(first).y + this.baselineOf(first) : this.frameOf(view).height;
  }
}
