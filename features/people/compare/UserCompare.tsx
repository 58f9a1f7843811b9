import { useSelector } from 'react-redux';
import { hasActionStatuses, NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { Loader } from '#/ui-kit/widgets/Loader';
import { Comparison } from './Comparison';
import { type CompareState, compareStore, loadTeammates } from './compareStore';
import { Teammates } from './Teammates';

/** Oneself beside a colleague. */
export class UserCompare extends NativeLoader<ScreenProps<'UserCompare'>> {
  override readonly store = compareStore;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const { navigation, route } = this.props;
    const { ask, dispatch, set } = this.store;
    navigation.setOptions({ title: t('menu_compare') });
    void ask(myOrganizationAction.loadCurrentUser, { Expand: 'GRP,TIT' });
    void ask(myMechanicAction.loadCurrentLastUserBadges, { PageSize: 6 });
    void ask(myMechanicAction.loadCurrentRemainingUserBalanceInfos);
    const { PartyUId } = route.params ?? {};
    if (PartyUId) set(myOrganizationAction.setActiveUserUId, PartyUId);
    else dispatch(loadTeammates());
  }

  override renderContent() {
    return <CompareContent />;
  }
}

const mine = [myOrganizationAction.loadCurrentUser, myMechanicAction.loadCurrentRemainingUserBalanceInfos];
const theirs = [myOrganizationAction.loadTeammateUser, myMechanicAction.loadTeammateRemainingUserBalanceInfos];

/** One for both: two would lie over each other and hide the page. */
function PairLoader() {
  const isLoading = useSelector(
    ({ currentInfo, compareInfo }: CompareState) =>
      hasActionStatuses(currentInfo.actionStatuses, mine) || hasActionStatuses(compareInfo.actionStatuses, theirs),
  );
  return <Loader isLoading={isLoading} />;
}

function CompareContent() {
  const hasChosen = useSelector(({ currentInfo }: CompareState) => !!currentInfo.activeTeammateUserUId);
  if (!hasChosen) return <Teammates />;
  return (
    <>
      <Comparison />
      <PairLoader />
    </>
  );
}
