import type { ScreenStore } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { isManager, type ManagerChoice, managerChoice, oneself } from './managerChoice';
import { type Chosen, chosenIn, type ManagerState, reload, setShown } from './shown';

interface Navigated {
  navigation: {
    isFocused(): boolean;
    addListener(event: 'blur', listener: () => void): () => void;
    setOptions(options: { title: string }): void;
  };
}

/**
 * Base of screens on which a manager can look at one of their teams, or at one member of it, instead of at themselves.
 * The screen follows the manager's choice while it is in front, and catches up when it comes there. What it loads about
 * whoever is shown stands in its steps with `onShown`.
 *
 * Whatever stands on such a page belongs to the name beside the round button. A piece that can't show a team, or nobody
 * but oneself, says so: `ofPersons(Piece)`, `ofOneself(Piece)`.
 */
export abstract class ManagerScreen<P extends Navigated> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;

  private given?: { choice: ManagerChoice; title: string };

  /** The screen's title for a choice; screens without this one keep the title of their route. */
  managerTitle?(chosen: Chosen): string;

  override componentDidMount(): void {
    super.componentDidMount();
    const { navigation } = this.props;
    const follow = () => navigation.isFocused() && this.follow();
    this.cleanups.push(
      managerChoice.listen(follow),
      // Team mode can be turned on before the roles are there.
      isManager.listen(() => managerChoice.get().isManagerMode && follow()),
      navigation.addListener('blur', () => (this.given = undefined)),
    );
  }

  protected override handleFocus(): void {
    super.handleFocus();
    this.follow();
  }

  private follow(): void {
    const choice = isManager.get() ? managerChoice.get() : oneself;
    const { store } = this;
    if (choice === store.getState().currentInfo.shown) store.dispatch(reload());
    else store.in('currentInfo').set(setShown, choice);
    this.giveTitle(choice, this.managerTitle?.(chosenIn(store.getState().currentInfo)));
  }

  /** The title with somebody's name, which the button gives, stays until another page comes to the front. */
  private giveTitle(choice: ManagerChoice, title: string | undefined): void {
    if (title === undefined || (title === this.given?.title && choice === this.given.choice)) return;
    this.given = { choice, title };
    this.props.navigation.setOptions({ title });
  }
}
