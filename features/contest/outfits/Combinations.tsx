import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemReducer } from '#/shell/systemActions';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createCombinationList } from './CombinationList';
import { Expand, outfitPages, outfitsOf, PageSize } from './outfitPages';

const { loadTopicPosts, loadFavoriteTopic, savePostFavorite, deletePostFavorite } = myCommunicationAction;

const slices = {
  currentInfo: {
    posts: outfitPages,
    /** The order of `posts`. */
    activeFilter: systemReducer.activeFilter,
    favPosts: myCommunicationReducer.favoritePosts,
    user: myOrganizationReducer.user,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

const maxTitleLength = 20;

/** Lists the outfits of a contest, to vote for. */
export class Combinations extends NativeLoader<ScreenProps<'Combination'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const name = this.props.route.params?.topic.Name;
    if (!name) return;
    const title = name.length > maxTitleLength ? `${name.slice(0, maxTitleLength)}...` : name;
    this.props.navigation.setOptions({ title });
  }

  override onFocus() {
    const TopicId = this.props.route.params?.topic.TopicId;
    if (!TopicId) return;
    const { sendRequest, getState } = this.store;
    void sendRequest(myOrganizationAction.loadCurrentUser);
    void sendRequest(loadFavoriteTopic, { TopicId, Expand, PageSize });
    void sendRequest(loadTopicPosts, outfitsOf(TopicId, getState().currentInfo.activeFilter));
  }

  override renderContent() {
    const { navigation, route } = this.props;
    return (
      <>
        <CombinationList navigation={navigation} {...route.params} />
        <VoteLoader />
      </>
    );
  }
}

const CombinationList = createCombinationList<State>('currentInfo');
const VoteLoader = createLoader<State>('currentInfo', [savePostFavorite, deletePostFavorite]);
