import { useMemo } from 'react';
import type { PagedResult, Post, Topic } from '#/data/records';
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
}

function Outfits({ topic, favPosts, isLoading }: Props) {
  const { height } = useScreenSize();
  const slots = useMemo(() => favPosts && voteSlots(favPosts.Data), [favPosts]);
  const tile = { height: height * 0.27 };
  return (
    <TileGrid
      items={slots}
      page={favPosts}
      tileHeight={tile.height}
      keyExtractor={keyOfVote}
      renderItem={({ item: vote }) =>
        isFree(vote) ? (
          <FreeVote style={tile} />
        ) : (
          <VotedOutfit
            post={vote}
            style={tile}
            onPress={() =>
              navigate('CombinationDetailList', { item: vote, showVote: false, threshold: voteLimit(topic) })
            }
          />
        )
      }
      isLoading={isLoading}
    />
  );
}

/** The user's votes in a contest, without a way to change them. */
export const createVotedOutfits = connectSlice(Outfits, ['favPosts']);
