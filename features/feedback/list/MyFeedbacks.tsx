import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import type { PagedResult, Topic } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { unreadFeedback } from '#/shell/drawer/unreadFeedback';
import { Icon, List, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { StateBadge } from '../StateBadge';
import { ticketState } from '../ticketStates';
import { UnreadDot } from '../UnreadDot';

interface MyFeedbacksProps {
  tickets: PagedResult<Topic> | null;
  isLoading?: boolean;
}

function MyFeedbacks({ tickets, isLoading }: MyFeedbacksProps) {
  const { height } = useScreenSize();
  useLanguage();
  // Render again when the user returns: opening a ticket has removed its unread dot.
  useIsScreenFocused();
  const unread = unreadFeedback();
  return (
    <View style={styles.screen}>
      <List
        items={tickets?.Data}
        page={tickets}
        keyExtractor={({ TopicId }) => TopicId}
        renderItem={({ item: topic }) => <Ticket topic={topic} isUnread={isSameId(unread, topic.TopicId)} />}
        isLoading={isLoading}
        loading={<Placeholders />}
        separator={Line}
        empty={
          <EmptyState
            svg={<EmptyPicture name="feedback" />}
            title={t('feedback_message_empty')}
            description={t('feedback_message_empty_desc')}
            containerStyle={[styles.empty, { height: height / 2 }]}
          />
        }
        contentStyle={styles.list}
      />
    </View>
  );
}

function Ticket({ topic, isUnread }: { topic: Topic; isUnread: boolean }) {
  return (
    <View style={styles.ticket}>
      <View style={styles.line}>
        <Text weight="700" style={styles.name}>
          {topic.Name}
        </Text>
        {isUnread && <UnreadDot />}
        <StateBadge {...ticketState(topic.Status)} />
      </View>
      <Text color="SecondaryTextColor" numberOfLines={2}>
        {topic.FirstPost?.Description?.replace(/\s+/g, ' ') ?? ' '}
      </Text>
      <View style={styles.line}>
        <Text size="SmallSize" color="SecondaryTextColor" style={styles.name}>
          {dateText(topic.BeginTime, 'DD.MM.YY • dddd')}
        </Text>
        <Touchable
          aria-label={`${t('feedback_detail')}: ${topic.Name}`}
          hitSlop={12}
          onPress={() => navigate('FeedbackDetail', { topic })}
          style={styles.detail}
        >
          <Text text="feedback_detail" weight="600" color="PrimaryColor" />
          <Icon outline="arrow-right" size={18} color="PrimaryColor" />
        </Touchable>
      </View>
    </View>
  );
}

function Line() {
  const { Colors } = useTheme();
  return <View style={{ height: 1, backgroundColor: Colors.GrayBackground }} />;
}

const Placeholders = () => (
  <>
    {[0, 1, 2, 3].map((row) => (
      <View key={row} style={styles.ticket}>
        <Skeleton width="60%" height={18} />
        <Skeleton height={18} />
        <Skeleton width="40%" height={14} />
      </View>
    ))}
  </>
);

export const createCurrentUserMyFeedback = connectSlice(MyFeedbacks, { tickets: 'allTopics' });

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { paddingHorizontal: 16, paddingVertical: 8 },
  ticket: { gap: 8, paddingVertical: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  empty: { flex: 0 },
});
