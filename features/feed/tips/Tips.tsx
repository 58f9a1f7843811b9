import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import { t, useLanguage } from '#/ui-kit/texts';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { createCurrentUserTipList } from './TipList';

const { loadCurrentUserTips } = myCommunicationAction;

const slices = {
  currentInfo: { tips: myCommunicationReducer.tips, tipsPageInfo: myCommunicationReducer.tipPageInfo },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Advice for everyday work. */
export class Tips extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(loadCurrentUserTips);
  }

  override renderContent() {
    return <SearchedTips />;
  }
}

const OwnTips = createCurrentUserTipList<State>('currentInfo');

function SearchedTips() {
  const { sendRequest } = useScreenStore();
  useLanguage();
  return (
    <View style={styles.screen}>
      <SearchBar
        onSearchChange={(Query) => void sendRequest(loadCurrentUserTips, { Query, PageSize: 25 })}
        containerStyle={styles.search}
      />
      <OwnTips emptyStateProps={{ title: t('tip_empty_state'), description: null }} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: { margin: 16 },
});
