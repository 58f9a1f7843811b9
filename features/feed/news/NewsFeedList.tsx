import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { MessageList, type MessageListProps } from '../MessageList';
import { NewsFeed } from './NewsFeed';

export interface NewsFeedListProps extends MessageListProps {
  /** Whether these are the news for the signed-in person alone. */
  isOwner?: boolean;
  onNextPage?: (isOwner: boolean, pageNumber: number) => void;
  disableLoadMore?: boolean;
  /** Scrolls with the home page instead of filling a page of its own. */
  showOnHome?: boolean;
  emptyStateProps?: IEmptyStateProps;
}

export function NewsFeedList(props: NewsFeedListProps) {
  const { isOwner = false, onNextPage, disableLoadMore, showOnHome, emptyStateProps, ...list } = props;
  const empty = <EmptyState svg={<EmptyPicture name="newsFeed" />} {...emptyStateProps} />;
  return (
    <MessageList
      {...list}
      drawMessage={(newsFeed) => <NewsFeed newsFeed={newsFeed} />}
      drawPlaceholder={() => <NewsFeed newsFeed={null} />}
      empty={showOnHome ? <View style={styles.homeBox}>{empty}</View> : empty}
      onNextPage={disableLoadMore || !onNextPage ? undefined : (pageNumber) => onNextPage(isOwner, pageNumber)}
      scrollEnabled={!showOnHome}
    />
  );
}

export const createCurrentUserNewsFeedList = connectSlice(
  NewsFeedList,
  { messages: 'newsFeeds', pageInfo: 'newsFeedsPageInfo' },
  ({ send }) => ({
    onNextPage: (owner: boolean, PageNumber: number) =>
      send(myCommunicationAction.loadCurrentUserLastNewsFeeds.trigger({ owner, PageNumber })),
  }),
);

const styles = StyleSheet.create({ homeBox: { width: '100%', height: 200 } });
