import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { afterAllTransitions } from '#/platform/transitions';
import { createEmitter } from '#/platform/createEmitter';
import type { ScoreRecord } from '../values/ScoreList';

export interface DialogButton {
  text: string;
  onPress?: () => unknown;
  /** False keeps the dialog open after the press. */
  defaultClose?: boolean;
  /**
   * Keeps the dialog open until the promise that `onPress` returns has settled, and also after that if it resolves with
   * false. The other button is disabled meanwhile.
   */
  isAwaited?: boolean;
  isDisabled?: boolean;
  /** Not rendered: only the back button and Escape press it. */
  isHidden?: boolean;
  /** Added to the button's `eventName`. Despite its name, screen readers don't say it. */
  accessibilityLabel?: string;
  /** Logged with the `eventName`. */
  eventParams?: object;
}

export interface DialogButtons {
  positiveButton?: DialogButton | null;
  negativeButton?: DialogButton | null;
  /** The content has its own close button, so the back button and Escape close the dialog, too. */
  closesInContent?: boolean;
}

export type DialogType = 'Popup' | 'BottomSheet';
/** Below the card, or inside it. */
export type DialogButtonType = 'Separated' | 'InContent';
/** One of the four kinds, the name of a solid icon, or a component. */
export type DialogIconType = 'error' | 'info' | 'success' | 'warning' | (string & {}) | ReactElement;

/** Props of `DialogBase`. The app passes none: it calls the methods of `DialogHost` instead. */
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
  /** True while a dialog is open or about to open. */
  visible: boolean;
  /** False until running transitions have ended. */
  canShow: boolean;
  hasBackdrop?: boolean;
  content?: ReactNode;
  /** The button whose `onPress` promise is still pending. */
  awaitedButton?: DialogButton;
  /** For screen readers, if the dialog shows no title. */
  spokenTitle?: string;
  iconBackgroundStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Each dialog starts from these values, so that nothing of the previous one remains. */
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

/** Holds the state of the app's only dialog, which `DialogBase` renders. A new dialog replaces the open one. */
export class DialogHost {
  private state: DialogState;
  private readonly stateChanged = createEmitter();
  readonly watch = this.stateChanged.listen;
  private readonly pending = new Set<() => void>();
  private modal: unknown = null;
  private isLocked = false;
  /** Set by `keepUntilClosed`. */
  private isKept = false;
  private isAlert = false;
  private isPressed = false;
  /** Increases with each dialog, to notice that another one has replaced it. */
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

  /** Lets a dialog appear that the first props have opened. */
  mount(): () => void {
    return afterAllTransitions(() => this.set({ canShow: true }));
  }

  /** Applies changed props. Those in `inputsThatStay` keep their old value when they are emptied. */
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

  /** True as soon as a dialog is requested, even if it hasn't appeared yet. */
  isVisible(): boolean {
    return this.state.visible;
  }

  getDialogType(): DialogType {
    return this.state.type;
  }

  /** Also puts the buttons where this type has them. */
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

  // No screen sets these styles yet, but other programs may. They are kept for later dialogs, and apply to those with
  // `useStyle`.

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

  /** Changes the dialog that has just been shown. */
  setSpokenTitle(spokenTitle: string | undefined): void {
    this.set({ spokenTitle });
  }

  /**
   * Shows only `content`, with its own close button: `buttons` are rendered only for the button type 'Separated'. The
   * title is for screen readers.
   */
  createFullContent(content: ReactNode, buttons?: DialogButtons | null, title?: string): void {
    this.show({ onlyContent: true, title, content, buttons, iconType: 'info' });
  }

  /** Changes the dialog that has just been shown. */
  setButtons(buttons: DialogButtons): void {
    this.set({ buttons });
  }

  /** Like `keepUntilClosed`, but only the dialog's own buttons close it, and no other dialog replaces it. */
  lock(): void {
    this.isLocked = true;
  }

  /**
   * Keeps the dialog that has just been shown until `close()`: alerts wait, and `dismiss` and `closeForNavigation` do
   * nothing.
   */
  keepUntilClosed(): void {
    this.isKept = true;
  }

