import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { List } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { UserImage } from '#/ui-kit/people/UserImage';

interface DuelFriendListProps {
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

const none: readonly string[] = [];

export const DuelFriendList = ({ containerStyle }: DuelFriendListProps) => (
  <List items={none} keyExtractor={String} renderItem={() => <DuelInvitationItem />} style={containerStyle} />
);

/** A row without data. */
export const DuelInvitationItem = () => (
  <View style={{ flexDirection: 'row' }}>
    <UserImage size={50} />
  </View>
);

export const createCurrentUserDuelFriends = connectSlice(DuelFriendList, () => ({}));
