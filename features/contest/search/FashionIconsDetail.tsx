import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { PagedResult, Party, Post } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { List, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { UserImage } from '#/ui-kit/people/UserImage';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { Expand } from '../outfits/outfitPages';
import { participantsOf } from './participantsOf';

const { loadTopicPosts } = myCommunicationAction;

const slices = { currentInfo: { topicPosts: myCommunicationReducer.topicPosts } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Lists the users who have submitted an outfit to a contest. */
export class FashionIconsDetail extends NativeLoader<ScreenProps<'FashionIcons'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const TopicId = this.props.route.params?.topicId;
    if (TopicId) void this.store.sendRequest(loadTopicPosts, { TopicId, Expand });
  }

  override renderContent() {
    return <FashionIcons />;
  }
}

interface ParticipantsProps {
  topicPosts: PagedResult<Post> | null;
  isLoading?: boolean;
}

function Participants({ topicPosts, isLoading }: ParticipantsProps) {
  const [query, setQuery] = useState('');
  const people = useMemo(() => participantsOf(topicPosts?.Data, query), [topicPosts, query]);
  return (
    <View style={styles.screen}>
      <SearchBar
        iconPosition="left"
        placeholderText="Arkadaşlarını Ara"
        containerStyle={styles.search}
        onSearchChange={setQuery}
      />
      <List
        items={people}
        page={topicPosts}
        scrollResetKey={query}
        loadsAllPages={!!query}
        keyExtractor={({ PartyUId }) => PartyUId}
        renderItem={({ item: party }) => <Participant party={party} />}
        isLoading={isLoading}
        empty={<EmptyState svg={<EmptyPicture name="outfitContest" />} />}
        contentStyle={styles.rows}
      />
    </View>
  );
}

function Participant({ party: { ImageUrl, Name, BeginTime } }: { party: Party }) {
  const { Colors, Elevation } = useTheme();
  const date = dateText(BeginTime, 'DD.MM.YYYY');
  return (
    <View style={[styles.row, Elevation.Level1, { backgroundColor: Colors.DefaultBackground }]}>
      <UserImage size={56} imageUrl={ImageUrl} />
      <View style={styles.words}>
        <Text weight="600" numberOfLines={1}>
          {Name}
        </Text>
        {!!date && (
          <Text size="SmallSize" color="SecondaryTextColor">
            {date}
          </Text>
        )}
      </View>
    </View>
  );
}

const FashionIcons = connectSlice(Participants, ['topicPosts'])<State>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: { margin: 16, marginBottom: 12 },
  // Keeps the top edge of the first row from being cut off.
  rows: { paddingTop: 4, paddingHorizontal: 16, paddingBottom: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 10, padding: 10, borderRadius: 12 },
  words: { flex: 1 },
});