  /** While the user plays against time, alerts of other screens wait. */
  setBusy(isBusy: boolean): void {
    this.isBusy = isBusy;
    this.showNext();
  }

  /**
   * Shows an alert, in place of any open dialog except one that `keepUntilClosed` keeps. If it belongs to a screen that
   * isn't focused, it waits until no dialog is open at all.
   */
  enqueue(show: () => void, isFromUnfocusedScreen = () => false): void {
    this.queue.push({ show, isFromUnfocusedScreen });
    this.showNext();
  }

  private showNext(): void {
    const { visible } = this.state;
    if (this.isPressed || (visible && (this.isKept || this.isLocked))) return;
    const allowsAnyScreen = !visible && !this.isBusy;
    const next = this.queue.findIndex(({ isFromUnfocusedScreen }) => allowsAnyScreen || !isFromUnfocusedScreen());
    const [alert] = next < 0 ? [] : this.queue.splice(next, 1);
    if (!alert) return;
    const isFromUnfocusedScreen = alert.isFromUnfocusedScreen();
    alert.show();
    this.isAlert = true;
    // This may be all that the user learns about a request of that screen, so no other alert may replace it.
    if (isFromUnfocusedScreen) this.keepUntilClosed();
  }

  /** Also cancels a dialog that hasn't appeared yet. */
  close(): void {
    if (this.isLocked) return;
    this.pending.forEach((cancel) => cancel());
    this.pending.clear();
    this.isKept = false;
    if (this.state.visible || this.state.canShow) this.set({ visible: false, canShow: false });
    this.showNext();
  }

  /** Closes a dialog that is out of date, such as "The battle begins...", unless `keepUntilClosed` keeps it. */
  dismiss(): void {
    if (!this.isKept) this.close();
  }

  /** Closes a card or sheet that would cover the next screen. Alerts stay, and so does what `keepUntilClosed` keeps. */
  closeForNavigation(): void {
    if (!this.isKept && !this.isAlert) this.close();
  }

  /** Closes the open dialog and drops the alerts in the queue: they were meant for the user who has signed out. */
  endSession(): void {
    this.queue.length = 0;
    const { positiveButton, negativeButton } = this.state.buttons ?? {};
    // No button closes the update dialog. The app's version is still too old, so it stays.
    const hasCloseButton = [positiveButton, negativeButton].some((one) => one && one.defaultClose !== false);
    if (this.isLocked && !hasCloseButton) return;
    this.isLocked = false;
    this.close();
  }

  /** Does nothing once the dialog is closed, even while it still fades out. */
  press(button: DialogButton): unknown {
    if (!this.isShown() || this.state.awaitedButton) return undefined;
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
      // Another dialog may have replaced this one.
      if (dialogNumber === this.dialogNumber) {
        this.set({ awaitedButton: undefined });
        if (isOver && this.isShown()) {
          this.isLocked = false;
          this.close();
        }
      }
    }
  }

  /**
   * For Escape and the back button. They close the dialog if it has a button that does nothing else. Otherwise they
   * press its hidden button, if there is one.
   */
  handleBackPress = (): void => {
    if (this.state.awaitedButton) return;
    const { positiveButton, negativeButton, closesInContent } = this.state.buttons ?? {};
    const closeButton = [negativeButton, positiveButton].find(
      (one) => one && !one.onPress && one.defaultClose !== false,
    );
    if (closeButton || closesInContent) this.close();
    else if (negativeButton?.isHidden) negativeButton.onPress?.();
  };

  private isShown(): boolean {
    return this.state.visible && this.state.canShow;
  }

  /** Shows a dialog when running transitions have ended. */
  private show(dialog: Partial<DialogState>, onShown?: (() => void) | null): void {
    if (this.isLocked) return;
    this.isKept = false;
    this.isAlert = false;
    this.dialogNumber++;
    this.set({ ...blank, ...dialog, visible: true, canShow: false });
    const cancel = afterAllTransitions(() => {
      this.pending.delete(cancel);
      this.set({ canShow: true });
      // React renders in a microtask that is already in the queue.
      if (onShown) queueMicrotask(onShown);
    });
    this.pending.add(cancel);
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
