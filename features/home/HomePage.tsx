import { useCallback, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keyValueStore } from '#/platform/keyValueStore';
import { ManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { useTenant } from '#/ui-kit/theme';
import { useWhileInFront } from '#/ui-kit/useIsInFront';
import { Block } from './Block';
import { homeBlocks } from './blocks';
import type { HomeState } from './homeSlices';
import { HomeMessages } from './messages/HomeMessages';
import { EntryToolbar } from './toolbar/EntryToolbar';
import { createHomeToolbar } from './toolbar/HomeToolbar';

const Toolbar = currentRoot === 'E' ? EntryToolbar : createHomeToolbar<HomeState>('currentInfo');

export function HomePage({ navigation }: Pick<ScreenProps<'Index'>, 'navigation'>) {
  const { top } = useSafeAreaInsets();
  const { hasHighManagerButton } = useTenant();
  const { isManagerMode } = useManagerChoice();
  const hasUnread = useUnreadMark();
  const scroller = useRef<ScrollView>(null);
  const isRaised = currentRoot === 'E' || hasHighManagerButton;
  return (
    <View style={styles.page}>
      <Toolbar navigation={navigation} hasUnread={hasUnread} />
      <ScrollView
        ref={scroller}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop: top + 116 }, isManagerMode && roomForManagerButton]}
      >
        <HomeMessages />
        {homeBlocks().map((name) => (
          <Block key={name} name={name} />
        ))}
      </ScrollView>
      <ManagerButton position={isRaised ? 'top' : undefined} />
    </View>
  );
}

/** Whether the bell wears a dot. The list of notifications takes the mark away. */
function useUnreadMark(): boolean {
  const [hasUnread, setUnread] = useState(false);
  const read = useCallback(() => {
    let isGone = false;
    keyValueStore.get(systemConst.hasUnreadNotification).then(
      (mark) => isGone || setUnread(!!mark),
      () => undefined,
    );
    return () => {
      isGone = true;
    };
  }, []);
  useWhileInFront(read);
  return hasUnread;
}

const styles = StyleSheet.create({ page: { flex: 1 }, content: { gap: 12, paddingBottom: 24 } });
