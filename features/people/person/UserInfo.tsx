import { StyleSheet, View } from 'react-native';
import type { User } from '#/data/records';
import { Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { nameParts, titleOf } from './nameParts';

export interface UserInfoProps {
  userInfo?: User | null;
  /** Puts the picture to the left of the text instead of above it. */
  isRow?: boolean;
  onUserImagePress?: () => void;
}

/** The top of a profile: picture, name, title and team. */
export function UserInfo({ userInfo, isRow = false, onUserImagePress }: UserInfoProps) {
  const { Colors } = useTheme();
  const retry = useErrorRetry();
  if (!userInfo && retry) {
    return (
      <View style={styles.card}>
        {/* Only said here: the other parts of the profile just show a retry button. */}
        <Text text="dialog_error_occurred" color="SecondaryTextColor" align="center" />
        <LoadFailure isSmall onRetry={retry} />
      </View>
    );
  }
  const cardStyle = [styles.card, isRow && styles.row];
  const size = isRow ? 70 : 100;
  if (!userInfo) {
    return (
      <View style={cardStyle}>
        <Skeleton width={size} height={size} radius={size} />
        <Skeleton width="40%" height={20} />
      </View>
    );
  }

  const [first, last] = nameParts(userInfo, isRow);
  const title = isRow ? userInfo.Taxonomies?.[0]?.Name : titleOf(userInfo);
  const align = isRow ? 'left' : 'center';
  const renderDetail = (text: string | undefined) =>
    !!text && (
      <Text size="TextSize" color="SecondaryTextColor" align={align}>
        {text}
      </Text>
    );
  return (
    <View style={cardStyle}>
      <Touchable
        aria-label={onUserImagePress && t('navigation_change_pp')}
        eventName="profile_picture"
        role={onUserImagePress ? 'button' : 'none'}
        disabled={!onUserImagePress}
        accessible={!!onUserImagePress}
        activeOpacity={1}
        onPress={onUserImagePress}
        style={[styles.frame, { borderColor: Colors.PrimaryColor }]}
      >
        <UserImage imageUrl={userInfo.ImageUrl} size={size} />
      </Touchable>
      <View style={[styles.words, isRow && styles.grow]}>
        <Text role="heading" size="HeaderSize" weight={isRow ? '700' : '400'} align={align}>
          {first}
          <Text weight="700">{last}</Text>
        </Text>
        {renderDetail(title)}
        {renderDetail(userInfo.Group?.Name)}
      </View>
    </View>
  );
}

export const createCurrentUserInfo = connectSlice(UserInfo, { userInfo: 'user' });

const styles = StyleSheet.create({
  // The height of a loaded profile, so that nothing below jumps.
  card: { minHeight: 185, alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  row: { minHeight: 76, flexDirection: 'row', gap: 16 },
  frame: { borderWidth: 2, borderRadius: 100 },
  words: { gap: 2 },
  grow: { flex: 1 },
});
