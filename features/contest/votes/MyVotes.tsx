import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Expand } from '../outfits/outfitPages';
import { createMyVotes } from './VoteGrid';

const slices = { currentInfo: { favPosts: myCommunicationReducer.favoritePosts } };

const store = createScreenStore(slices);

/** The user's votes in a contest, and how many are left. */
export class MyVotes extends NativeLoader<ScreenProps<'MyVotes'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const TopicId = this.props.route.params?.topicId;
    if (TopicId) {
      void this.store.sendRequest(myCommunicationAction.loadFavoriteTopic, { TopicId, Expand, PageSize: 24 });
    }
  }

  override renderContent() {
    const { params } = this.props.route;
    return params && <Votes {...params} />;
  }
}

const Votes = createMyVotes<StateOf<typeof slices>>('currentInfo');
