import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import type { SliceApi } from '#/data/core';
import type { Id, PagedResult, Post, User } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemAction } from '#/shell/systemActions';
import { Icon, List, Skeleton } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useLatest } from '#/ui-kit/useLatest';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { HeaderButton } from '../HeaderButton';
import type { ContestParams } from '../routes';
import { useAuthorPopup } from '../useAuthorPopup';
import { canVote, isFavourite, voteLimit } from '../votingRules';
import { CombinationCard } from './CombinationCard';
import { OrderPanel } from './OrderPanel';
import { outfitsOf, withVote } from './outfitPages';

interface OutfitListProps extends Partial<ContestParams> {
  /** For the header's buttons, which open the search and the user's votes. */
  navigation: Pick<ScreenProps<'Combination'>['navigation'], 'setOptions'>;
  posts: PagedResult<Post> | null;
  /** The user's votes in this contest. */
  favPosts: PagedResult<Post> | null;
  user: User | null;
  activeFilter: unknown;
  isLoading?: boolean;
  onSendFav: (postUId: string) => unknown;
  onDeleteFav: (postUId: string) => unknown;
  onOrder: (topicId: Id, order: unknown) => void;
}

export function OutfitList(props: OutfitListProps) {
  const { navigation, topic, isFinished, posts, favPosts, user, activeFilter, isLoading } = props;
  const [showFilter, setShowFilter] = useState(false);
  const author = useAuthorPopup(user);

  const topicId = topic?.TopicId ?? posts?.Data[0]?.TopicId;
  const latest = useLatest({ ...props, topicId });
  useEffect(() => {
    const openVotes = () => {
      const { posts: shown, favPosts: voted, topicId: id } = latest.current;
      if (shown?.Data.length && id) {
        navigate('MyVotes', { topic, favPosts: voted, topicId: id, hideDelete: isFinished });
      }
    };
    navigation.setOptions({
      headerRight: () => (
        <View style={styles.buttons}>
          <HeaderButton
            aria-label={t('search')}
            aria-expanded={showFilter}
            onPress={() => setShowFilter((isOpen) => !isOpen)}
          >
            <Icon outline="magnify" size={24} color="PrimaryColor" />
          </HeaderButton>
          <HeaderButton aria-label={t('outfit_votes')} eventName="outfit_votes" onPress={openVotes}>
            <Icon outline="star-outline" size={24} color="PrimaryColor" />
          </HeaderButton>
        </View>
      ),
    });
  }, [navigation, topic, isFinished, showFilter, latest]);

  // Other screens can withdraw votes, too, so the list of votes wins over what each outfit says.
  const voted = useMemo(
    () => favPosts && !favPosts.HasNext && new Set(favPosts.Data.map(({ PostUId }) => PostUId)),
    [favPosts],
  );
  const votes = {
    showVote: canVote(topic),
    hasVotesLeft: (favPosts?.TotalRecordCount ?? 0) < voteLimit(topic),
    canChangeVote: topic?.CanChangeVote !== false,
  };
  return (
    <View style={styles.screen}>
      {showFilter && topic && (
        <OrderPanel
          topic={topic}
          active={activeFilter}
          onSearch={(order) => props.onOrder(topic.TopicId, order)}
          onClose={() => setShowFilter(false)}
        />
      )}
      <List
        items={posts?.Data}
        page={posts}
        keyExtractor={({ PostUId }, index) => PostUId ?? index}
        renderItem={({ item: post }) => {
          const isVoted = voted ? voted.has(post.PostUId) : isFavourite(post);
          return (
            <CombinationCard
              item={withVote(post, isVoted ? 1 : 0)}
              user={user}
              {...votes}
              isVoted={isVoted}
              onSendFav={props.onSendFav}
              onDeleteFav={props.onDeleteFav}
              onAuthor={author.open}
            />
          );
        }}
        isLoading={isLoading}
        loading={<Placeholder />}
        empty={<EmptyState svg={<EmptyPicture name="outfitContest" />} />}
      />
      <AreaLoader isLoading={author.isLoading} />
    </View>
  );
}

function Placeholder() {
  const { height } = useScreenSize();
  return (
    <View style={styles.placeholder}>
      <Skeleton width="60%" height={40} radius={20} />
      <Skeleton height={height * 0.6} radius={0} />
      <Skeleton width="40%" />
    </View>
  );
}

const { savePostFavorite, deletePostFavorite, loadTopicPosts } = myCommunicationAction;

type ListState = { currentInfo: Pick<OutfitListProps, 'posts' | 'activeFilter'> };

async function vote({ sendRequest, getState }: SliceApi<ListState>, request: typeof savePostFavorite, postUId: string) {
  const result = await sendRequest(request, postUId);
  const { posts, activeFilter } = getState().currentInfo;
  const TopicId = posts?.Data[0]?.TopicId;
  // The response was lost, so the vote may count: refetch the outfits with their numbers of votes.
  if (!result.isSuccess && !result.refusal && TopicId) {
    void sendRequest(loadTopicPosts, outfitsOf(TopicId, activeFilter));
  }
}

export const createCombinationList = connectSlice(OutfitList, ['posts', 'favPosts', 'user', 'activeFilter'], (api) => ({
  onSendFav: (postUId: string) => vote(api, savePostFavorite, postUId),
  onDeleteFav: (postUId: string) => vote(api, deletePostFavorite, postUId),
  onOrder(TopicId: Id, order: unknown) {
    api.set(systemAction.setActiveFilter, order);
    void api.sendRequest(loadTopicPosts, outfitsOf(TopicId, order));
  },
}));

const styles = StyleSheet.create({
  screen: { flex: 1 },
  buttons: { flexDirection: 'row', marginRight: 8 },
  placeholder: { gap: 12, padding: 12 },
});
