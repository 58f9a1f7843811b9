import type { ScreenStore } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { isManager, type ManagerChoice, managerChoice, viewingSelf } from './managerChoice';
import { type ViewedKind, viewedKindOf, type ManagerState, reload, setViewedParty } from './viewedParty';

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
 * but oneself, says so: `ofPersons(Piece)`, `selfOnly(Piece)`.
 */
export abstract class ManagerScreen<P extends Navigated> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;

  private lastTitle?: { choice: ManagerChoice; title: string };

  /** The screen's title for a choice; screens without this one keep the title of their route. */
  managerTitle?(chosen: ViewedKind): string;

  override componentDidMount(): void {
    super.componentDidMount();
    const { navigation } = this.props;
    const follow = () => navigation.isFocused() && this.showManagerChoice();
    this.cleanups.push(
      managerChoice.listen(follow),
      // Team mode can be turned on before the roles are there.
      isManager.listen(() => managerChoice.get().isManagerMode && follow()),
      navigation.addListener('blur', () => (this.lastTitle = undefined)),
    );
  }

  protected override handleFocus(): void {
    super.handleFocus();
    this.showManagerChoice();
  }

  private showManagerChoice(): void {
    const choice = isManager.get() ? managerChoice.get() : viewingSelf;
    const { store } = this;
    if (choice === store.getState().currentInfo.viewedParty) store.dispatch(reload());
    else store.in('currentInfo').set(setViewedParty, choice);
    this.setTitle(choice, this.managerTitle?.(viewedKindOf(store.getState().currentInfo)));
  }

  /** The title with somebody's name, which the button gives, stays until another page comes to the front. */
  private setTitle(choice: ManagerChoice, title: string | undefined): void {
    if (title === undefined || (title === this.lastTitle?.title && choice === this.lastTitle.choice)) return;
    this.lastTitle = { choice, title };
    this.props.navigation.setOptions({ title });
  }
}
