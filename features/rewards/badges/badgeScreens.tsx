import type { ComponentType } from 'react';
import { NativeLoader, type ScreenStore } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { viewingSelf } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { type ViewedKind, type ManagerState, setViewedParty } from '#/shell/manager/viewedParty';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';

type Props = ScreenProps<'Badges'>;

interface Badges {
  store: ScreenStore<ManagerState>;
  colleagueStore?: ScreenStore<ManagerState>;
  hasPeriods?: boolean;
  Content: ComponentType;
}

/** Returns a screen with the badges of the user, the member that a manager views, or the colleague in `userUId`. */
export function badgeScreens({ store, colleagueStore = store, hasPeriods, Content }: Badges): ComponentType<Props> {
  const open = ({ sendRequest }: ScreenStore<ManagerState>) => {
    void sendRequest(myMechanicAction.loadBadgeGroups, { Expand: 'ChildrenInfo' });
    if (hasPeriods) void sendRequest(myCommonAction.loadBadgePeriodDefinitions);
  };

  class Own extends ManagerScreen<Props> {
    override readonly store = store;
    protected override readonly startsEmpty = true;

    override onOpen() {
      open(this.store);
    }

    override managerTitle(chosen: ViewedKind) {
      if (!chosen) return t('my_badges');
      return t(chosen === 'member' ? 'user_badges' : 'badges');
    }

    override renderContent() {
      return (
        <>
          <Content />
          <ManagerButton title="Rozetleri" defaultTitle={t('my_badges')} />
        </>
      );
    }
  }

  class OfColleague extends NativeLoader<Props> {
    override readonly store = colleagueStore;
    protected override readonly startsEmpty = true;

    override onOpen() {
      const { navigation, route } = this.props;
      navigation.setOptions({ title: t('user_badges') });
      this.store.set(setViewedParty, { ...viewingSelf, member: { PartyUId: route.params?.userUId ?? '' } });
      open(this.store);
    }

    override renderContent() {
      return <Content />;
    }
  }

  return (props) => (props.route.params?.userUId ? <OfColleague {...props} /> : <Own {...props} />);
}
