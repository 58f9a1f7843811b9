import type { ComponentType } from 'react';
import { type ActionRecord, clearingRecords, NativeLoader, type ScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import type { ManagerState } from '#/shell/manager/managerSlices';
import { type Chosen, ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';

type Props = ScreenProps<'Badges'>;

interface Badges {
  store: ScreenStore<ManagerState>;
  colleagueStore: ScreenStore;
  /** What fills the lists: they open empty, because they may still hold somebody else's badges. */
  lists: Parameters<typeof clearingRecords>[0];
  /** What a page needs beside the groups. */
  more?: readonly ActionRecord[];
  Content: ComponentType;
}

const name = 'currentInfo';

/** The badges of oneself, or of whom a manager has chosen. A route that names somebody leads to a colleague's. */
export function badgePages({ store, colleagueStore, lists, more = [], Content }: Badges): ComponentType<Props> {
  const groups = myMechanicAction.loadBadgeGroups.triggerWithName(name, { Expand: 'ChildrenInfo' });
  const open = ({ dispatch }: Pick<ScreenStore, 'dispatch'>) => {
    for (const record of [...clearingRecords(lists, name), groups, ...more]) dispatch(record);
  };

  class Own extends ManagerScreen<Props> {
    override readonly store = store;

    override componentDidMount() {
      super.componentDidMount();
      open(this.store);
    }

    override managerTitle(chosen: Chosen) {
      if (!chosen) return t('my_badges');
      return chosen === 'member' ? t('user_badges') : 'Rozetler';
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

    override componentDidMount() {
      super.componentDidMount();
      const { navigation, route } = this.props;
      navigation.setOptions({ title: t('user_badges') });
      this.store.dispatch(myOrganizationAction.setActiveUserUId.triggerWithName(name, route.params?.userUId ?? null));
      open(this.store);
    }

    override renderContent() {
      return <Content />;
    }
  }

  return (props) => (props.route.params?.userUId ? <OfColleague {...props} /> : <Own {...props} />);
}
