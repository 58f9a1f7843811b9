import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { useDrawerStatus } from '@react-navigation/drawer';
import { CommonActions, DrawerActions, useFocusEffect } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Provider, useSelector } from 'react-redux';
import { onReturn } from '#/platform/appState';
import { deviceInfo } from '#/platform/deviceInfo';
import { moveFocusTo } from '#/platform/focus';
import { updates } from '#/platform/updates';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { Icon, inertWhen, Text, Touchable } from '#/ui-kit/base';
import { landmark } from '#/ui-kit/base/landmark';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useDeferredRender } from '#/ui-kit/useDeferredRender';
import { useMarginPress } from '#/ui-kit/useMarginPress';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { Announce } from '#/ui-kit/widgets/Announce';
import { slot } from '../Feature';
import { currentRoot } from '../routes/currentRoot';
import { formatBuildNumber } from './formatBuildNumber';
import { DrawerIcon } from './DrawerIcon';
import { DrawerList } from './DrawerList';
import { DrawerRow } from './DrawerRow';
import {
  type DrawerState,
  drawerStore,
  loadDrawer,
  loadLevel,
  loadRoles,
  refreshDrawer,
  showChosenUser,
} from './drawerStore';
import { DrawerUser } from './DrawerUser';
import { signOutFromFooter } from './signOut';

const isTabbed = currentRoot === 'T';
const RemainingScores = createRemainingScores<DrawerState>('currentInfo');

/** The side drawer. When it opens, it refetches what may have changed, such as the balance. */
export function Drawer({ navigation, state }: DrawerContentComponentProps) {
  useEffect(() => loadRoles(), []);
  // The navigator's state changes when the drawer opens or closes. A manager may have chosen another member since.
  useEffect(() => showChosenUser(), [state]);
  // Keep the closed drawer out of the tab order and hidden from screen readers.
  const isClosed = useDrawerStatus() === 'closed';
  const shouldRender = useDeferredRender(isClosed);
  useMarginPress(!isClosed, () => navigation.dispatch(DrawerActions.closeDrawer()));
  useEffect(() => {
    if (!isClosed) refreshDrawer();
  }, [isClosed]);
  const menu = useRef<ViewInstance>(null);
  const restoreFocus = useRef(() => {});
  useLayoutEffect(() => {
    if (isClosed) restoreFocus.current();
    else restoreFocus.current = moveFocusTo(menu.current);
  }, [isClosed]);
  return (
    <Provider store={drawerStore}>
      <View
        ref={menu}
        tabIndex={-1}
        {...landmark('navigation', t('button_menu'))}
        {...inertWhen(isClosed)}
        style={styles.drawer}
      >
        {/* In browsers, the focus moves here. */}
        <Announce>{Platform.OS !== 'web' && !isClosed && t('button_menu')}</Announce>
        {shouldRender && (
          <ErrorBoundary>
            <Content navigation={navigation} />
          </ErrorBoundary>
        )}
      </View>
    </Provider>
  );
}

/** The user's level may have changed on another screen, or while the app was in the background. */
function keepLevelFresh() {
  loadLevel();
  return onReturn(loadLevel);
}

/**
 * The user, their balances, the menu and the version. It is memoized because every navigation renders the drawer again.
 */
