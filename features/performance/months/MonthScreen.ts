import { managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { beginAnew } from './monthStore';

/** Base of the pages about somebody's months. */
export abstract class MonthScreen extends ManagerScreen<ScreenProps<'GradingPerformance' | 'MonthlyPerformance'>> {
  /** Whoever comes from elsewhere begins with the newest month. */
  override onEnter() {
    this.store.set(beginAnew, !!this.store.getState().currentInfo.viewedParty.member);
  }

  /** Whom a manager has looked at here, other pages don't go on with. */
  override componentWillUnmount() {
    super.componentWillUnmount();
    managerChoice.set({ team: null });
  }
}
