/*
 * Draws the entries of the side drawer from the store's menu items, leaving out those that the
 * tenant's parameters don't allow. Rows for administrators and managers are slipped in between, if
 * the person's role calls for them. A press either goes to the item's route and closes the drawer,
 * or runs the item's own action. Roles, account flags and the unread mark are read during
 * rendering from outside the store, so they are only as fresh as the last render.
 */
import { CommonActions, DrawerActions } from '@react-navigation/native';
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import { Fragment } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { useSelector } from 'react-redux';
import { settings } from '../../config/settings';
import { hasRoleClaim, tokenClaims } from '../../data';
import { syncStore } from '../../platform/syncStore';
import { Icon, type OutlineIconName, Text, Touchable } from '../../ui-kit/base';
import { navigate } from '../../ui-kit/navigation';
import type { DrawingName } from '../../ui-kit/pictures';
import { Drawing } from '../../ui-kit/pictures';
import { t } from '../../ui-kit/texts';
import { useTheme } from '../../ui-kit/theme';
import { systemConst } from '../systemConst';
import type { DrawerState } from './drawerStore';
import { setManagerMode, tellServerSignOut } from './drawerStore';
import type { DrawerMenuItem } from './menuItems';

const drawings: Record<string, DrawingName> = {
  home: 'home',
  database: 'transactions',
  'account-switch-outline': 'compare',
  quiz: 'quiz',
  'cart-outline': 'market',
  'flag-outline': 'achievements',
  information: 'tips',
  rss: 'newsFeed',
  'message-alert-outline': 'feedback',
  'help-circle': 'help',
  cog: 'settings',
  'exit-to-app': 'signOut',
  advice: 'advice',
};

/** One tenant has drawings of its own for some entries. */
const velmoraDrawings: Record<string, DrawingName> = {
  'cart-outline': 'storefront',
  'flag-outline': 'cup',
  information: 'info',
  rss: 'newsFeed',
  'message-alert-outline': 'chat',
  'help-circle': 'help',
  cog: 'settings',
  'exit-to-app': 'signOut',
};

/** Only what the tenant allows, if it has said so; home and signing out are never taken away. */
export function allowedItems(
  items: readonly DrawerMenuItem[],
  params: readonly { Value?: unknown }[] | null | undefined,
): readonly DrawerMenuItem[] {
  // A missing or empty list means no restriction, not that everything is forbidden. With params [{
  // Value: 'Market' }], an item whose RouteName is 'Market' stays and one with 'Quiz' goes. The
  // comparison is strict, so a difference in case removes the item too.
  if (!params?.length) return items;
  return items.filter(
    ({ Id, RouteName }) => Id === 0 || !RouteName || params.some(({ Value }) => Value === RouteName),
  );
}

interface RowProps {
  /** Without one, the title is the row's name. */
  label?: string;
  title: string;
  icon: ReactNode;
  onPress: () => void;
  isHighlighted?: boolean;
  /** Makes the row a switch. */
  isOn?: boolean;
}

/**
 * isOn has three states: undefined makes a plain button, while false and true make a switch. That
 * is why the checks compare with undefined; a test for truth would turn a switch that is off into
 * a button. The inner Switch has no handler and only mirrors the value, so the caller must change
 * isOn in onPress.
 */
function Row({ label, title, icon, onPress, isHighlighted = false, isOn }: RowProps) {
  const { AppTheme, Colors, Space } = useTheme();
  const isVelmora = AppTheme.includes('Velmora');
  // False for a row that isn't highlighted, and then no background is added to its style at all.
  const background = isHighlighted && (isVelmora ? 'transparent' : Colors.PrimaryDarkColor);
  // A highlighted Velmora row has no filled background, so its colour, bold title and side mark
  // set it apart. In other themes the row is filled with PrimaryDarkColor, and the text needs
  // DefaultBackground to stand out from it.
  const color = isVelmora
    ? isHighlighted
      ? Colors.PrimaryColor
      : Colors.PrimaryDarkColor
    : isHighlighted
      ? Colors.DefaultBackground
      : '#1E2024';
  return (
    <Touchable
      label={label}
      role={isOn === undefined ? 'button' : 'switch'}
      aria-checked={isOn}
      activeOpacity={0.8}
      onPress={onPress}
      style={[
        styles.row,
        { paddingVertical: Space.MidSmall, paddingHorizontal: Space.Medium },
        !!background && { backgroundColor: background },
      ]}
    >
      {isVelmora && isHighlighted && <View style={[styles.mark, { backgroundColor: Colors.PrimaryDarkColor }]} />}
      {icon}
      <Text color={color} weight={isVelmora && isHighlighted ? '700' : '400'} style={styles.title}>
        {title}
      </Text>
      {isOn !== undefined && (
        // The whole row is what is pressed.
        <View pointerEvents="none" aria-hidden>
          <Switch
            value={isOn}
            focusable={false}
            tabIndex={-1}
            trackColor={{ true: Colors.PrimaryColor, false: Colors.ProgressBackground }}
            thumbColor="#FFFFFF"
            style={styles.switch}
          />
        </View>
      )}
    </Touchable>
  );
}

