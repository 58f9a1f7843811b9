import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { myCommunicationAction, myCommunicationConst, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type ScreenStore, type StateOf } from '#/data/core';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { createCurrentUserNewsFeedList } from './NewsFeedList';

const slices = {
  currentInfo: {
    newsFeeds: myCommunicationReducer.newsFeeds,
    newsFeedsPageInfo: myCommunicationReducer.newsFeedUserPageInfo,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

const loadNews = (owner: boolean) =>
  myCommunicationAction.loadCurrentUserLastNewsFeeds.triggerWithName('currentInfo', { owner });

/** What is new in the firm, or for the signed-in person alone. */
export class Feeds extends NativeLoader {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.store.dispatch(loadNews(false));
  }

  override renderContent() {
    return <News />;
  }
}

const NewsList = createCurrentUserNewsFeedList<State>('currentInfo', [myCommunicationConst.LoadCurrentUserNewsFeeds]);

function News() {
  const { Colors } = useTheme();
  const { dispatch } = useStore() as ScreenStore;
  const [isOwner, setOwner] = useState(false);
  useLanguage();
  const choose = ({ value }: { value: boolean }) => {
    setOwner(value);
    dispatch(loadNews(value));
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <SecondaryMenu
        items={[
          { value: false, title: t('feed_general') },
          { value: true, title: t('feed_special_for_me') },
        ]}
        activeItemValue={isOwner}
        onItemSelected={choose}
        singleContainerStyle={styles.menu}
      />
      <NewsList
        isOwner={isOwner}
        emptyStateProps={{
          svg: <EmptyPicture name="newsFeed" />,
          title: null,
          description: t(isOwner ? 'feed_special_for_me_empty_state' : 'feed_general_empty_state'),
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  menu: { marginHorizontal: 16 },
});
