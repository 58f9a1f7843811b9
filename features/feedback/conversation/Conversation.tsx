import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import { type SliceApi, useScreenStore } from '#/data/core';
import type { PagedResult, Post, Topic } from '#/data/records';
import { markFeedbackRead } from '#/shell/drawer/unreadFeedback';
import { Button, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showSheet } from '#/ui-kit/dialog';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTimer } from '#/ui-kit/useTimer';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { showNotSent } from '../writing/resultDialogs';
import { Message } from './Message';
import { TicketActions } from './TicketActions';

interface ConversationProps {
  topic: Topic;
  posts: PagedResult<Post> | null;
  onSolved: (topic: Topic) => void;
}

const scrollDelayMs = 200;

function Conversation({ topic, posts, onSolved }: ConversationProps) {
  const { isLoading, retry } = useLoadStatus();
  const { fetchNextPage } = useScreenStore();
  const messages = posts?.Data ?? [];
  const last = messages.at(-1)?.ReporterType;

  // Load all pages and scroll to the end, where the latest message is.
  const scrollView = useRef<ScrollViewInstance>(null);
  const timer = useTimer();
  useEffect(() => {
    if (!posts) return;
    void fetchNextPage(posts);
    timer.start(() => scrollView.current?.scrollToEnd({ animated: true }), scrollDelayMs);
  }, [posts, timer, fetchNextPage]);

  const isComplete = !!posts && !posts.HasNext;
  useEffect(() => {
    if (isComplete) markFeedbackRead(topic.TopicId);
  }, [isComplete, topic.TopicId]);

  const openActions = () => showSheet(t('actions'), <TicketActions topic={topic} onSolved={() => onSolved(topic)} />);
  return (
    <View style={styles.screen}>
      <ScrollView ref={scrollView} contentContainerStyle={styles.content}>
        {messages.map((post, index) => (
          <Message key={post.PostUId ?? index} post={post} status={topic.Status} />
        ))}
        {isLoading && !posts && <Placeholders />}
        {isComplete && !messages.length && (
          <EmptyState svg={<EmptyPicture name="feedback" />} title={t('feedback_message_empty')} description={null} />
        )}
        {retry && <LoadFailure onRetry={retry} isSmall={messages.length > 0} />}
        {last === 'USR' && <Text text="feedback_detail_message" align="center" color="SecondaryTextColor" />}
      </ScrollView>
      {last === 'SYS' && topic.Status !== 'CMP' && (
        <Button text="actions" variant="outline" onPress={openActions} style={styles.actions} />
      )}
    </View>
  );
}

const Placeholders = () => (
  <>
    <Skeleton height={130} radius={12} />
    <Skeleton height={130} radius={12} />
  </>
);

async function markSolved({ sendSilently, screen }: SliceApi, topic: Topic): Promise<void> {
  const result = await sendSilently(myCommunicationAction.saveTopic, { ...topic, Status: 'CMP' });
  if (!result.isSuccess) return showNotSent(screen, result.refusal);
  screen.showAlert({
    title: 'dialog_success',
    text: 'feedback_marked_cmp',
    icon: 'success',
    button: 'dialog_okay',
    buttonKind: 'positiveButton',
    onPress: () => screen.pop(),
  });
}

export const createFeedbackDetail = connectSlice(Conversation, { posts: 'topicPosts' }, (api) => ({
  onSolved: (topic: Topic) => markSolved(api, topic),
}));

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 16, gap: 12 },
  actions: { margin: 16 },
});