const Content = memo(function Content({ navigation }: Pick<DrawerContentComponentProps, 'navigation'>) {
  useFocusEffect(keepLevelFresh);
  useEffect(() => loadDrawer(), []);
  useLanguage();
  const { Colors } = useTheme();
  const { hasFixedDrawerFooter, hidesScoreNames } = useTenant();
  const { top, bottom } = useSafeAreaInsets();
  // The cards only know the signed-in user, but managers can view a member.
  const showsSignedInUser = useSelector(
    ({ currentInfo }: DrawerState) => currentInfo.user?.PartyUId === currentInfo.currentUser?.PartyUId,
  );
  const hasFixedFooter = isTabbed && hasFixedDrawerFooter;

  const close = () => navigation.dispatch(DrawerActions.closeDrawer());
  const openProfile = () => {
    navigation.dispatch(CommonActions.navigate('Profile'));
    close();
  };
  const footer = <Footer hasSignOut={hasFixedFooter} />;

  return (
    <View style={[styles.drawer, { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={Platform.OS === 'android'}
        // With some letter sizes, the last visible row isn't cut, and nothing else would show that there are more.
        persistentScrollbar
      >
        {isTabbed && (
          <Touchable
            aria-label={t('drawer_close')}
            eventName="drawer_navigation_close"
            onPress={close}
            style={[styles.close, { backgroundColor: Colors.GrayBackground }]}
          >
            <Icon outline="close" size={18} />
          </Touchable>
        )}
        <Optional>
          <DrawerUser isCentered={isTabbed} hideLastName={!isTabbed} onPress={openProfile} />
        </Optional>
        <Optional>
          <View style={styles.scores}>
            <RemainingScores columnCount={2} showDivider showScoreName={!(isTabbed && hidesScoreNames)} />
          </View>
        </Optional>
        {isTabbed &&
          showsSignedInUser &&
          slot('drawerCard').map((Card, index) => (
            <Optional key={index}>
              <Card />
            </Optional>
          ))}
        <DrawerList navigation={navigation} />
        {!hasFixedFooter && footer}
      </ScrollView>
      <View>
        <LinearGradient
          colors={[`${Colors.DefaultPageBackground}00`, Colors.DefaultPageBackground]}
          pointerEvents="none"
          style={styles.fade}
        />
        {hasFixedFooter && footer}
      </View>
    </View>
  );
});

/** If this part of the menu fails to render, the others stay, so that the user can still sign out. */
function Optional({ children }: { children: ReactNode }) {
  const data = useSelector(({ currentInfo }: DrawerState) => currentInfo);
  return (
    <ErrorBoundary isSilent resetKey={data}>
      {children}
    </ErrorBoundary>
  );
}

function useVersion() {
  const [version, setVersion] = useState({ label: '', build: '' });
  useEffect(() => {
    let isCurrent = true;
    const read = async () => {
      const label = (await updates.runningVersion().catch(() => null)) ?? (await deviceInfo.appVersion());
      const build = await deviceInfo.buildNumber();
      if (isCurrent) setVersion({ label, build });
    };
    read().catch(() => undefined);
    return () => {
      isCurrent = false;
    };
  }, []);
  return version;
}

function Footer({ hasSignOut }: { hasSignOut: boolean }) {
  const { Colors } = useTheme();
  const { label, build } = useVersion();
  return (
    <View style={[styles.footer, isTabbed && styles.withBorder, { borderTopColor: Colors.GrayBackground }]}>
      {hasSignOut && (
        <DrawerRow
          eventName="exit"
          title={t('header_exit')}
          icon={<DrawerIcon name="exit-to-app" />}
          onPress={signOutFromFooter}
        />
      )}
      <View style={styles.version}>
        <Text size="SmallSize" color="SecondaryTextColor">{`${t('application_version')} ${label}`}</Text>
        <Text size="SmallSize" color="SecondaryTextColor">
          {`${isTabbed ? t('build_number') : 'Sürüm Numarası'} ${formatBuildNumber(build)}`}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  drawer: { flex: 1 },
  content: { flexGrow: 1, paddingVertical: 12, gap: 8 },
  // On short phones, hints that the menu continues below.
  fade: { position: 'absolute', bottom: '100%', left: 0, right: 0, height: 28 },
  // Beside the user's photo instead of above it: a manager's menu needs the whole height of a phone.
  close: {
    position: 'absolute',
    zIndex: 1,
    top: 12,
    left: 20,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  scores: { paddingHorizontal: 20 },
  footer: { paddingVertical: 8 },
  withBorder: { borderTopWidth: StyleSheet.hairlineWidth },
  version: { paddingHorizontal: 20, paddingVertical: 4, gap: 2 },
});
