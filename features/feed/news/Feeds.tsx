import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { createCurrentUserNewsFeedList } from './NewsFeedList';

const { loadCurrentUserLastNewsFeeds } = myCommunicationAction;

const slices = {
  currentInfo: {
    newsFeeds: myCommunicationReducer.newsFeeds,
    newsFeedsPageInfo: myCommunicationReducer.newsFeedUserPageInfo,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** News for all users of the tenant, or only for the signed-in user. */
export class Feeds extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(loadCurrentUserLastNewsFeeds, { owner: false });
  }

  override renderContent() {
    return <News />;
  }
}

const NewsList = createCurrentUserNewsFeedList<State>('currentInfo');

function News() {
  const { sendRequest } = useScreenStore();
  const [isOwner, setOwner] = useState(false);
  useLanguage();
  const choose = ({ value }: { value: boolean }) => {
    setOwner(value);
    void sendRequest(loadCurrentUserLastNewsFeeds, { owner: value });
  };
  return (
    <View style={styles.screen}>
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
  screen: { flex: 1 },
  menu: { marginHorizontal: 16 },
});
