import type { ScreenStore } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { isManager, type ManagerChoice, managerChoice, viewingSelf } from './managerChoice';
import { type ViewedKind, viewedKindOf, type ManagerState, reload, setViewedParty } from './viewedParty';

interface NavigationProps {
  navigation: {
    isFocused(): boolean;
    addListener(event: 'blur', listener: () => void): () => void;
    setOptions(options: { title: string }): void;
  };
}

/**
 * Base of screens on which managers can view a team or one of its members instead of themselves. Load the data in epics
 * made with `onViewedParty`: they run when the screen gets the focus and when the manager chooses somebody else. Wrap
 * components that can't show a member or a team in `selfOnly`, `personOnly` or `personScreen`.
 */
export abstract class ManagerScreen<P extends NavigationProps> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;

  private lastTitle?: { choice: ManagerChoice; title: string };

  /** Returns the title for a choice. Without this method, the screen keeps the title of its route. */
  managerTitle?(chosen: ViewedKind): string;

  override componentDidMount(): void {
    super.componentDidMount();
    const { navigation } = this.props;
    const handleChange = () => navigation.isFocused() && this.showManagerChoice();
    this.cleanups.push(
      managerChoice.listen(handleChange),
      // Team mode can be turned on before the roles have loaded.
      isManager.listen(() => managerChoice.get().isManagerMode && handleChange()),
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

  /**
   * Sets the title only when it changes, because `ManagerButton` may have added a name to it. That name stays until the
   * screen loses the focus.
   */
  private setTitle(choice: ManagerChoice, title: string | undefined): void {
    if (title === undefined || (title === this.lastTitle?.title && choice === this.lastTitle.choice)) return;
    this.lastTitle = { choice, title };
    this.props.navigation.setOptions({ title });
  }
}
