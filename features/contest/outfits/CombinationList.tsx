import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import { clearingRecords, hasActionStatuses, type RequestStates } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Id, PagedResult, Post, User } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemAction } from '#/shell/systemActions';
import { Icon, List, type ListRef, Shimmer } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { HeaderButton } from '../HeaderButton';
import type { ContestParams } from '../routes';
import { useAuthorPopup } from '../useAuthorPopup';
import { canVote, voteLimit } from '../votingRules';
import { CombinationCard } from './CombinationCard';
import { OrderPanel } from './OrderPanel';

interface OutfitListProps extends Partial<ContestParams> {
  /** Its header leads to the orders and to the own votes. */
  navigation: Pick<ScreenProps<'Combination'>['navigation'], 'setOptions'>;
  posts: PagedResult<Post> | null;
  /** What somebody has voted for in this contest. */
  favPosts: PagedResult<Post> | null;
  user: User | null;
  activeFilter: unknown;
  isLoading?: boolean;
  isVoting: boolean;
  onSendFav: (postUId: string) => void;
  onDeleteFav: (postUId: string) => void;
  onPageChanged: (page: number) => void;
  setFilter: (order: string) => void;
  getTopic: (topicId: Id, order: unknown) => void;
}

export function OutfitList(props: OutfitListProps) {
  const { navigation, topic, isFinished, posts, favPosts, user, activeFilter, isLoading } = props;
  const { Colors } = useTheme();
  const [showFilter, setShowFilter] = useState(false);
  const list = useRef<ListRef<Post>>(null);
  const author = useAuthorPopup(user);

  const topicId = topic?.TopicId ?? posts?.Data[0]?.TopicId;
  const latest = useLatest({ ...props, topicId });
  useEffect(() => {
    const openVotes = () => {
      const { posts: shown, favPosts: voted, topicId: id } = latest.current;
      if (shown?.Data.length && id) navigate('MyVotes', { topic, favPosts: voted, topicId: id, hideDelete: isFinished });
    };
    navigation.setOptions({
      headerRight: () => (
        <View style={styles.buttons}>
          <HeaderButton aria-label={t('search')} onPress={() => setShowFilter((isOpen) => !isOpen)}>
            <Icon outline="magnify" size={24} color="PrimaryColor" />
          </HeaderButton>
          <HeaderButton aria-label={t('outfit_votes')} label="outfit_votes" onPress={openVotes}>
            <Icon outline="star-outline" size={24} color="PrimaryColor" />
          </HeaderButton>
        </View>
      ),
    });
  }, [navigation, topic, isFinished, latest]);

  // The same functions for the life of the list, so that a vote draws no more than it changes.
  const vote = useCallback((id: string) => !latest.current.isVoting && latest.current.onSendFav(id), [latest]);
  const withdraw = useCallback((id: string) => !latest.current.isVoting && latest.current.onDeleteFav(id), [latest]);

  const votes = {
    showVote: canVote(topic),
    hasVotesLeft: (favPosts?.TotalRecordCount ?? 0) < voteLimit(topic),
    canChangeVote: topic?.CanChangeVote !== false,
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      {showFilter && topic && (
        <OrderPanel
          topic={topic}
          active={activeFilter}
          onMark={props.setFilter}
          onSearch={() => {
            list.current?.scrollToOffset({ offset: 0, animated: false });
            props.getTopic(topic.TopicId, activeFilter);
          }}
          onClose={() => setShowFilter(false)}
        />
      )}
      <List
        ref={list}
        items={posts?.Data}
        keyOf={({ PostUId }, index) => PostUId ?? index}
        drawItem={(post) => (
          <CombinationCard
            item={post}
            user={user}
            {...votes}
            onSendFav={vote}
            onDeleteFav={withdraw}
            onAuthor={author.open}
          />
        )}
        isLoading={isLoading}
        loading={<Placeholder />}
        empty={<EmptyState svg={<EmptyPicture name="outfitContest" />} />}
        onEndReached={posts?.HasNext ? () => props.onPageChanged(Number(posts.PageNumber) + 1) : undefined}
      />
      <AreaLoader isLoading={author.isLoading} />
    </View>
  );
}

const Placeholder = () => (
  <View style={styles.placeholder}>
    <Shimmer width="60%" height={40} radius={20} />
    <Shimmer height={420} radius={0} />
    <Shimmer width="40%" />
  </View>
);

interface OutfitSlice extends RequestStates {
  posts: PagedResult<Post> | null;
  favPosts: PagedResult<Post> | null;
  user: User | null;
  activeFilter: unknown;
}

const votingRequests = [myCommunicationAction.savePostFavorite, myCommunicationAction.deletePostFavorite];

export const createCombinationList = connectSlice(
  OutfitList,
  ({ posts, favPosts, user, activeFilter, actionStatuses }: OutfitSlice) => ({
    posts,
    favPosts,
    user,
    activeFilter,
    isVoting: hasActionStatuses(actionStatuses, votingRequests),
  }),
  ({ set, send }) => ({
    onSendFav: (postUId: string) => send(myCommunicationAction.savePostFavorite.trigger(postUId)),
    onDeleteFav: (postUId: string) => send(myCommunicationAction.deletePostFavorite.trigger(postUId)),
    onPageChanged: (page: number) => set(myMechanicAction.setPageNumber, page),
    setFilter: (order: string) => set(systemAction.setActiveFilter, order),
    getTopic(TopicId: Id, order: unknown) {
      const wanted = { TopicId, PageSize: 25, Expand: 'PostMedias,Party,Favourites', OrderBy: order ? String(order) : undefined };
      // In another order it is another list: no page of the former one may stay behind the first.
      for (const record of clearingRecords([myCommunicationAction.loadTopicPosts])) send(record);
      send(myCommunicationAction.loadTopicPosts.trigger(wanted));
    },
  }),
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  buttons: { flexDirection: 'row', marginRight: 8 },
  placeholder: { gap: 12, padding: 12 },
});