function ItemIcon({ name, isHighlighted }: { name: string; isHighlighted: boolean }) {
  const { AppTheme, Colors, Text: Sizes } = useTheme();
  const isVelmora = AppTheme.includes('Velmora');
  // A name that the chosen table lacks gives undefined, and the outline icon of that name is drawn
  // instead. For example, 'home' is a drawing in most themes, but has no entry for Velmora and
  // becomes an icon there.
  const drawing = (isVelmora ? velmoraDrawings : drawings)[name];
  // On a filled row the drawing can't use PrimaryDarkColor, because that is the row's own
  // background and the shape would vanish in it.
  const color = isHighlighted && !isVelmora ? Colors.DefaultBackground : Colors.PrimaryDarkColor;
  const icon = drawing ? (
    <Drawing name={drawing} size={name === 'quiz' ? 26 : Sizes.HeaderHugeSize} fillSecondary={color} />
  ) : (
    <Icon
      outline={name as OutlineIconName}
      size={Sizes.HeaderHugeSize}
      color={isHighlighted ? 'PrimaryColor' : 'SecondaryColor'}
    />
  );
  // Only the feedback entry goes on to get a dot.
  if (name !== 'message-alert-outline') return icon;
  // A value that was never stored counts as read. The store isn't subscribed to here, so a change
  // shows with the next render. The dot's view is there in both cases and merely turns
  // transparent, while its testID exists only when something is unread.
  const isUnread = syncStore.getBoolean(systemConst.unreadFeedbackList) === true;
  return (
    <View style={styles.dotted}>
      {icon}
      <View
        testID={isUnread ? 'feedback_unread' : undefined}
        style={[styles.dot, { backgroundColor: isUnread ? Colors.ErrorColor : 'transparent' }]}
      />
    </View>
  );
}

/** For administrators: looking at the application as somebody else. */
function AdminRow() {
  const { AppTheme, Colors } = useTheme();
  // Either the role claim or the account flag is enough. The row disappears while isImporsonate is
  // set, so one can't switch to another person from within such a session.
  const isAdmin = hasRoleClaim('AAD') || systemConst.isAdminAccount;
  if (!isAdmin || systemConst.isImporsonate) return null;
  const icon = AppTheme.includes('Velmora') ? (
    <Icon outline="account-convert" size={24} color="SecondaryColor" />
  ) : (
    <Drawing name="accessUser" fillSecondary={Colors.PrimaryDarkColor} />
  );
  return <Row title={t('access_user')} icon={icon} onPress={() => navigate('AccessUser', {})} />;
}

/** For managers: their team's figures in place of their own. */
function ManagerRows({ teamMode }: { teamMode: boolean }) {
  const { AppTheme, Colors } = useTheme();
  if (!hasRoleClaim('MNG') && !systemConst.isManagerAccount) return null;
  // The theme must match exactly here, unlike the Velmora checks, which accept any name containing
  // the word. Number() lets an app_id of '12' equal 12; without a token it gives NaN, which equals
  // nothing, so the row stays hidden.
  const givesAdvice = AppTheme === 'Zarel' && Number(tokenClaims()?.app_id) === settings.zarelSecondAppId;
  return (
    <>
      <Row
        title="Ekip Modu"
        icon={<Icon outline="account-group" size={24} color="SecondaryColor" />}
        onPress={() => setManagerMode(!teamMode)}
        isOn={teamMode}
      />
      {givesAdvice && (
        <Row
          title="Tavsiye Ver"
          icon={<Drawing name="advice" fillSecondary={Colors.PrimaryDarkColor} />}
          // No shell has this page yet.
          onPress={() => navigate('GiveAdvice' as 'Help')}
        />
      )}
    </>
  );
}

const readSlice = (state: DrawerState) => state.currentInfo;

/** The entries of the side drawer. */
export function DrawerList({ navigation }: Pick<DrawerContentComponentProps, 'navigation'>) {
  // Roles lie outside the store; any of its records can be the one that changes them.
  const { menuItems, params, teamMode } = useSelector(readSlice);

  // An item without a route gets tellServerSignOut uncalled, so its action decides when, or
  // whether, the server hears of it. This branch returns early and leaves the drawer as it is. An
  // item with neither route nor action does nothing.
  const press = ({ RouteName, Action }: DrawerMenuItem) => {
    if (!RouteName) {
      Action?.(tellServerSignOut);
      return;
    }
    navigation.dispatch(CommonActions.navigate(RouteName));
    navigation.dispatch(DrawerActions.closeDrawer());
  };

  // The index counts the entries left after filtering, so the extra rows come before the third
  // visible one, whichever that is, and need at least three entries to appear. The entry with Id 0
  // is the highlighted one, whatever page is open.
  return (
    <View style={styles.list}>
      {allowedItems(menuItems, params).map((item, index) => (
        <Fragment key={item.Id}>
          {index === 2 && <AdminRow />}
          {index === 2 && <ManagerRows teamMode={teamMode} />}
          <Row
            label={item.accessibilityLabel ?? `drawer_navigation_${item.RouteName ?? item.Id}`}
            title={item.Title}
            icon={<ItemIcon name={item.Icon} isHighlighted={item.Id === 0} />}
            isHighlighted={item.Id === 0}
            onPress={() => press(item)}
          />
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', borderRadius: 8, marginHorizontal: 20 },
  title: { flex: 1, marginLeft: 16 },
  mark: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 4,
    height: '200%',
    borderTopRightRadius: 12,
    borderBottomRightRadius: 12,
  },
  switch: { transform: [{ scale: 0.85 }], marginRight: -12 },
  dotted: { width: 24, height: 24 },
  dot: { position: 'absolute', top: -2, right: -2, width: 6, height: 6, borderRadius: 100 },
});
