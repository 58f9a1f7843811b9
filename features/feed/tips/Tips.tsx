import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { myCommunicationAction, myCommunicationConst, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type ScreenStore, type StateOf } from '#/data/core';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { createCurrentUserTipList, tipsPerPage } from './TipList';

const slices = {
  currentInfo: { tips: myCommunicationReducer.tips, tipsPageInfo: myCommunicationReducer.tipPageInfo },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

const loadTips = (Query: string) =>
  myCommunicationAction.loadCurrentUserTips.triggerWithName('currentInfo', {
    PageNumber: 1,
    PageSize: tipsPerPage,
    Query,
  });

/** Advice for everyday work. */
export class Tips extends NativeLoader {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.store.dispatch(loadTips(''));
  }

  override renderContent() {
    return <SearchedTips />;
  }
}

const OwnTips = createCurrentUserTipList<State>('currentInfo', [myCommunicationConst.LoadCurrentUserTips]);

function SearchedTips() {
  const { Colors } = useTheme();
  const { dispatch } = useStore() as ScreenStore;
  const [query, setQuery] = useState('');
  useLanguage();
  const search = (text: string) => {
    setQuery(text);
    dispatch(loadTips(text));
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <SearchBar onSearchChange={search} containerStyle={styles.search} />
      <OwnTips
        query={query}
        loader={{ fullSize: false }}
        emptyStateProps={{ title: t('tip_empty_state'), description: null }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { margin: 16 },
});
