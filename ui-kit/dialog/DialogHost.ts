import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { afterAllTransitions } from '#/platform/transitions';
import { createEmitter } from '#/platform/createEmitter';
import type { ScoreRecord } from '../values/ScoreList';

export interface DialogButton {
  text: string;
  onPress?: () => unknown;
  /** False leaves the dialog open after the press. */
  defaultClose?: boolean;
  /**
   * The dialog stays until what the press has started has ended, and for another try where that ends with false. The
   * other button rests meanwhile.
   */
  isAwaited?: boolean;
  isDisabled?: boolean;
  /** Only the phone's back button and Escape press it. */
  isHidden?: boolean;
  /** Ends the label that names its press in the log. Nobody hears it. */
  accessibilityLabel?: string;
  /** What the log says of its press besides. */
  eventParams?: object;
}

export interface DialogButtons {
  positiveButton?: DialogButton | null;
  negativeButton?: DialogButton | null;
  /** The content has a close button of its own: Escape and the phone's back button do the same. */
  closesInContent?: boolean;
}

export type DialogType = 'Popup' | 'BottomSheet';
/** Below the card, or inside it. */
export type DialogButtonType = 'Separated' | 'InContent';
/** One of the four kinds, the name of a solid icon, or the finished picture. */
export type DialogIconType = 'error' | 'info' | 'success' | 'warning' | (string & {}) | ReactElement;

/** What a host can be given from outside instead of being told by its operations. */
export interface DialogInputs {
  visible?: boolean | null;
  onlyContent?: boolean;
  showIcon?: boolean;
  iconType?: DialogIconType;
  cornerCount?: number;
  header?: ReactNode;
  title?: string;
  message?: string;
  buttons?: DialogButtons | null;
  imageUrl?: string;
  valueInfoText?: string;
  valueInfos?: readonly ScoreRecord[];
  useStyle?: boolean;
}

export interface DialogState extends Omit<DialogInputs, 'visible'> {
  type: DialogType;
  buttonType: DialogButtonType;
  /** A dialog is wanted: it waits for its turn or is on screen. */
  visible: boolean;
  /** Its turn has come. */
  canShow: boolean;
  hasBackdrop?: boolean;
  content?: ReactNode;
  /** What the press of this button has started goes on. */
  awaitedButton?: DialogButton;
  /** What screen readers call a dialog in which no title is drawn. */
  spokenTitle?: string;
  iconBackgroundStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** What every dialog starts from, so that nothing of the one before it is left. */
const blank = {
  onlyContent: false,
  header: undefined,
  title: undefined,
  message: undefined,
  content: undefined,
  spokenTitle: undefined,
  imageUrl: undefined,
  cornerCount: undefined,
  buttons: undefined,
  awaitedButton: undefined,
  hasBackdrop: true,
  useStyle: false,
  showIcon: false,
  iconType: undefined,
  valueInfoText: undefined,
  valueInfos: undefined,
} satisfies Partial<DialogState>;

const maxWaitMs = 500;

/** Holds the one dialog of the application; `DialogBase` draws it. Each new dialog takes the place of the last. */
export class DialogHost {
  private state: DialogState;
  private readonly stateChanged = createEmitter();
  readonly watch = this.stateChanged.listen;
  private readonly pending = new Set<{ cancel(): void }>();
  private modal: unknown = null;
  private isLocked = false;
  private isQuestion = false;
  private isAlert = false;
  private isPressed = false;
  /** Counts the dialogs. */
  private dialogNumber = 0;
  private isBusy = false;
  private readonly queue: { show(): void; isFromUnfocusedScreen(): boolean }[] = [];

  constructor(inputs: DialogInputs = {}) {
    this.state = {
      type: 'Popup',
      buttonType: 'Separated',
      canShow: false,
      ...inputs,
      visible: inputs.visible ?? false,
      onlyContent: false,
      showIcon: inputs.showIcon ?? false,
      iconType: inputs.iconType ?? 'info',
      useStyle: inputs.useStyle ?? false,
    };
  }

  getState = (): DialogState => this.state;

  /** Lets a dialog that was wanted from the start appear. */
  mount(): () => void {
    return afterAllTransitions(() => this.set({ canShow: true }));
  }

  /** Takes over inputs that have changed. Emptied ones leave what was there. */
  takeInputs(before: DialogInputs, now: DialogInputs): void {
    const change: Partial<DialogState> = {};
    if (before.onlyContent !== now.onlyContent) change.onlyContent = now.onlyContent ?? false;
    if (before.visible !== now.visible) change.visible = now.visible ?? false;
    if (before.showIcon !== now.showIcon) change.showIcon = now.showIcon ?? false;
    for (const name of inputsThatStay) {
      if (before[name] !== now[name] && now[name]) Object.assign(change, { [name]: now[name] });
    }
    if (Object.keys(change).length > 0) this.set(change);
  }

