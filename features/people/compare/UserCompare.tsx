import { useSelector } from 'react-redux';
import { NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicConst } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationConst } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { Comparison } from './Comparison';
import { type CompareState, compareStore } from './compareStore';
import { loadTeammates, Teammates } from './Teammates';

const name = 'currentInfo';

class Compare extends NativeLoader<ScreenProps<'UserCompare'>> {
  override readonly store = compareStore;

  override componentDidMount() {
    super.componentDidMount();
    const { navigation, route } = this.props;
    const { dispatch } = this.store;
    navigation.setOptions({ title: t('menu_compare') });
    dispatch(myOrganizationAction.loadCurrentUser.triggerWithName(name, { Expand: 'GRP' }));
    dispatch(loadTeammates());
    dispatch(myMechanicAction.loadCurrentLastUserBadges.triggerWithName(name, { PageSize: 6 }));
    dispatch(myMechanicAction.loadCurrentRemainingUserBalanceInfos.triggerWithName(name));
    const { PartyUId } = route.params ?? {};
    if (PartyUId) dispatch(myOrganizationAction.setActiveUserUId.triggerWithName(name, PartyUId));
  }

  override componentWillUnmount() {
    this.store.reset();
    super.componentWillUnmount();
  }

  override renderContent() {
    return <CompareContent />;
  }
}

/** Oneself beside a colleague. A link to another one begins anew. */
export function UserCompare(props: ScreenProps<'UserCompare'>) {
  return <Compare key={props.route.params?.PartyUId} {...props} />;
}

const MyLoader = createLoader<CompareState>(name, [
  myOrganizationConst.LoadCurrentUser,
  myMechanicConst.LoadCurrentRemainingUserBalanceInfos,
]);
const TeammateLoader = createLoader<CompareState>('compareInfo', [
  myOrganizationConst.LoadTeammateUser,
  myMechanicConst.LoadTeammateRemainingUserBalanceInfos,
]);

function CompareContent() {
  const hasChosen = useSelector(({ currentInfo }: CompareState) => !!currentInfo.activeTeammateUserUId);
  if (!hasChosen) return <Teammates />;
  return (
    <>
      <Comparison />
      <MyLoader />
      <TeammateLoader />
    </>
  );
}
