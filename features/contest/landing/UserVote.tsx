import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, onSet, onSuccess, type EpicApi, type StateOf } from '#/data/core';
import { syncStore } from '#/platform/syncStore';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { Expand as outfitParts } from '../outfits/outfitPages';
import { contestMenus, createFashionWeek } from './FashionWeek';

const { loadCurrentUserCategories, loadChallengeTopics, loadCurrentUserPosts, setActiveCategory, setActiveIndex } =
  myCommunicationAction;

const slices = {
  currentInfo: {
    categories: myCommunicationReducer.categories,
    activeCategory: myCommunicationReducer.activeCategory,
    /** One of `contestMenus`. */
    activeMenu: myCommunicationReducer.activeIndex,
    topics: myCommunicationReducer.lastTopics,
    posts: myCommunicationReducer.posts,
  },
};
type State = StateOf<typeof slices>;

/** Loads what the active menu item shows. Contests are loaded by category, the user's own outfits are not. */
function loadMenu({ activeMenu, activeCategory }: State['currentInfo']) {
  if (activeMenu === contestMenus.own) {
    return loadCurrentUserPosts.trigger({ Expand: outfitParts, TopicUType: 'CHL' });
  }
  if (!activeCategory) return null;
  const subStatuses = activeMenu === contestMenus.past ? 'FIN,APV' : 'CON,CAL';
  const Expand = 'Category,TopicMedias,PostFavourites,MyPost';
  const { CategoryId } = activeCategory;
  return loadChallengeTopics.trigger({ CategoryId, Expand, TopicUType: 'CHL', subStatuses });
}

const store = createScreenStore(slices, [
  // Contests are in the tenant's first category. Users can't choose another.
  onSuccess(loadCurrentUserCategories, (categories) =>
    categories?.[0] ? setActiveCategory.trigger(categories[0]) : null,
  ),
  onSet(setActiveCategory, (_category, { state }: EpicApi<State>) =>
    state.currentInfo.activeMenu === contestMenus.own ? null : loadMenu(state.currentInfo),
  ),
  onSet(setActiveIndex, (_menu, { state }: EpicApi<State>) => loadMenu(state.currentInfo)),
  // Earlier versions of the app may have stored contests on the device.
  onSuccess(loadChallengeTopics, (page) => {
    if (page?.Data) syncStore.remove(systemConst.challengetopics);
  }),
]);

/** The tab for outfit contests: running ones, past ones, and the user's own outfits. */
export class UserVote extends NativeLoader<ScreenProps<'UserVote'>> {
  override readonly store = store;

  override onOpen() {
    this.store.set(setActiveIndex, contestMenus.running);
    void this.store.sendRequest(loadCurrentUserCategories, {
      TopicUType: 'CHL',
      VisibilityCode: 'PUB',
      CategoryStatus: 'PUB',
    });
  }

  override onFocus() {
    const load = loadMenu(this.store.getState().currentInfo);
    if (load) this.store.dispatchToSlice(load);
  }

  override renderContent() {
    return <Content navigation={this.props.navigation} />;
  }
}

const FashionWeek = createFashionWeek<State>('currentInfo', [myCommunicationAction.loadCurrentUserCategories]);

function Content({ navigation }: Pick<ScreenProps<'UserVote'>, 'navigation'>) {
  return (
    <View style={styles.screen}>
      <FashionWeek navigation={navigation} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
