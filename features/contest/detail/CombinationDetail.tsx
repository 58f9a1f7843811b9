import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Topic } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Button, Text } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { useLanguage } from '#/ui-kit/texts';
import { Expand, PageSize } from '../outfits/outfitPages';
import { isFuture } from '../votingRules';
import { createContestLeaderboard } from './ContestLeaderboard';
import { ContestPrizes } from './ContestPrizes';
import { ContestTabs, contestTabs } from './ContestTabs';
import { createVotedOutfits } from './VotedOutfits';

const { loadFavoriteTopic, loadTopicsChallengeLeaderboard } = myCommunicationAction;

const slices = {
  currentInfo: {
    /** The outfits that the user has voted for. */
    favPosts: myCommunicationReducer.favoritePosts,
    leaderboard: myCommunicationReducer.challengeLeaderboard,
    user: myOrganizationReducer.user,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** A contest with the user's votes, its leaderboard and its prizes. */
export class CombinationDetail extends NativeLoader<ScreenProps<'CombinationDetail'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const topic = this.props.route.params?.item;
    if (!topic) return;
    this.props.navigation.setOptions({ title: 'Detaylar', headerRight: () => <OutfitsButton topic={topic} /> });
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
    void this.store.sendRequest(loadFavoriteTopic, { TopicId: topic.TopicId, Expand, PageSize });
    void this.store.sendRequest(loadTopicsChallengeLeaderboard, topic.TopicId);
  }

  // Render again: the tabs for votes and leaderboard are disabled until the contest's `EndTime`.
  override onFocus() {
    this.forceUpdate();
  }

  override renderContent() {
    const topic = this.props.route.params?.item;
    return topic && <Contest topic={topic} />;
  }
}

// `isFinished` is true on purpose, even while the contest is running. Users then withdraw votes in the list of outfits,
// not in "MyVotes".
const OutfitsButton = ({ topic }: { topic: Topic }) => (
  <Button title="Kombinler" variant="plain" onPress={() => navigate('Combination', { topic, isFinished: true })} />
);

const VotedOutfits = createVotedOutfits<State>('currentInfo');
const ContestLeaderboard = createContestLeaderboard<State>('currentInfo');

const shortText = 50;

function Contest({ topic }: { topic: Topic }) {
  useLanguage();
  const [tab, setTab] = useState<number>(() =>
    isFuture(topic.CompletionTime) ? contestTabs.prizes : contestTabs.leaderboard,
  );
  const [isExpanded, setExpanded] = useState(false);
  const { Name, Description = '' } = topic;
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <Text role="heading" size="HeaderHugeSize" weight="700">
          {Name}
        </Text>
        <Text numberOfLines={isExpanded ? undefined : 2}>{Description}</Text>
        {Description.length > shortText && (
          <Text
            role="button"
            text={isExpanded ? 'less' : 'more'}
            weight="600"
            color="PrimaryColor"
            onPress={() => setExpanded(!isExpanded)}
          />
        )}
        <ContestTabs topic={topic} active={tab} onPress={setTab} />
      </View>
      {tab === contestTabs.votes && <VotedOutfits topic={topic} />}
      {tab === contestTabs.leaderboard && <ContestLeaderboard />}
      {tab === contestTabs.prizes && <ContestPrizes prizes={topic.TopicPrizes} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { gap: 6, paddingHorizontal: 20, paddingTop: 12 },
});
