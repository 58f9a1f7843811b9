import { StyleSheet, View } from 'react-native';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { MessageList, type MessageListProps } from '../MessageList';
import { NewsFeed } from './NewsFeed';

export interface NewsFeedListProps extends MessageListProps {
  /** Scrolls with the home screen instead of by itself. */
  showOnHome?: boolean;
  emptyStateProps?: IEmptyStateProps;
}

export function NewsFeedList(props: NewsFeedListProps) {
  const { showOnHome, emptyStateProps, ...list } = props;
  const empty = <EmptyState svg={<EmptyPicture name="newsFeed" />} {...emptyStateProps} />;
  return (
    <MessageList
      {...list}
      renderMessage={(newsFeed) => <NewsFeed newsFeed={newsFeed} />}
      renderPlaceholder={() => <NewsFeed newsFeed={null} />}
      empty={showOnHome ? <View style={styles.homeBox}>{empty}</View> : empty}
      scrollEnabled={!showOnHome}
    />
  );
}

export const createCurrentUserNewsFeedList = connectSlice(NewsFeedList, {
  messages: 'newsFeeds',
  pageInfo: 'newsFeedsPageInfo',
});

const styles = StyleSheet.create({ homeBox: { width: '100%', height: 200 } });
