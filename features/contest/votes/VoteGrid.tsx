import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import type { PagedResult, Post } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate, navigateBack } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import type { MyVotesParams } from '../routes';
import { TileGrid } from '../TileGrid';
import { useContestColor } from '../useContestColor';
import { isClosedForOutfits, isVotingOpen, voteLimit } from '../votingRules';
import { timeToEnd, votesMessage } from './votesMessage';
import { isFree, keyOfVote, voteSlots } from './voteSlots';
import { FreeVote, VotedOutfit } from './VoteTiles';

interface VoteGridProps extends Omit<MyVotesParams, 'favPosts'> {
  /** The votes as the previous screen knew them, until they have loaded. */
  favPosts?: PagedResult<Post> | null;
  votes: PagedResult<Post> | null;
  isLoading?: boolean;
  onDeleteFav: (postUId: string) => unknown;
}

function VoteGrid({ topic, favPosts, votes, hideDelete, isLoading, onDeleteFav }: VoteGridProps) {
  const { height } = useScreenSize();
  const color = useContestColor();
  // Withdrawing a vote doesn't change the message below, which depends on the votes at the opening.
  const [atOpening, setAtOpening] = useState(favPosts);
  if (!atOpening && votes) setAtOpening(votes);
  const hasFreeVotes = voteSlots(atOpening?.Data).some(isFree);
  const slots = useMemo(() => votes && voteSlots(votes.Data), [votes]);
  const isOver = isClosedForOutfits(topic);
  const canContinue = !hasFreeVotes && !isOver;
  const tile = { height: height * 0.33 };
  const message = atOpening && votesMessage(topic, hasFreeVotes);
  const timeLeft = timeToEnd(topic);

  const renderOutfit = (post: Post) => {
    const { PostUId = '' } = post;
    const withdraw = () => onDeleteFav(PostUId);
    const open = () =>
      navigate('CombinationDetailList', {
        item: post,
        showVote: isVotingOpen(topic),
        threshold: voteLimit(topic),
        onDeleteFav: withdraw,
      });
    return (
      <View>
        <VotedOutfit post={post} style={tile} onPress={open} />
        {!hideDelete && (
          <Touchable
            aria-label={t('outfit_withdraw_vote')}
            labelSuffix={post.Party?.Name}
            hitSlop={6}
            onPress={withdraw}
            style={styles.withdraw}
          >
            <Icon outline="trash-can-outline" size={20} color="#FFFFFF" />
          </Touchable>
        )}
      </View>
    );
  };
  return (
    <View style={styles.screen}>
      <TileGrid
        items={slots}
        page={votes}
        tileHeight={tile.height}
        keyExtractor={keyOfVote}
        renderItem={({ item: vote }) =>
          isFree(vote) ? (
            <FreeVote
              text="Bu alan boş kaldı! Hadi biraz daha kombin seç!"
              hidesText={hideDelete}
              style={tile}
              onPress={() => navigateBack(1)}
            />
          ) : (
            renderOutfit(vote)
          )
        }
        isLoading={isLoading}
      />
      {(!!message || !!timeLeft || canContinue) && (
        <View style={styles.foot}>
          {!!message && (
            <ScrollView style={styles.message}>
              <Text align="center">{message}</Text>
            </ScrollView>
          )}
          {!!timeLeft && (
            <Text size="HeaderHugeSize" weight="700" align="center">
              {timeLeft}
            </Text>
          )}
          {canContinue && (
            <>
              <Button title="Keşfetmeye Devam Et" color={color} onPress={() => navigateBack(1)} />
              <Button title="Anasayfaya Dön" variant="plain" onPress={() => navigateBack(3)} />
            </>
          )}
        </View>
      )}
    </View>
  );
}

export const createMyVotes = connectSlice(VoteGrid, { votes: 'favPosts' }, ({ sendRequest }) => ({
  onDeleteFav: (postUId: string) => sendRequest(myCommunicationAction.deletePostFavorite, postUId),
}));

const styles = StyleSheet.create({
  screen: { flex: 1 },
  withdraw: { position: 'absolute', top: 8, right: 8, padding: 8, borderRadius: 18, backgroundColor: '#00000080' },
  foot: { maxHeight: '60%', gap: 8, paddingHorizontal: 20, paddingVertical: 12 },
  // On short phones, the message scrolls and the buttons stay visible.
  message: { flexGrow: 0, flexShrink: 1 },
});
