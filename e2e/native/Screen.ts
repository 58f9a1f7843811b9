import type { Device } from './Device';
import { type Frame, Layout } from './layout';
import { addressOf, isPhoto, showPhoto } from './photos';
import { isScroller, Scrolling } from './scrolling';
import { TextFields } from './TextFields';
import type { Paragraph } from './texts';
import { boxIn, type Matrix, matrixOf, within } from './transforms';

/** A native view. Immutable, as in Fabric: each change creates a new one with the same tag. */
export interface View {
  tag: number;
  kind: string;
  props: Readonly<Record<string, unknown>>;
  /** React's handle for this view, to which events are sent. */
  owner: object;
  children: View[];
  /** Marks native objects for Reanimated. */
  REANIMATED_MAGIC_KEY: true;
}

type Props = View['props'];
type Send = (owner: object, event: string, values: object) => void;
type Tell = (...numbers: number[]) => void;

interface Mounted {
  view: View;
  parent?: View;
}

const textIn = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textIn).join('');

/** Returns the texts of the view itself: label, placeholder, title and content. */
export function wordsOf(view: View): string[] {
  const { accessibilityLabel, placeholder, title, text } = view.props;
  const isWhole = view.kind === 'RCTText' || (view.kind === 'RCTVirtualText' && view.props.role === 'link');
  const own = [accessibilityLabel, placeholder, title, isWhole ? textIn(view) : text];
  return [...new Set(own)].filter((words): words is string => typeof words === 'string' && words.trim() !== '');
}

const buttonRoles = /^(button|imagebutton|tab|link|switch|checkbox|radio|menuitem)$/;
/** Matches event names such as "missions_COM_106" or "rejectDuel". */
const eventNamePattern = /^[A-Za-z]+(_\w+)+$|^[a-z]+([A-Z][a-z]+)+$/;

/** Props that give a plain `View` a native view, as in `ViewShadowNode.cpp`. Without any, React Native drops it. */
const viewProps: [names: RegExp, hasEffect: (value: unknown) => boolean][] = [
  [/^on(Click|Pointer|Responder|Touch|GotPointer|LostPointer|Should|(Start|Move)Should)/, Boolean],
  [/^(accessible|accessibility(ElementsHidden|ViewIsModal)|nativeID|testID|removeClippedSubviews)$/, Boolean],
  [/^(transform|filter|boxShadow|outlineWidth|experimental_\w+)$/, Boolean],
  [/^(backgroundColor|shadowColor)$/, (color) => Number(color) >>> 24 > 0],
  [/^(zIndex|border\w*Width)$/, (value) => typeof value === 'number'],
  [
    /^(collapsable|opacity|overflow|pointerEvents|importantForAccessibility|cursor|isolation|mixBlendMode)$/,
    (value) => ![undefined, null, true, 1, 'visible', 'auto', 'box-none', 'normal'].includes(value as null),
  ],
];
/** Those of `HostPlatformViewTraitsInitializer.h`. */
const androidViewProps =
  /^(elevation|focusable|screenReaderFocusable|hasTVPreferredFocus|needsOffscreen\w+|renderTo\w+|native\w+Android)$/;

/** Returns what a screen reader says: the label, or else all texts inside. */
export const spokenText = (view: View): string =>
  view.props.accessibilityLabel
    ? String(view.props.accessibilityLabel)
    : [...wordsOf(view), ...(view.kind === 'RCTText' ? [] : view.children.map(spokenText))].join(' ').trim();

/** A phone's screen: the mounted views, where they are, and how they react to touches. */
export class Screen {
  private views: View[] = [];
  private send: Send = () => undefined;
  private readonly mounted = new Map<number, Mounted>();
  private layout: Layout;
  private isLaidOut = true;
  /** The top screen of each stack, by the stack's tag. */
  private readonly topScreens = new Map<number, View>();
  /** Props set by Reanimated, which React doesn't know. */
  private readonly animatedProps = new Map<number, Props>();
  readonly scrolling: Scrolling;
  readonly textFields: TextFields;
  /** The focused text field. */
  private field: View | null = null;
  /** The address of the photo in each image view, by tag. */
  private readonly photoAddresses = new Map<number, string | undefined>();
  /** The view that responds to the current touch. */
  private responder: View | null = null;

  constructor(private readonly device: Device) {
    this.layout = new Layout(device);
    this.scrolling = new Scrolling(device);
    this.textFields = new TextFields(device);
  }

