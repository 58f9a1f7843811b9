import { StyleSheet, View } from 'react-native';
import { myOrganizationAction } from '#/data/organization';
import type { Avatar, PagedResult, User } from '#/data/records';
import { Image } from '../base/Image';
import { List } from '../base/List';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { connectSlice } from '../connectSlice';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { UserImage } from './UserImage';

export interface AvatarGalleryProps {
  avatarList?: readonly Avatar[] | null;
  pageInfo?: PagedResult<Avatar> | null;
  /** Shown with the current picture. */
  user?: User | null;
  isLoading?: boolean;
  onUserImageSelected?: (shortId: string) => void;
}

const keyOf = ({ ShortId }: Avatar) => ShortId;

/** Lets users choose an avatar instead of a photo. */
export function AvatarGallery(props: AvatarGalleryProps) {
  const { avatarList, pageInfo, user, isLoading, onUserImageSelected } = props;
  const { Colors } = useTheme();
  useLanguage();
  const renderAvatar = ({ ShortId, DownloadUrl }: Avatar, index: number) => (
    <Touchable
      aria-label={`Avatar ${index + 1}`}
      eventName="avatar_select"
      eventParams={{ ShortId }}
      onPress={() => onUserImageSelected?.(ShortId)}
      style={styles.cell}
    >
      <Image source={DownloadUrl} placeholder={<View />} style={styles.avatar} />
    </Touchable>
  );
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <View style={[styles.frame, { borderColor: Colors.TertiaryColor }]}>
          <UserImage imageUrl={user?.ImageUrl} />
        </View>
        <Text align="center">{t('avatar_select_description')}</Text>
      </View>
      <List
        items={avatarList}
        page={pageInfo}
        numColumns={3}
        keyExtractor={keyOf}
        renderItem={({ item, index }) => renderAvatar(item, index)}
        isLoading={isLoading}
      />
    </View>
  );
}

export const createCurrentAvatarGallery = connectSlice(
  AvatarGallery,
  ({ avatars, user }: { avatars: PagedResult<Avatar> | null; user: User | null }) => ({
    avatarList: avatars?.Data,
    pageInfo: avatars,
    user,
  }),
  ({ dispatchToSlice }) => ({
    onUserImageSelected: (shortId: string) =>
      dispatchToSlice(myOrganizationAction.changeCurrentUserImage.trigger(shortId)),
  }),
);

const styles = StyleSheet.create({
  page: { flex: 1, gap: 16 },
  header: { alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  frame: { width: 100, height: 100, borderWidth: 4, borderRadius: 50 },
  cell: { alignItems: 'center', paddingVertical: 8, paddingHorizontal: 4 },
  avatar: { width: '100%', maxWidth: 100, aspectRatio: 1, borderRadius: 50, backgroundColor: '#FFFFFF' },
});
