import { type Failure, setScreenHandleFactory, BaseScreenHandle } from '#/data/core';
import type { ApiError } from '#/data/records';
import { Dialog } from './dialog/dialogRef';
import { type AlertOptions, showAlertNow, refusalAlert, unknownOutcomeAlert } from './dialog/showAlert';
import { focusedRouteKey, navigate, navigateBack, type RouteName, type RouteParams } from './navigation';

interface ErrorOptions extends Partial<Omit<AlertOptions, 'text'>> {
  /** In other words than the server's own. */
  message?: (refusal: ApiError) => string | null | undefined;
}

/**
 * One opening of a page. It leads on, back, and closes what is open only while people see it: whoever has gone on to
 * another page is left in peace there. What it says they hear all the same, once nothing is open and nobody plays.
 */
class AppScreenHandle extends BaseScreenHandle {
  constructor(private readonly key = focusedRouteKey()) {
    super();
  }

  override isFocused(): boolean {
    return super.isFocused() && focusedRouteKey() === this.key;
  }

  /** Somebody goes on from here, and what they have open would lie over the next page. */
  navigate<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isFocused()) return;
    Dialog.current?.closeForNavigation();
    navigate(name, params);
  }

  /** Closes so many pages, beginning with this one. */
  pop(count = 1): void {
    if (this.isFocused()) navigateBack(count);
  }

  /** Another page takes its place. After `back` it would no longer be the one that may lead on. */
  replace<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isFocused()) return;
    Dialog.current?.closeForNavigation();
    navigateBack();
    navigate(name, params);
  }

  /** Closes whatever is open, also something newer than what the page has opened itself. */
  closeDialog(): void {
    if (this.isFocused()) Dialog.current?.close();
  }

  /** For whatever opens a dialog by itself. It takes the place of no question. */
  queueDialog(show: () => void): void {
    if (!this.hasSessionEnded()) Dialog.current?.enqueue(show, () => !this.isFocused());
  }

  showAlert(notice: AlertOptions): void {
    this.queueDialog(() => showAlertNow(notice));
  }

  /** Why something has been refused, or that it may have got through: who is asked to try again would send it twice. */
  showError({ refusal, isCancelled }: Omit<Failure, 'isSuccess'>, { message, ...options }: ErrorOptions = {}): void {
    if (isCancelled) return;
    const words = refusal && message?.(refusal);
    this.showAlert({
      ...(refusal ? refusalAlert(refusal) : unknownOutcomeAlert),
      ...options,
      ...(words && { text: { own: words } }),
    });
  }
}

setScreenHandleFactory((key) => new AppScreenHandle(key));

declare module '#/data/core/screenHandle' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- an interface can be added to, a type can't
  interface ScreenActions extends Omit<AppScreenHandle, keyof BaseScreenHandle> {}
}