  /**
   * Returns what a screen reader finds, in reading order. Of stacked screens, that is only the top one. `withLabeled`
   * adds what is only hidden from screen readers because the label around it says the same.
   */
  visible({ withLabeled = false } = {}): View[] {
    const found: View[] = [];
    const walk = (view: View, parent?: View) => {
      if (view.kind === 'RCTRawText' || this.isHidden(view, withLabeled && !!parent?.props.accessibilityLabel)) return;
      found.push(view);
      (view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children).forEach((child) => walk(child, view));
    };
    this.views.forEach((view) => walk(view));
    return found;
  }

  /** Returns all views, hidden ones included. */
  all(): View[] {
    return [...this.mounted.values()].map(({ view }) => view);
  }

  roots(): View[] {
    return this.views;
  }

  words(): string[] {
    return this.visible().flatMap(wordsOf);
  }

  /** Reports buttons for which a screen reader says nothing, or only an event name. */
  unlabeledButtons(): string[] {
    return this.visible().flatMap((view) => {
      const { accessibilityRole, role, testID } = view.props;
      if (!buttonRoles.test(String(accessibilityRole ?? role))) return [];
      const words = spokenText(view);
      if (!words) return [`a button has no label (${String(testID ?? 'without a label')})`];
      return eventNamePattern.test(words) ? [`a button is labeled "${words}"`] : [];
    });
  }

  /** Reports icons whose label VoiceOver ignores, because neither the view nor one around it is `accessible`. */
  silentIcons(): string[] {
    if (this.device.platform === 'android') return [];
    const isSilent = (view: View) => ![view, ...this.ancestorsOf(view)].some(({ props }) => props.accessible);
    const icons = this.visible().filter(({ props }) => props.role === 'img' && props.accessibilityLabel);
    return icons.filter(isSilent).map((view) => `VoiceOver doesn't say "${spokenText(view)}"`);
  }

  /** Reports labels and states that screen readers never get, because React Native drops their views. */
  lostLabels(): string[] {
    const all = this.device.platform === 'android' ? [...viewProps, [androidViewProps, Boolean] as const] : viewProps;
    const isKept = ([name, value]: [string, unknown]) =>
      all.some(([names, hasEffect]) => names.test(name) && hasEffect(value));
    return this.visible().flatMap(({ kind, props }) => {
      if (kind !== 'RCTView' || Object.entries(props).some(isKept)) return [];
      const { accessibilityLabel: label, accessibilityState, accessibilityValue } = props;
      const states = JSON.stringify({ ...accessibilityState!, ...accessibilityValue! });
      return label || states !== '{}' ? [`screen readers don't get "${String(label ?? states)}"`] : [];
    });
  }

  find(words: string | RegExp): View | undefined {
    const matches = (text: string) => (typeof words === 'string' ? text.trim() === words : words.test(text));
    return this.visible().findLast((view) => [...wordsOf(view), String(view.props.testID ?? '')].some(matches));
  }

  /** Announces the view that a screen reader has been moved to, after pending updates. */
  private announce({ tag }: View) {
    this.device.after(() => {
      const view = this.visible().find((one) => one.tag === tag);
      if (view) this.device.announcements.push(spokenText(view));
    });
  }

  fields(): View[] {
    return this.visible().filter(({ kind, props }) => /TextInput/.test(kind) && props.editable !== false);
  }

  /** True while the keyboard is open. */
  isKeyboardOpen(): boolean {
    return !!this.field;
  }

  /** Returns a view's ancestors, its parent first. */
  ancestorsOf({ tag }: View): View[] {
    const next = this.mounted.get(tag)?.parent;
    return next ? [next, ...this.ancestorsOf(next)] : [];
  }

  /** Touches a view and lifts the finger. Returns whether a view has responded. */
  press(view: View): boolean {
    return !!this.touch(view, 'topTouchEnd');
  }

  /** Touches a view and starts to scroll, which cancels the touch. */
  touchAndScroll(view: View): void {
    this.touch(view, 'topTouchCancel');
  }

  /** Returns buttons that need two presses while the keyboard is open, because the first one only closes it. */
  blockedByKeyboard(): string[] {
    const isButton = ({ props: { focusable, accessibilityState } }: View) =>
      focusable === true && !(accessibilityState as { disabled?: boolean } | undefined)?.disabled;
    const isBlocked = (view: View) => /ScrollView$/.test(this.touch(view, 'topTouchCancel')?.kind ?? '');
    return this.visible().filter(isButton).filter(isBlocked).map(spokenText);
  }

