import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, Post, User } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { showSheet } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { dateText, t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { pictureOf } from '../pictureOf';
import { useContestColor } from '../useContestColor';
import { canEdit, pressOnStar } from '../votingRules';
import { confirmVote, showVoteIsFinal } from './voteDialogs';
import { UserList } from './UserList';
import { useVoterCount } from './useVoterCount';

export interface CombinationCardProps {
  item: Post;
  /** The signed-in user. */
  user: User | null;
  showVote: boolean;
  isVoted: boolean;
  hasVotesLeft: boolean;
  /** False if votes are final. */
  canChangeVote: boolean;
  onSendFav: (postUId: string) => unknown;
  onDeleteFav: (postUId: string) => unknown;
  onAuthor: (row: LeaderboardEntry) => void;
}

/** An outfit with its author, description and votes. */
export const CombinationCard = memo(function CombinationCard(props: CombinationCardProps) {
  const { item, user, showVote, onAuthor } = props;
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const { Party, Description } = item;
  const isOwn = canEdit(item, user);
  return (
    <View style={[styles.card, { borderBottomColor: Colors.GrayBackground }]}>
      <View style={styles.head}>
        <Touchable disabled={!Party} onPress={() => onAuthor({ Party })} style={styles.author}>
          <UserImage size={40} imageUrl={Party?.ImageUrl} />
          <Text weight="600" numberOfLines={1} style={styles.name}>
            {Party?.Name}
          </Text>
        </Touchable>
        <Text size="SmallSize" color="SecondaryTextColor">
          {dateText(item.BeginTime, 'DD.MM.YYYY')}
        </Text>
      </View>
      {/* All pictures have the same size, so the layout doesn't jump when one has loaded. */}
      <Image source={pictureOf(item)} contentFit="contain" style={{ width, height: height * 0.6 }} />
      {(showVote || isOwn) && (
        <View style={styles.actions}>
          {showVote ? <Star {...props} /> : <View />}
          {isOwn && (
            <Touchable
              aria-label={t('edit_label')}
              eventName={`outfit_edit_${item.PostUId}`}
              hitSlop={8}
              onPress={() => navigate('ShareCombination', { topic: item.Topic, post: item })}
            >
              <Icon outline="pencil" size={26} color="PrimaryDarkColor" />
            </Touchable>
          )}
        </View>
      )}
      <Voters item={item} />
      {(!!Party?.Name || !!Description) && (
        <Text style={styles.text}>
          <Text weight="600">{Party?.Name}</Text> {Description}
        </Text>
      )}
    </View>
  );
});

const gray = '#E0E0E0';

function Star({ item, isVoted, hasVotesLeft, canChangeVote, onSendFav, onDeleteFav }: CombinationCardProps) {
  const contestColor = useContestColor();
  const { PostUId = '' } = item;
  const color = isVoted ? contestColor : gray;
  const label = isVoted ? 'deletePostFavorite' : hasVotesLeft ? 'savePostFavorite' : undefined;
  const press = () => {
    switch (pressOnStar({ isVoted, hasVotesLeft, canChange: canChangeVote })) {
      case 'vote':
        return onSendFav(PostUId);
      case 'confirm':
        return confirmVote(() => onSendFav(PostUId));
      case 'withdraw':
        return onDeleteFav(PostUId);
      case 'refuse':
        return showVoteIsFinal();
      case null:
        return undefined;
    }
  };
  return (
    <Touchable
      aria-label={t(isVoted ? (canChangeVote ? 'outfit_withdraw_vote' : 'outfit_voted') : 'outfit_vote')}
      labelSuffix={item.Party?.Name}
      eventName={label}
      eventParams={{ postUId: PostUId }}
      onPress={press}
      style={[styles.star, { backgroundColor: color }]}
    >
      <Icon name="star" size={20} color={isVoted ? readableOn(color, '#FFFFFF') : '#FFFFFF'} />
    </Touchable>
  );
}

function Voters({ item }: { item: Post }) {
  const { PostUId, ChildrenInfo } = item;
  const count = useVoterCount(item);
  if (!count || !PostUId) return null;
  const openVoters = () => showSheet('Kombini Oylayanlar', <UserList postUId={PostUId} />);
  return (
    <Touchable disabled={!ChildrenInfo?.FavouriteCount} onPress={openVoters} style={styles.voters}>
      <Text>
        <Text style={styles.underlined}>{`${count} Kişi`}</Text> bu kombini oyladı
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 16, marginBottom: 8, borderBottomWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  author: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1 },
  actions: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingTop: 12,
  },
  star: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  voters: { alignSelf: 'flex-start', paddingHorizontal: 16, paddingTop: 10 },
  underlined: { textDecorationLine: 'underline' },
  text: { paddingHorizontal: 16, paddingTop: 8 },
});
