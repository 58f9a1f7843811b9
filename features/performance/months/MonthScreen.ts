import { managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { resetMonths } from './monthStore';

/** Base of the screens that show a user's months. */
export abstract class MonthScreen extends ManagerScreen<ScreenProps<'GradingPerformance' | 'MonthlyPerformance'>> {
  /** Starts again with the newest month, unless the user only closes a screen above this one. */
  override onEnter() {
    this.store.set(resetMonths, !!this.store.getState().currentInfo.viewedParty.member);
  }

  /** Other screens don't keep the party that a manager has viewed here. */
  override componentWillUnmount() {
    super.componentWillUnmount();
    managerChoice.clear();
  }
}