  private touch(view: View, end: 'topTouchEnd' | 'topTouchCancel'): View | null {
    this.responder = null;
    const { x, y, width, height } = this.boxOf(view);
    const touch = {
      identifier: 0,
      target: view.tag,
      timestamp: Date.now(),
      pageX: x + width / 2,
      pageY: y + height / 2,
      locationX: width / 2,
      locationY: height / 2,
    };
    this.sendEvent(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    const { responder } = this;
    this.sendEvent(view, end, { ...touch, touches: [], changedTouches: [touch] });
    return responder;
  }

  type(view: View, text: string): void {
    this.sendEvent(view, 'topFocus');
    this.textFields.moveCaret(view, this.textFields.of(view).text.length);
    this.textFields.edit(view, text, Infinity);
    this.sendEvent(view, 'topEndEditing', { text });
    this.sendEvent(view, 'topBlur');
  }

  sendEvent(view: View, event: string, values: object = {}): void {
    if (event === 'topFocus') this.field = view;
    if (event === 'topBlur') this.field = null;
    // Views that have been removed meanwhile get no events.
    if (!this.mounted.has(view.tag)) return;
    this.device.guard(() => this.send(view.owner, event, this.device.realm.copy({ target: view.tag, ...values })));
  }

  setAnimatedProps(view: View, props: Props): void {
    this.animatedProps.set(view.tag, { ...this.animatedProps.get(view.tag), ...props });
    this.isLaidOut = false;
  }

  /** Returns a view's props, with the changes that animations have made. */
  currentPropsOf(view: View): Props {
    return { ...view.props, ...this.animatedProps.get(view.tag), ...this.device.animations.propsOf(view.tag) };
  }

  /** Lays out everything again after the phone's size or font scale has changed. */
  reshape(): void {
    this.layout.free();
    this.layout = new Layout(this.device);
    this.isLaidOut = false;
    this.layOut();
  }

  frameOf(view: View): Frame {
    this.layOut();
    return this.layout.frameOf(view);
  }

  /** Returns a text view's lines. */
  paragraphOf(view: View): Paragraph {
    this.layOut();
    return this.layout.paragraphOf(view);
  }

  contentBoxOf(view: View): Frame {
    this.layOut();
    return this.layout.contentBoxOf(view);
  }

  /** Returns the transform from a view to the screen. */
  matrixOf(view: View, isTurned = true): Matrix {
    const known = this.mounted.get(view.tag);
    const frame = this.frameOf(view);
    const { parent } = known ?? {};
    // Without the transforms, scroll offsets are left out, too.
    const scrolled = parent && isTurned && isScroller(parent) ? this.scrolling.offsetOf(parent) : { x: 0, y: 0 };
    const place: Matrix = [1, 0, 0, 1, frame.x - scrolled.x, frame.y - scrolled.y];
    const own = known && isTurned ? within(place, matrixOf(this.currentPropsOf(known.view).transform, frame)) : place;
    return parent ? within(this.matrixOf(parent, isTurned), own) : own;
  }

  boxOf(view: View, isTurned = true): Frame {
    return boxIn(this.matrixOf(view, isTurned), this.frameOf(view));
  }

  /** Runs before measurements, if something has changed since the last time. */
  private layOut() {
    if (this.isLaidOut) return;
    this.isLaidOut = true;
    const moved = this.layout.update(this.views, this.mounted, (view) => this.animatedProps.get(view.tag));
    if (!moved.length) return;
    const around = this.field && this.device.platform === 'android' ? this.ancestorsOf(this.field) : [];
    const shrunk = around.find((view) => isScroller(view) && moved.includes(view));
    if (this.field && shrunk) this.scrolling.scrollIntoView(this.field, shrunk);
    this.device.after(() =>
      moved.forEach((view) => {
        const { insets } = this.device;
        if (view.props.onLayout) this.sendEvent(view, 'topLayout', { layout: this.frameOf(view) });
        if (view.kind === 'RNCSafeAreaProvider') {
          this.sendEvent(view, 'topInsetsChange', { insets, frame: this.boxOf(view) });
        }
      }),
    );
  }

  /** Returns the top screen, even if a dialog covers it. */
  focusedScreen(): View | undefined {
    const stackIn = (views: View[]): View | undefined => {
      for (const view of views) {
        const found = view.kind === 'RNSScreenStack' ? view : stackIn(view.children);
        if (found) return found;
      }
      return undefined;
    };
    return stackIn(this.views)?.children.at(-1);
  }

  private isHidden(view: View, isLabeled: boolean): boolean {
    // Ignores native animations: when they end, React gets the final values.
    const { display, opacity, accessibilityElementsHidden, importantForAccessibility, activityState } = {
      ...view.props,
      ...this.animatedProps.get(view.tag),
    };
    const isSilent = accessibilityElementsHidden === true || importantForAccessibility === 'no-hide-descendants';
    return (
      display === 'none' ||
      opacity === 0 ||
      (isSilent && !isLabeled) ||
      (view.kind === 'RNSScreen' && activityState === 0)
    );
  }

  private mount(views: View[]) {
    this.views = views;
    this.mounted.clear();
    this.isLaidOut = false;
    const updates = [() => this.layOut()];
    const walk = (view: View, parent?: View) => {
      this.mounted.set(view.tag, { view, parent });
      if (view.kind === 'RNSScreenStack') this.updateTopScreen(view, updates);
      if (isPhoto(view) && this.photoAddresses.get(view.tag) !== addressOf(view)) {
        this.photoAddresses.set(view.tag, addressOf(view));
        updates.push(() => void showPhoto(this.device, view));
      }
      if (view.kind === 'ModalHostView') {
        this.device.reportError("React Native's Modal opens a separate window. Use the Layer of ui-kit/base instead.");
      }
      view.children.forEach((child) => walk(child, view));
    };
    views.forEach((view) => walk(view));
    this.device.after(() => updates.forEach((update) => update()));
  }

  /** Tells a stack's screens which one appears and which one disappears. */
  private updateTopScreen(stack: View, updates: (() => void)[]) {
    const [before, now] = [this.topScreens.get(stack.tag), stack.children.at(-1)];
    if (!now || now.tag === before?.tag) return;
    this.topScreens.set(stack.tag, now);
    const move = (page: View, way: string) => () => {
      this.sendEvent(page, `topWill${way}`);
      this.sendEvent(page, `top${way}`);
    };
    if (before) updates.push(move(before, 'Disappear'));
    updates.push(move(now, 'Appear'));
  }

  readonly measurements = {
    measure: (view: View, tell: Tell) => {
      const { x, y, width, height } = this.frameOf(view);
      const onScreen = this.boxOf(view);
      tell(x, y, width, height, onScreen.x, onScreen.y);
    },
    measureInWindow: (view: View, tell: Tell) => {
      const { x, y, width, height } = this.boxOf(view);
      tell(x, y, width, height);
    },
    measureLayout: (view: View, other: View, _fail: () => void, tell: Tell) => {
      const [{ x, y, width, height }, from] = [this.boxOf(view, false), this.boxOf(other, false)];
      tell(x - from.x, y - from.y, width, height);
    },
    getBoundingClientRect: (view: View, isTurned: boolean) => {
      const { x, y, width, height } = this.boxOf(view, isTurned);
      return [x, y, width, height];
    },
    getScrollPosition: (view: View) => {
      const { x, y } = this.scrolling.offsetOf(view);
      return [x, y];
    },
  };

  private command(view: View, name: string, values: unknown[] = []) {
    if (name === 'focus') this.announce(view);
    if (name === 'blur') this.sendEvent(view, 'topBlur');
    const now = this.mounted.get(view.tag)?.view ?? view;
    if (name === 'scrollTo') {
      const [x, y, isMovement] = values as [number, number, boolean];
      this.scrolling.scrollTo(now, { x, y }, isMovement);
    }
    if (name === 'scrollToEnd') this.scrolling.scrollTo(now, this.scrolling.endOf(now), !!values[0]);
    if (name === 'setTextAndSelection') {
      const [eventCount, text = null, start] = values as [number, string | null | undefined, number];
      this.textFields.correct(now, eventCount, text, start);
    }
  }

  /** The `nativeFabricUIManager` that React renders with. */
  readonly manager = {
    createNode: (tag: number, kind: string, _root: number, props: Props | null, owner: object): View => ({
      ...{ tag, kind, props: props ?? {}, owner },
      children: [],
      REANIMATED_MAGIC_KEY: true,
    }),
    cloneNode: (view: View): View => ({ ...view }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: Props): View => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps(view: View, props: Props): View {
      return { ...view, props: { ...view.props, ...props }, children: [] };
    },
    createChildSet: (): View[] => [],
    appendChild(view: View, child: View): View {
      view.children.push(child);
      return view;
    },
    appendChildToSet: (all: View[], child: View): void => void all.push(child),
    completeRoot: (window: number, views: View[]): void => void (window === this.device.window && this.mount(views)),
    registerEventHandler: (send: Send): void => void (this.send = send),
    setIsJSResponder: (view: View, isTaken: boolean): void => void (this.responder ??= isTaken ? view : null),
    configureNextLayoutAnimation: () => undefined,
    sendAccessibilityEvent: (view: View, event: string): void => void (event === 'focus' && this.announce(view)),
    dispatchCommand: (view: View, name: string, values: unknown[]): void => this.command(view, name, values),
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: 32,
    unstable_IdleEventPriority: 268_435_456,
    unstable_getCurrentEventPriority: () => 32,
    ...this.measurements,
  };
}
