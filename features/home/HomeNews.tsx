import type { ReactElement, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useScreenStore } from '#/data/core';
import { myCommunicationAction } from '#/data/communication';
import { myOrganizationAction } from '#/data/organization';
import type { Commessage } from '#/data/records';
import { createCurrentUserNewsFeedList } from '#/features/feed/news/NewsFeedList';
import { reload } from '#/shell/manager/viewedParty';
import { notificationsArrived } from '#/shell/shellEvents';
import { type ListRef, Text } from '#/ui-kit/base';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import type { HomeState } from './homeSlices';

const News = createCurrentUserNewsFeedList<HomeState>('currentInfo');

interface Props {
  header: ReactElement;
  style: StyleProp<ViewStyle>;
  ref: Ref<ListRef<Commessage>>;
}

/** The news feed below the rest of the home screen. Pulling it down refreshes both. */
export function HomeNews({ header, style, ref }: Props) {
  const store = useScreenStore<HomeState>();
  const refresh = () => {
    store.dispatch(reload());
    void store.sendRequest(myOrganizationAction.loadCurrentUser, { Expand: 'GRP' });
    notificationsArrived.emit();
    return store.sendRequest(myCommunicationAction.loadCurrentUserLastNewsFeeds, { owner: false });
  };
  return (
    <News
      ref={ref}
      onRefresh={refresh}
      contentStyle={style}
      header={
        <>
          {header}
          <Text text="news_feed" size="HeaderSize" weight="700" role="heading" style={{ paddingHorizontal: 16 }} />
        </>
      }
      emptyStateProps={{
        title: null,
        description: t('feed_special_for_me_empty_state'),
        svg: <EmptyPicture name="newsFeed" />,
      }}
    />
  );
}