  setModalRef = (modal: unknown): void => {
    this.modal = modal;
  };

  getModalRef(): unknown {
    return this.modal;
  }

  /** True from the moment a dialog is asked for. */
  isVisible(): boolean {
    return this.state.visible;
  }

  getDialogType(): DialogType {
    return this.state.type;
  }

  /** Also puts the buttons where they belong for that type. */
  setDialogType(type: DialogType): void {
    if (this.isLocked) return;
    this.set({ type, buttonType: type === 'BottomSheet' ? 'InContent' : 'Separated' });
  }

  getDialogButtonType(): DialogButtonType {
    return this.state.buttonType;
  }

  setDialogButtonType(buttonType: DialogButtonType): void {
    if (this.isLocked) return;
    this.set({ buttonType });
  }

  // The styles stay for later dialogs, but only those that ask for them wear them.

  setDialogIconBackgroundStyle(style: StyleProp<ViewStyle>): void {
    this.set({ iconBackgroundStyle: style });
  }

  setDialogBackgroundStyle(style: StyleProp<ViewStyle>): void {
    this.set({ backgroundStyle: style });
  }

  setDialogButtonStyle(style: StyleProp<ViewStyle>): void {
    this.set({ buttonStyle: style });
  }

  setDialogButtonTextStyle(style: StyleProp<TextStyle>): void {
    this.set({ buttonTextStyle: style });
  }

  setDialogTextStyle(style: StyleProp<TextStyle>): void {
    this.set({ textStyle: style });
  }

  create(
    title?: string | null,
    message?: string | null,
    buttons?: DialogButtons | null,
    showIcon?: boolean | null,
    iconType?: DialogIconType | null,
    header?: ReactNode,
    useStyle?: boolean | null,
    hasBackdrop?: boolean | null,
    onShown?: (() => void) | null,
  ): void {
    const given = { title: title ?? undefined, message: message ?? undefined, buttons, header };
    const appearance = { showIcon: !!showIcon, iconType: iconType || 'info', useStyle: !!useStyle };
    this.show({ ...given, ...appearance, hasBackdrop: hasBackdrop ?? true }, onShown);
  }

  createReward(
    imageUrl?: string | null,
    title?: string | null,
    message?: string | null,
    cornerCount?: number | null,
    buttons?: DialogButtons | null,
    valueInfoText?: string | null,
    valueInfos?: readonly ScoreRecord[] | null,
  ): void {
    this.show({
      imageUrl: imageUrl ?? undefined,
      title: title ?? undefined,
      message: message ?? undefined,
      cornerCount: cornerCount ?? undefined,
      buttons,
      valueInfoText: valueInfoText ?? undefined,
      valueInfos: valueInfos ?? undefined,
    });
  }

  createContent(
    title?: string | null,
    content?: ReactNode,
    buttons?: DialogButtons | null,
    showIcon?: boolean | null,
    iconType?: DialogIconType | null,
    useStyle?: boolean | null,
    hasBackdrop?: boolean | null,
    onShown?: (() => void) | null,
  ): void {
    const appearance = { showIcon: !!showIcon, iconType: iconType || 'info', useStyle: !!useStyle };
    this.show(
      { title: title ?? undefined, content, buttons, ...appearance, hasBackdrop: hasBackdrop ?? true },
      onShown,
    );
  }

  /** For the dialog just shown. */
  setSpokenTitle(spokenTitle: string | undefined): void {
    this.set({ spokenTitle });
  }

  /**
   * Shows the content alone; it brings its own way out, since buttons are drawn only for "Separated". The title is not
   * drawn, but screen readers say it.
   */
  createFullContent(content: ReactNode, buttons?: DialogButtons | null, title?: string): void {
    this.show({ onlyContent: true, title, content, buttons, iconType: 'info' });
  }

  /** For the dialog just shown. */
  setButtons(buttons: DialogButtons): void {
    this.set({ buttons });
  }

  /** The dialog just shown stays as it is until one of its own buttons closes it. */
  lock(): void {
    this.isLocked = true;
  }

  /** The dialog just shown is a question: what is to be said meanwhile waits for the answer. */
  markAsQuestion(): void {
    this.isQuestion = true;
  }

  /** While somebody plays against time, what comes from other pages waits. */
  setBusy(isBusy: boolean): void {
    this.isBusy = isBusy;
    this.showNext();
  }

  /**
   * Says something as soon as it takes the place of no question, and interrupts nobody. What comes from a page that is
   * not in front waits for whatever somebody has open.
   */
  enqueue(show: () => void, isFromUnfocusedScreen = () => false): void {
    this.queue.push({ show, isFromUnfocusedScreen });
    this.showNext();
  }

