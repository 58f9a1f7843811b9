import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Post } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { PictureTile } from '../PictureTile';
import { pictureOf } from '../pictureOf';

interface VotedProps {
  post: Post;
  style: ViewStyle;
  onPress: () => void;
}

export const VotedOutfit = ({ post, style, onPress }: VotedProps) => (
  <PictureTile
    eventName={`voted_${post.PostUId}`}
    picture={pictureOf(post)}
    below={
      <View style={styles.author}>
        <UserImage size={24} imageUrl={post.Party?.ImageUrl} />
        <Text size="SmallSize" weight="700" color="#FFFFFF" numberOfLines={1} style={styles.name}>
          {post.Party?.Name}
        </Text>
      </View>
    }
    onPress={onPress}
    style={style}
  />
);

interface FreeProps {
  text?: string;
  /** Hides the text, but not from screen readers. */
  hidesText?: boolean;
  style: ViewStyle;
  onPress?: () => void;
}

export function FreeVote({ text, hidesText, style, onPress }: FreeProps) {
  const { Colors } = useTheme();
  const border = { borderColor: Colors.SecondaryColor };
  return (
    <Touchable
      aria-label={text}
      eventName={onPress && 'free_vote'}
      role={onPress ? 'button' : 'none'}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.free, border, style]}
    >
      <View style={[styles.plus, border]}>
        <Icon outline="plus" size={24} color="SecondaryColor" />
      </View>
      {!!text && !hidesText && (
        <Text size="SmallSize" color="SecondaryTextColor" align="center">
          {text}
        </Text>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  author: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1 },
  free: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    padding: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  plus: {
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: 1,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
