import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { Id, PagedResult, Post, Topic } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { EmptyPicture } from '#/ui-kit/pictures';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { PictureTile } from '../PictureTile';
import { pictureOf } from '../pictureOf';
import { Expand } from '../outfits/outfitPages';
import { TileGrid } from '../TileGrid';
import { voteLimit } from '../votingRules';

const { loadTopicPosts } = myCommunicationAction;

const slices = { currentInfo: { posts: myCommunicationReducer.topicPostsSinglePage } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Searches the outfits of a contest by description and author. */
export class CombinationSearch extends NativeLoader<ScreenProps<'CombinationSearch'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const TopicId = this.props.route.params?.topicId;
    if (TopicId) void this.store.sendRequest(loadTopicPosts, { TopicId, Expand });
  }

  override renderContent() {
    const { params } = this.props.route;
    return params && <Search {...params} />;
  }
}

interface SearchProps {
  topicId: Id;
  topic?: Topic;
  posts: PagedResult<Post> | null;
  isLoading?: boolean;
  onSearch: (query: string, topicId: Id) => void;
}

function OutfitSearch({ topicId, topic, posts, isLoading, onSearch }: SearchProps) {
  const { height } = useScreenSize();
  const tileHeight = height / 3;
  return (
    <View style={styles.screen}>
      <SearchBar
        iconPosition="left"
        containerStyle={styles.search}
        onSearchChange={(text) => onSearch(text, topicId)}
      />
      <TileGrid
        items={posts?.Data}
        page={posts}
        tileHeight={tileHeight}
        keyExtractor={({ PostUId }) => String(PostUId)}
        renderItem={({ item: post }) => <FoundOutfit post={post} height={tileHeight} threshold={voteLimit(topic)} />}
        isLoading={isLoading}
        empty={<EmptyState svg={<EmptyPicture name="outfitContest" />} />}
      />
    </View>
  );
}

function FoundOutfit({ post, height, threshold }: { post: Post; height: number; threshold: number }) {
  return (
    <PictureTile
      picture={pictureOf(post)}
      below={
        <View style={styles.words}>
          <View style={styles.author}>
            <UserImage size={32} imageUrl={post.Party?.ImageUrl} />
            <Text size="SmallSize" weight="700" color="#FFFFFF" numberOfLines={1} style={styles.name}>
              {post.Party?.Name}
            </Text>
          </View>
          <Text size="SmallSize" color="#FFFFFF" numberOfLines={2}>
            {post.Description}
          </Text>
        </View>
      }
      onPress={() => navigate('CombinationDetailList', { item: post, showVote: false, threshold })}
      style={{ height }}
    />
  );
}

const Search = connectSlice(OutfitSearch, ['posts'], ({ sendRequest }) => ({
  onSearch: (query: string, TopicId: Id) =>
    void sendRequest(loadTopicPosts, { TopicId, Expand, Query: query || undefined }),
}))<State>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: { margin: 16, marginBottom: 4 },
  words: { gap: 4 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1 },
});