  private showNext(): void {
    const { visible: isOpen } = this.state;
    if (this.isPressed || (isOpen && (this.isQuestion || this.isLocked))) return;
    const next = this.queue.findIndex(
      ({ isFromUnfocusedScreen }) => !(this.isBusy || isOpen) || !isFromUnfocusedScreen(),
    );
    const [notice] = next < 0 ? [] : this.queue.splice(next, 1);
    if (!notice) return;
    const isFromUnfocusedScreen = notice.isFromUnfocusedScreen();
    notice.show();
    this.isAlert = true;
    // It may be all that is ever heard of what was sent there, so nothing else takes its place unread.
    if (isFromUnfocusedScreen) this.markAsQuestion();
  }

  /** Also keeps a dialog that still waits for its turn from appearing. */
  close(): void {
    if (this.isLocked) return;
    this.pending.forEach((attempt) => attempt.cancel());
    this.pending.clear();
    this.isQuestion = false;
    if (this.state.visible || this.state.canShow) this.set({ visible: false, canShow: false });
    this.showNext();
  }

  /** Closes what was there only until something came to its page. A question stays until it is answered. */
  dismiss(): void {
    if (!this.isQuestion) this.close();
  }

  /** Somebody follows a link to another page, and what they had open would cover it. What is said or asked stays. */
  closeForNavigation(): void {
    if (!this.isQuestion && !this.isAlert) this.close();
  }

  /** A session is over: what stands here, and what waits, was for whoever had it. */
  endSession(): void {
    this.queue.length = 0;
    const { positiveButton, negativeButton } = this.state.buttons ?? {};
    // Who holds a version that is too old still does.
    const hasWayOut = [positiveButton, negativeButton].some((one) => one && one.defaultClose !== false);
    if (this.isLocked && !hasWayOut) return;
    this.isLocked = false;
    this.close();
  }

  /** A dialog that has been closed still fades for a moment; its buttons do nothing any more. */
  press(button: DialogButton): unknown {
    if (!this.isOpen() || this.state.awaitedButton) return undefined;
    if (button.isAwaited) return this.closeWhenDone(button);
    this.isPressed = true;
    try {
      return button.onPress?.();
    } finally {
      this.isPressed = false;
      if (button.defaultClose !== false) {
        this.isLocked = false;
        this.close();
      } else this.showNext();
    }
  }

  private async closeWhenDone(button: DialogButton): Promise<void> {
    const { dialogNumber } = this;
    let isOver = true;
    this.set({ awaitedButton: button });
    try {
      isOver = (await button.onPress?.()) !== false;
    } finally {
      // Another dialog may have taken its place meanwhile.
      if (dialogNumber === this.dialogNumber) {
        this.set({ awaitedButton: undefined });
        if (isOver && this.isOpen()) {
          this.isLocked = false;
          this.close();
        }
      }
    }
  }

  /** Escape and the phone's back button: they close a dialog that has a button for just that, and never answer it. */
  handleBackPress = (): void => {
    if (this.state.awaitedButton) return;
    const { positiveButton, negativeButton, closesInContent } = this.state.buttons ?? {};
    const way = [negativeButton, positiveButton].find((one) => one && !one.onPress && one.defaultClose !== false);
    if (way || closesInContent) this.close();
    else if (negativeButton?.isHidden) negativeButton.onPress?.();
  };

  private isOpen(): boolean {
    return this.state.visible && this.state.canShow;
  }

  /** Shows a dialog as soon as the screen has come to rest, but never later than half a second from now. */
  private show(dialog: Partial<DialogState>, onShown?: (() => void) | null): void {
    if (this.isLocked) return;
    this.isQuestion = false;
    this.isAlert = false;
    this.dialogNumber++;
    this.set({ ...blank, ...dialog, visible: true, canShow: false });
    const complete = () => {
      attempt.cancel();
      this.pending.delete(attempt);
      this.set({ canShow: true });
      // Drawing is done in a microtask of its own, queued before this one.
      if (onShown) queueMicrotask(onShown);
    };
    const stopWaiting = afterAllTransitions(complete);
    const timer = setTimeout(complete, maxWaitMs);
    const attempt = {
      cancel() {
        stopWaiting();
        clearTimeout(timer);
      },
    };
    this.pending.add(attempt);
  }

  private set(change: Partial<DialogState>): void {
    this.state = { ...this.state, ...change };
    this.stateChanged.emit();
  }
}

const inputsThatStay = [
  'iconType',
  'cornerCount',
  'header',
  'title',
  'message',
  'buttons',
  'imageUrl',
  'valueInfoText',
  'valueInfos',
] as const;
