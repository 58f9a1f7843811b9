import { StyleSheet, View } from 'react-native';
import type { Avatar, User } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { AvatarGallery } from '#/ui-kit/people/AvatarGallery';
import { UserBasicInfo } from '#/ui-kit/people/UserBasicInfo';
import { UserStatistics } from '#/ui-kit/people/UserStatistics';

const user: User = {
  PartyUId: 'u1',
  Name: 'Ayşe Yılmaz',
  ImageUrl: '/pictures/people/u1.svg',
  Group: { PartyUId: 't1', Name: 'Kuzey' },
};
const avatars: Avatar[] = Array.from({ length: 6 }, (_, index) => ({
  ShortId: `a${index + 1}`,
  DownloadUrl: `/pictures/people/u${index + 1}.svg`,
}));
const scores = [
  { ScoreTypeId: 1, Name: 'Puan', Icon: 'coins', Value: 1234.6 },
  { ScoreTypeId: 2, Name: 'Elmas', Icon: 'gem', Value: 18 },
];
const tests = [{ TotalFormQuantity: 3, TotalCorrectAnswerQuantity: 12, TotalInCorrectAnswerQuantity: 4 }];
const duels = { DuelCount: 9, ChildrenInfo: { Completed: 2, Continue: 1, Finish: 1, Failure: 3 } };

export const peopleEntries: GalleryEntry[] = [
  {
    title: 'UserStatistics, with and without duels',
    render: () => (
      <View style={styles.stack}>
        <UserStatistics earnedScores={scores} userFormStat={tests} userDuelStat={duels} />
        <UserStatistics earnedScores={[]} userFormStat={tests} hideTitle hideDuelStat />
      </View>
    ),
  },
  { title: 'UserBasicInfo', render: () => <UserBasicInfo user={user} /> },
  {
    title: 'AvatarGallery',
    render: () => (
      <View style={styles.gallery}>
        <AvatarGallery avatarList={avatars} user={user} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({ stack: { gap: 16 }, gallery: { height: 420 } });
