import { View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createCurrentUserDuelFriends } from './DuelFriendList';

const slices = { currentInfo: {} };
const store = createScreenStore(slices);

/** Always empty: friends can't be added yet. */
export class DuelFriends extends NativeLoader<ScreenProps<'DuelFriends'>> {
  override readonly store = store;

  override renderContent() {
    return <FriendsContent />;
  }
}

const Friends = createCurrentUserDuelFriends<StateOf<typeof slices>>('currentInfo');

function FriendsContent() {
  return (
    <View style={{ flex: 1 }}>
      <Friends />
    </View>
  );
}
