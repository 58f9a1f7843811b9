import { type Failure, makePagesWith, OpenPage } from '#/data/core';
import type { ApiError } from '#/data/records';
import { Dialog } from './dialog/dialogRef';
import { type Notice, raise, refusalNotice, unknownNotice } from './dialog/tell';
import { keyInFront, navigate, navigateBack, type RouteName, type RouteParams } from './navigation';

interface FailureNotice extends Partial<Omit<Notice, 'text'>> {
  /** In other words than the server's own. */
  why?: (refusal: ApiError) => string | null | undefined;
}

/**
 * One opening of a page. It leads on, back, and closes what is open only while people see it: whoever has gone on to
 * another page is left in peace there. What it says they hear all the same, once nothing is open and nobody plays.
 */
class ShownPage extends OpenPage {
  constructor(private readonly key = keyInFront()) {
    super();
  }

  override isInFront(): boolean {
    return super.isInFront() && keyInFront() === this.key;
  }

  /** Somebody goes on from here, and what they have open would lie over the next page. */
  navigate<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isInFront()) return;
    Dialog.current?.giveWay();
    navigate(name, params);
  }

  /** Closes so many pages, beginning with this one. */
  back(count = 1): void {
    if (this.isInFront()) navigateBack(count);
  }

  /** Another page takes its place. After `back` it would no longer be the one that may lead on. */
  giveWayTo<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
    if (!this.isInFront()) return;
    Dialog.current?.giveWay();
    navigateBack();
    navigate(name, params);
  }

  /** Closes whatever is open, also something newer than what the page has opened itself. */
  closeDialog(): void {
    if (this.isInFront()) Dialog.current?.close();
  }

  /** For whatever opens a dialog by itself. It takes the place of no question. */
  inTurn(say: () => void): void {
    if (!this.isOver()) Dialog.current?.notify(say, () => !this.isInFront());
  }

  tell(notice: Notice): void {
    this.inTurn(() => raise(notice));
  }

  /** Why something has been refused, or that it may have got through: who is asked to try again would send it twice. */
  tellFailure({ refusal, isCancelled }: Omit<Failure, 'isDone'>, { why, ...look }: FailureNotice = {}): void {
    if (isCancelled) return;
    const words = refusal && why?.(refusal);
    this.tell({
      ...(refusal ? refusalNotice(refusal) : unknownNotice),
      ...look,
      ...(words && { text: { own: words } }),
    });
  }
}

makePagesWith((key) => new ShownPage(key));

declare module '#/data/core/openPage' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- an interface can be added to, a type can't
  interface PageActions extends Omit<ShownPage, keyof OpenPage> {}
}
