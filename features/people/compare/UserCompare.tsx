import { useSelector } from 'react-redux';
import { NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { Comparison } from './Comparison';
import { type CompareState, compareStore, teammatesNamed } from './compareStore';
import { Teammates } from './Teammates';

/** Compares the user with a colleague. */
export class UserCompare extends NativeLoader<ScreenProps<'UserCompare'>> {
  override readonly store = compareStore;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const { navigation, route } = this.props;
    const { sendRequest, set } = this.store;
    navigation.setOptions({ title: t('menu_compare') });
    void sendRequest(myOrganizationAction.loadCurrentUser, { Expand: 'GRP,TIT' });
    void sendRequest(myMechanicAction.loadCurrentLastUserBadges, { PageSize: 6 });
    void sendRequest(myMechanicAction.loadCurrentRemainingUserBalanceInfos);
    const { PartyUId } = route.params ?? {};
    if (PartyUId) set(myOrganizationAction.setActiveUserUId, PartyUId);
    else void sendRequest(myOrganizationAction.loadTeamMates, teammatesNamed());
  }

  override renderContent() {
    return <CompareContent />;
  }
}

function CompareContent() {
  const hasChosen = useSelector(({ currentInfo }: CompareState) => !!currentInfo.activeTeammateUserUId);
  return hasChosen ? <Comparison /> : <Teammates />;
}
