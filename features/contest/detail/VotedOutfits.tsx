import { myCommunicationAction } from '#/data/communication';
import type { Id, PagedResult, Post, Topic } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { TileGrid } from '../TileGrid';
import { isFree, keyOfVote, voteSlots } from '../votes/voteSlots';
import { FreeVote, VotedOutfit } from '../votes/VoteTiles';
import { voteLimit } from '../votingRules';

interface Props {
  topic: Topic;
  favPosts: PagedResult<Post> | null;
  isLoading?: boolean;
  onPageChanged: (page: number, topicId: Id) => void;
}

function Outfits({ topic, favPosts, isLoading, onPageChanged }: Props) {
  const { height } = useScreenSize();
  const tile = { height: height * 0.27 };
  return (
    <TileGrid
      items={favPosts && voteSlots(favPosts.Data)}
      tileHeight={tile.height}
      keyOf={keyOfVote}
      drawItem={(vote) =>
        isFree(vote) ? (
          <FreeVote style={tile} />
        ) : (
          <VotedOutfit
            post={vote}
            style={tile}
            onPress={() => navigate('CombinationDetailList', { item: vote, showVote: false, threshold: voteLimit(topic) })}
          />
        )
      }
      isLoading={isLoading}
      onEndReached={
        favPosts?.HasNext ? () => onPageChanged(Number(favPosts.PageNumber) + 1, topic.TopicId) : undefined
      }
    />
  );
}

/** What somebody has voted for in a contest, to look at. */
export const createVotedOutfits = connectSlice(
  Outfits,
  ['favPosts'],
  ({ send }) => ({
    onPageChanged(PageNumber: number, TopicId: Id) {
      const wanted = { TopicId, Expand: 'PostMedias,Party,Favourites', PageSize: 25, PageNumber };
      send(myCommunicationAction.loadFavoriteTopic.trigger(wanted));
    },
  }),
);
