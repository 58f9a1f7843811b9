import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { type ActionMeta, createScreenStore, NativeLoader, onDone, onRefused, onSet, onUnknown, type Run, type StateOf } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemReducer } from '#/shell/systemActions';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { voteGiven, voteWithdrawn } from '../contestSignals';
import { createCombinationList } from './CombinationList';
import { outfitPages, shownOrder } from './outfitPages';
import { tellVoteRefused } from './voteDialogs';

const { loadTopicPosts, loadFavoriteTopic, savePostFavorite, deletePostFavorite, setActiveTopic } = myCommunicationAction;

const slices = {
  currentInfo: {
    activeTopic: myCommunicationReducer.activeTopic,
    posts: outfitPages,
    shownOrder,
    /** The order that is marked; it counts from "Ara" on. */
    activeFilter: systemReducer.activeFilter,
    favPosts: myCommunicationReducer.favoritePosts,
    user: myOrganizationReducer.user,
  },
};
type State = StateOf<typeof slices>;

const Expand = 'PostMedias,Party,Favourites';

/** A page of the contest's outfits, in the order of those that are there. */
function loadPage({ activeTopic, shownOrder: order }: State['currentInfo'], PageNumber: number | undefined, meta: ActionMeta) {
  if (!activeTopic) return null;
  const { TopicId } = activeTopic;
  return loadTopicPosts.trigger({ TopicId, PageNumber, PageSize: 25, Expand, OrderBy: order ?? undefined }, meta);
}

/** Others vote, too: the numbers around the outfit come anew, and so does the count of one's own votes. */
function countVotes({ state: { currentInfo }, meta }: Run<State>) {
  voteGiven.send();
  const { activeTopic, posts } = currentInfo;
  return activeTopic && [
    loadPage(currentInfo, posts?.PageNumber, meta),
    loadFavoriteTopic.trigger({ TopicId: activeTopic.TopicId, Expand }),
  ];
}

const store = createScreenStore(slices, [
  onSet(myMechanicAction.setPageNumber, (page, { state, meta }: Run<State>) =>
    page ? loadPage(state.currentInfo, page, meta) : null,
  ),
  onDone([savePostFavorite, deletePostFavorite], (_answer, run: Run<State>) => countVotes(run)),
  onRefused([savePostFavorite, deletePostFavorite], tellVoteRefused),
  onUnknown([savePostFavorite, deletePostFavorite], countVotes),
]);

const longestTitle = 20;

/** All outfits of a contest, to vote for. */
export class Combinations extends NativeLoader<ScreenProps<'Combination'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override componentDidMount() {
    super.componentDidMount();
    this.stops.push(voteWithdrawn.listen(() => this.load()));
  }

  override onOpen() {
    const name = this.props.route.params?.topic.Name;
    if (!name) return;
    const title = name.length > longestTitle ? `${name.slice(0, longestTitle)}...` : name;
    this.props.navigation.setOptions({ title });
  }

  override onFocus() {
    this.load();
  }

  private load() {
    const topic = this.props.route.params?.topic;
    if (!topic) return;
    const wanted = { TopicId: topic.TopicId, Expand, PageSize: 25 };
    // Whoever comes back from an outfit or their votes finds the order that they have chosen, and goes on where they were.
    const { shownOrder: order, posts } = this.store.getState().currentInfo;
    const pages = Number(posts?.PageNumber ?? 1);
    void this.store.ask(myOrganizationAction.loadCurrentUser);
    this.store.set(setActiveTopic, topic);
    void this.store.ask(loadFavoriteTopic, wanted);
    for (let page = 1; page <= pages; page++) {
      const PageNumber = page > 1 ? page : undefined;
      void this.store.ask(loadTopicPosts, { ...wanted, PageNumber, OrderBy: order ?? undefined });
    }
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

const VoteLoader = createLoader<State>('currentInfo', [
  myCommunicationAction.savePostFavorite,
  myCommunicationAction.deletePostFavorite,
]);
