import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import { type SliceApi, isSameId, tokenClaims } from '#/data/core';
import type { Category, User } from '#/data/records';
import { focusControl } from '#/platform/focus';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { t, type TextKey } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { blankDraft, type Draft, draftOf, type Drafts, messageOf, newTicket, sendMessage, setDraft } from './drafts';
import { MessageForm } from './MessageForm';
import { showNotSent, showSent } from './resultDialogs';
import { ticketTopics } from './ticketTopics';

interface TicketFormProps {
  categories: Category[] | null;
  user: User | null;
  drafts: Drafts;
  isLoading?: boolean;
  onChange: (draft: Draft) => void;
  onSubmit: (draft: Draft, category: Category) => unknown;
}

/** The form for a new ticket: its topic, a message and photos. */
function ApplicationFeedback({ categories, user, drafts, isLoading, onChange, onSubmit }: TicketFormProps) {
  const draft = draftOf(drafts, newTicket);
  const { Colors } = useTheme();
  const retry = useErrorRetry();
  const topicMenu = useRef<ViewInstance>(null);
  const subTopicMenu = useRef<ViewInstance>(null);
  const [isTopicMissing, setTopicMissing] = useState(false);
  const { topics, topic, subTopics, subTopic, chosen } = ticketTopics(categories, draft.categoryId);
  const name = user?.Name || tokenClaims()?.name || '';

  const send = () => {
    setTopicMissing(!chosen);
    return chosen ? onSubmit(draft, chosen) : focusControl((topic ? subTopicMenu : topicMenu).current);
  };
  const menu = {
    titleMember: 'Name',
    valueMember: 'CategoryId',
    showSingleItem: true,
    clickSingleItem: topics.length > 0,
    containerStyle: styles.menu,
    isInvalid: isTopicMissing && !chosen,
    onItemSelected: ({ CategoryId }: Category) => onChange({ ...draft, categoryId: CategoryId }),
  };
  return (
    <MessageForm
      draft={draft}
      title="feedback_description"
      topic={chosen?.Name}
      // `isLoading` is also true while the topics are loading, when the user can already write.
      isBusy={isLoading && draft.isSent}
      onChange={(change) => onChange({ ...draft, ...change })}
      onSend={send}
    >
      <Text size="HeaderSize" weight="700">{`${t('feedback_welcome')} ${name} 🚀`}</Text>
      <Text text="feedback_short_description" color="SecondaryTextColor" style={styles.intro} />
      <View style={[styles.divider, { backgroundColor: Colors.GrayBackground }]} />
      {retry && !topics.length ? (
        <LoadFailure onRetry={retry} isSmall />
      ) : (
        <Labeled text="feedback_topic">
          <PrimaryMenu
            {...menu}
            field={topicMenu}
            spokenTitle={t('feedback_topic')}
            items={topics}
            activeItemValue={topic?.CategoryId}
            placeholderText={t('feedback_select_topic')}
          />
        </Labeled>
      )}
      {subTopics.length > 0 && (
        <Labeled text="feedback_sub_topic">
          <PrimaryMenu
            {...menu}
            field={subTopicMenu}
            spokenTitle={t('feedback_sub_topic')}
            items={subTopics}
            activeItemValue={subTopic?.CategoryId}
            placeholderText={t('feedback_select_sub_topic')}
          />
        </Labeled>
      )}
    </MessageForm>
  );
}

function Labeled({ text, children }: { text: TextKey; children: ReactNode }) {
  return (
    <>
      <Text text={text} weight="600" style={styles.label} />
      {children}
    </>
  );
}

/** Saves the ticket, and then sends its first message. */
async function sendTicket(
  { sendSilently, screen, set }: SliceApi,
  draft: Draft,
  { CategoryId, Name }: Category,
): Promise<void> {
  const saveDraft = (now: Draft) => set(setDraft, { key: newTicket, draft: now });
  const sent = { ...draft, categoryId: CategoryId, isSent: true };
  saveDraft(sent);

  let { ticket } = draft;
  // After a failed attempt, the ticket may exist and only lack its message.
  if (!ticket || !isSameId(ticket.CategoryId, CategoryId)) {
    const saved = await sendSilently(myCommunicationAction.saveTopic, {
      ...(ticket && { TopicId: ticket.TopicId }),
      CategoryId,
      TopicUType: 'TKT',
      Status: 'PUB',
      Name,
      HasFilterParty: false,
      HasExcludeParty: false,
      Post: messageOf(draft),
    });
    if (!saved.isSuccess) {
      return showNotSent(screen, saved.refusal, { title: 'settings_exit_error', button: 'dialog_okay_upper' });
    }
    const topic = saved.data.Data ?? ticket;
    if (!topic?.TopicId) return showNotSent(screen, null);
    ticket = { ...topic, CategoryId };
    saveDraft({ ...sent, ticket });
  }
  const result = await sendSilently(sendMessage, { TopicId: ticket.TopicId, ...messageOf(draft) });
  if (!result.isSuccess) return showNotSent(screen, result.refusal);
  saveDraft(blankDraft);
  showSent(screen);
}

export const createCurrentUserApplicationFeedback = connectSlice(
  ApplicationFeedback,
  ['categories', 'user', 'drafts'],
  (api) => ({
    onChange: (draft: Draft) => api.set(setDraft, { key: newTicket, draft }),
    onSubmit: (draft: Draft, category: Category) => sendTicket(api, draft, category),
  }),
);

const styles = StyleSheet.create({
  intro: { marginTop: 8 },
  divider: { height: 1, marginTop: 16 },
  label: { marginTop: 16 },
  menu: { marginHorizontal: 0 },
});
