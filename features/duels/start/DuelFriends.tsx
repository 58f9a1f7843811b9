import { View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';
import { createCurrentUserDuelFriends } from './DuelFriendList';

const slices = { currentInfo: {} };
const store = createScreenStore(slices);

/** Keeps the place of a list that nobody has any entries in. */
export class DuelFriends extends NativeLoader<ScreenProps<'DuelFriends'>> {
  override readonly store = store;

  override renderContent() {
    return <FriendsPage />;
  }
}

const Friends = createCurrentUserDuelFriends<StateOf<typeof slices>>('currentInfo');

function FriendsPage() {
  const { Colors } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: Colors.DefaultPageBackground }}>
      <Friends />
    </View>
  );
}
