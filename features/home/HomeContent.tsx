import { useCallback, useState } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Commessage } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { unreadChanged } from '#/features/feed/notifications/newNotifications';
import { createFloatingButton } from '#/features/performance/home/FloatingButton';
import { PerformanceButton } from '#/features/performance/home/PerformanceButton';
import { ManagerButton, roomForManagerButton, roomForRaisedManagerButton } from '#/shell/manager/ManagerButton';
import { useViewedKind, useViewedParty } from '#/shell/manager/viewedPartyFilters';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { type Scrollable, systemConst } from '#/shell/systemConst';
import type { ListRef } from '#/ui-kit/base';
import { useTenant } from '#/ui-kit/theme';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import { Block } from './Block';
import { homeBlocks } from './blocks';
import type { HomeState } from './homeSlices';
import { HomeNews } from './HomeNews';
import { HomeMessages } from './messages/HomeMessages';
import { EntryToolbar } from './toolbar/EntryToolbar';
import { createHomeToolbar } from './toolbar/HomeToolbar';

const toolbarHeight = 112;
const FloatingButton = createFloatingButton<HomeState>('currentInfo');
const Toolbar = currentRoot === 'E' ? EntryToolbar : createHomeToolbar<HomeState>('currentInfo');

export function HomeContent({ navigation }: Pick<ScreenProps<'Index'>, 'navigation'>) {
  const { top } = useSafeAreaInsets();
  const { hasHighManagerButton, hasHomeNews, hasPerformanceButton } = useTenant();
  const { isManagerMode } = useViewedParty();
  // Managers first see their own data.
  const isViewingOthers = useViewedKind() !== null;
  const hasUnread = useHasUnreadNotifications();
  // The manager button must not cover the other buttons at the bottom of the screen.
  const isRaised = currentRoot !== 'T' || hasHighManagerButton;
  const topStyle = [styles.content, { paddingTop: top + toolbarHeight }];
  // If both apply, the second padding counts. It leaves room for both buttons.
  const bottomStyle = [
    (currentRoot === 'V' || hasPerformanceButton) && styles.roomForButton,
    isManagerMode && (isRaised ? roomForRaisedManagerButton : roomForManagerButton),
  ];
  const content = (
    <>
      <HomeMessages />
      {homeBlocks().map((name) => (
        <Block key={name} name={name} />
      ))}
    </>
  );
  return (
    <View style={styles.screen}>
      <Toolbar navigation={navigation} hasUnread={hasUnread} />
      {hasHomeNews ? (
        <HomeNews ref={registerList} header={<View style={topStyle}>{content}</View>} style={bottomStyle} />
      ) : (
        <ScrollView
          ref={registerScrollView}
          showsVerticalScrollIndicator={false}
          style={scrollPadding}
          contentContainerStyle={[topStyle, bottomStyle]}
        >
          {content}
        </ScrollView>
      )}
      {currentRoot === 'V' && <FloatingButton isViewingOthers={isViewingOthers} />}
      {hasPerformanceButton && <PerformanceButton />}
      <ManagerButton position={isRaised ? 'top' : undefined} />
    </View>
  );
}

// Keeps the focused control clear of the toolbar and the floating buttons when the user navigates by keyboard.
const scrollPadding = Platform.select({
  web: { scrollPaddingTop: toolbarHeight, scrollPaddingBottom: 80 } as object,
  default: undefined,
});

/** Lets the guided tour and `HomeMessages` scroll this screen. */
function registerScrollView(scroller: Scrollable | null): () => void {
  systemConst.scrollRef = scroller;
  return () => {
    if (systemConst.scrollRef === scroller) systemConst.scrollRef = null;
  };
}

const registerList = (list: ListRef<Commessage> | null) =>
  registerScrollView(
    list && {
      scrollTo: ({ y, animated }) => list.scrollToOffset({ offset: y, animated }),
      scrollToEnd: (options) => void list.scrollToEnd(options),
    },
  );

/** True if the bell shows a dot. Opening the notifications removes it. */
function useHasUnreadNotifications(): boolean {
  const [hasUnread, setUnread] = useState(false);
  const watchUnread = useCallback(() => {
    let isCancelled = false;
    const loadUnread = () =>
      void keyValueStore.get(systemConst.hasUnreadNotification).then(
        (mark) => isCancelled || setUnread(!!mark && !isImpersonating()),
        () => undefined,
      );
    loadUnread();
    const stopListening = unreadChanged.listen(loadUnread);
    return () => {
      isCancelled = true;
      stopListening();
    };
  }, []);
  useScreenFocusEffect(watchUnread);
  return hasUnread;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 12, paddingBottom: 24 },
  roomForButton: { paddingBottom: 92 },
});
