import { StyleSheet, View } from 'react-native';
import type { User } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';

interface Props {
  currentUser: User | null;
  onItemClick?: () => void;
}

/** The user's picture with a plus. A press starts a new story. */
export function CreateStoryCard({ currentUser, onItemClick }: Props) {
  const { Colors } = useTheme();
  return (
    <Touchable activeOpacity={1} onPress={onItemClick} style={styles.card}>
      <UserImage imageUrl={currentUser?.ImageUrl} size={64} />
      <View style={[styles.badge, { backgroundColor: Colors.PrimaryColor, borderColor: Colors.DefaultBackground }]}>
        <Icon name="plus" size={10} color="DefaultBackground" />
      </View>
      <Text text="your_story" size="SmallSize" align="center" />
    </Touchable>
  );
}

export const createCurrentUserStory = connectSlice(CreateStoryCard, ['currentUser']);

const styles = StyleSheet.create({
  card: { width: 72, alignItems: 'center', gap: 4 },
  badge: {
    position: 'absolute',
    top: 46,
    right: 2,
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
