import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, onDone, onRefused, onUnknown, type Run, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { voteWithdrawn } from '../contestSignals';
import { tellVoteRefused } from '../outfits/voteDialogs';
import { createMyVotes } from './VoteGrid';

const { deletePostFavorite, loadFavoriteTopic, setActiveTopic } = myCommunicationAction;

const slices = {
  currentInfo: { favPosts: myCommunicationReducer.favoritePosts, activeTopic: myCommunicationReducer.activeTopic },
};
type State = StateOf<typeof slices>;

const Expand = 'PostMedias,Party,Favourites';
// One size for all pages: with another one, page 2 would begin elsewhere.
const PageSize = 24;

function countVotes({ state }: Run<State>) {
  voteWithdrawn.send();
  const { activeTopic } = state.currentInfo;
  return activeTopic && loadFavoriteTopic.trigger({ TopicId: activeTopic.TopicId, Expand, PageSize });
}

const store = createScreenStore(slices, [
  onDone(deletePostFavorite, (_answer, run: Run<State>) => countVotes(run)),
  onRefused(deletePostFavorite, tellVoteRefused),
  onUnknown(deletePostFavorite, countVotes),
]);

/** What somebody has voted for in a contest, and how many votes are left. */
export class MyVotes extends NativeLoader<ScreenProps<'MyVotes'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const topic = this.props.route.params?.topic;
    if (topic) this.store.set(setActiveTopic, topic);
  }

  override onFocus() {
    const TopicId = this.props.route.params?.topicId;
    if (TopicId) void this.store.ask(loadFavoriteTopic, { TopicId, Expand, PageSize });
  }

  override renderContent() {
    const { params } = this.props.route;
    return params && <Votes {...params} pageSize={PageSize} />;
  }
}

const Votes = createMyVotes<State>('currentInfo');
