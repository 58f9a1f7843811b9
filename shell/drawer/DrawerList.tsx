/*
 * Renders the rows of the drawer's menu. The entries come from the drawer's store, `allowedItems`
 * filters them, and each remaining one becomes a `MenuRow`. The rows for administrators and
 * managers are inserted after the second entry, and each group decides for itself whether to
 * render. Entries share one press handler, which either opens a route and closes the drawer or
 * runs the entry's own action.
 */
import { CommonActions, DrawerActions } from '@react-navigation/native';
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { Fragment, memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Icon } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { Drawing } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useManagerChoice } from '../manager/managerChoice';
import { DrawerIcon } from './DrawerIcon';
import { DrawerRow } from './DrawerRow';
import type { DrawerState } from './drawerStore';
import { setManagerMode } from './drawerStore';
import type { DrawerMenuItem } from './menuItems';
import { allowedItems, canImpersonate, leadsTeam } from './menuAccess';
import { hasUnreadFeedback } from './unreadFeedback';

/** Lets administrators impersonate another user. */
function AdminRow() {
  // Keep the hooks above the early return: React needs the same hooks in each render, even if the
  // answer of `canImpersonate` changes.
  const { Colors } = useTheme();
  const { hasOwnDrawerLook } = useTenant();
  if (!canImpersonate()) return null;
  const icon = hasOwnDrawerLook ? (
    <Icon outline="account-convert" size={24} color="SecondaryColor" />
  ) : (
    <Drawing name="accessUser" fillSecondary={Colors.PrimaryDarkColor} />
  );
  return <DrawerRow title={t('access_user')} icon={icon} onPress={() => navigate('AccessUser', {})} />;
}

/** Lets managers view their team's data instead of their own. */
function ManagerRows() {
  const { Colors } = useTheme();
  const { givesAdvice } = useTenant();
  const { isManagerMode } = useManagerChoice();
  if (!leadsTeam()) return null;
  return (
    <>
      <DrawerRow
        title="Ekip Modu"
        icon={<Icon outline="account-group" size={24} color="SecondaryColor" />}
        onPress={() => setManagerMode(!isManagerMode)}
        isOn={isManagerMode}
      />
      {givesAdvice && (
        <DrawerRow
          title="Tavsiye Ver"
          icon={<Drawing name="advice" fillSecondary={Colors.PrimaryDarkColor} />}
          onPress={() => navigate('GiveAdvice', {})}
        />
      )}
    </>
  );
}

interface MenuRowProps {
  item: DrawerMenuItem;
  isFeedbackUnread: boolean;
  /**
   * Receives the item, so that one stable function can serve all rows.
   */
  onPress: (item: DrawerMenuItem) => void;
}

/**
 * Memoized, so a row renders again only if its item, the unread flag or the handler changes. An
 * inline handler in the list would defeat this.
 */
const MenuRow = memo(function MenuRow({ item, isFeedbackUnread, onPress }: MenuRowProps) {
  // The entry with `Id` 0 is the highlighted one. For the event name, an explicit label wins, then
  // the route, then the `Id`: an entry with `Id` 5 and neither of the others gives
  // `drawer_navigation_5`.
  const isHighlighted = item.Id === 0;
  return (
    <DrawerRow
      eventName={item.accessibilityLabel ?? `drawer_navigation_${item.RouteName ?? item.Id}`}
      title={item.Title}
      icon={<DrawerIcon name={item.Icon} isHighlighted={isHighlighted} isUnread={isFeedbackUnread} />}
      isHighlighted={isHighlighted}
      onPress={() => onPress(item)}
    />
  );
});

const readSlice = (state: DrawerState) => state.currentInfo;

export function DrawerList({ navigation }: Pick<DrawerContentComponentProps, 'navigation'>) {
  // Roles are stored elsewhere. Subscribe to the whole slice, so that the list renders again when they arrive.
  const { menuItems, params } = useSelector(readSlice);

  // Read during rendering without a subscription here, so the dot changes only when the list
  // renders again.
  const isFeedbackUnread = hasUnreadFeedback();

  const press = useCallback(
    ({ RouteName, Action }: DrawerMenuItem) => {
      // An entry without a route just runs its action, if it has one. This handler leaves the
      // drawer open then.
      if (!RouteName) {
        Action?.();
        return;
      }
      navigation.dispatch(CommonActions.navigate(RouteName));
      navigation.dispatch(DrawerActions.closeDrawer());
    },
    [navigation],
  );

  // `index` counts the allowed entries, not all of `menuItems`. With five allowed, the extra rows
  // stand between the second and the third. They need a third entry to appear at all.
  return (
    <View style={styles.list}>
      {allowedItems(menuItems, params).map((item, index) => (
        <Fragment key={item.Id}>
          {index === 2 && <AdminRow />}
          {index === 2 && <ManagerRows />}
          <MenuRow item={item} isFeedbackUnread={isFeedbackUnread} onPress={press} />
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
});
