import { type Failure, setScreenHandleFactory, BaseScreenHandle } from '#/data/core';
import type { ApiError } from '#/data/records';
import { Dialog } from './dialog/dialogRef';
import { type AlertOptions, showAlertNow, refusalAlert, unknownOutcomeAlert } from './dialog/showAlert';
import { focusedRouteKey, navigate, navigateBack, type RouteName, type RouteParams } from './navigation';

interface ErrorOptions extends Partial<Omit<AlertOptions, 'text'>> {
  /** Returns what to say instead of the server's own error message. */
  message?: (refusal: ApiError) => string | null | undefined;
}

/**
 * Belongs to one opened screen. It navigates and closes dialogs only while that screen is focused. Alerts also appear
 * after the user has left it, as soon as no dialog is open and no quiz is running.
 */
class AppScreenHandle extends BaseScreenHandle {
  constructor(private readonly key = focusedRouteKey()) {
    super();
  }

  override isFocused(): boolean {
    return super.isFocused() && focusedRouteKey() === this.key;
  }

  /** Also closes an open dialog, which would cover the next screen. Alerts and questions stay open. */
  navigate<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isFocused()) return;
    Dialog.current?.closeForNavigation();
    navigate(name, params);
  }

  /** Closes `count` screens, beginning with this one. */
  pop(count = 1): void {
    if (this.isFocused()) navigateBack(count);
  }

  /** Don't call `pop` and `navigate` instead: after `pop`, this screen isn't focused, and `navigate` does nothing. */
  replace<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isFocused()) return;
    Dialog.current?.closeForNavigation();
    navigateBack();
    navigate(name, params);
  }

  /** Closes the open dialog, even if something else has opened it. */
  closeDialog(): void {
    if (this.isFocused()) Dialog.current?.close();
  }

  /** Use it for dialogs that no press opens. They wait until an open question has been answered. */
  queueDialog(show: () => void): void {
    if (!this.hasSessionEnded()) Dialog.current?.enqueue(show, () => !this.isFocused());
  }

  showAlert(options: AlertOptions): void {
    this.queueDialog(() => showAlertNow(options));
  }

  /**
   * Says why the server has refused a request. If the response was lost, it doesn't suggest trying again: the server
   * may have applied the mutation.
   */
  showError({ refusal, isCancelled }: Omit<Failure, 'isSuccess'>, { message, ...options }: ErrorOptions = {}): void {
    if (isCancelled) return;
    const text = refusal && message?.(refusal);
    this.showAlert({
      ...(refusal ? refusalAlert(refusal) : unknownOutcomeAlert),
      ...options,
      ...(text && { text: { literal: text } }),
    });
  }
}

setScreenHandleFactory((key) => new AppScreenHandle(key));

declare module '#/data/core/screenHandle' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- only an interface can be merged with the one in there
  interface ScreenActions extends Omit<AppScreenHandle, keyof BaseScreenHandle> {}
}
