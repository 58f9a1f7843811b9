import dayjs from 'dayjs';
import { myCommunicationAction } from '#/data/communication';
import { type SliceApi, createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { Topic } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { expectFeedbackReply } from '#/shell/drawer/unreadFeedback';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { t } from '#/ui-kit/texts';
import { blankDraft, type Draft, draftOf, type Drafts, drafts, sendMessage, setDraft } from './drafts';
import { MessageForm } from './MessageForm';
import { showNotSent, showSent } from './resultDialogs';

const slices = { currentInfo: { drafts } };
type State = StateOf<typeof slices>;

const keyOf = ({ TopicId }: Pick<Topic, 'TopicId'>) => String(TopicId);

const store = createScreenStore(slices);

export class FeedbackReply extends NativeLoader<ScreenProps<'FeedbackReply'>> {
  override readonly store = store;

  override onOpen() {
    const ticket = this.props.route.params?.topic;
    if (!ticket) return;
    const key = keyOf(ticket);
    // Keep a reply that hasn't got through.
    if (!draftOf(this.store.getState().currentInfo.drafts, key).isSent) {
      this.store.set(setDraft, { key, draft: blankDraft });
    }
  }

  override renderContent() {
    const topic = this.props.route.params?.topic;
    return topic && <Reply topic={topic} />;
  }
}

interface ReplyFormProps {
  topic: Topic;
  drafts: Drafts;
  isLoading?: boolean;
  onChange: (topic: Topic, draft: Draft) => void;
  onSubmit: (topic: Topic, draft: Draft) => unknown;
}

function ReplyForm({ topic, drafts: all, isLoading, onChange, onSubmit }: ReplyFormProps) {
  const draft = draftOf(all, keyOf(topic));
  return (
    <MessageForm
      draft={draft}
      title="feedback_reply_description"
      topic={topic.Name}
      // The reply that is being sent may belong to another ticket.
      isBusy={isLoading && draft.isSent}
      onChange={(change) => onChange(topic, { ...draft, ...change })}
      onSend={() => onSubmit(topic, draft)}
    >
      <Text>{`${t('feedback_reply_message_1')}"${topic.Name ?? ''}"${t('feedback_reply_message_2')}`}</Text>
    </MessageForm>
  );
}

/** Sends the reply, and then sets the ticket to waiting again. */
async function reply({ sendSilently, screen, set }: SliceApi, topic: Topic, draft: Draft): Promise<void> {
  const key = keyOf(topic);
  set(setDraft, { key, draft: { ...draft, isSent: true } });
  const result = await sendSilently(sendMessage, {
    TopicId: topic.TopicId,
    Description: draft.text,
    BeginTime: dayjs(serverNow()).format('YYYY-MM-DDTHH:mm:ss'),
    ReporterType: 'USR',
    Status: 'PUB',
    PostMedias: draft.photos,
  });
  if (!result.isSuccess) {
    return showNotSent(screen, result.refusal, { button: 'settings_exit_dialog_close' });
  }
  set(setDraft, { key, draft: blankDraft });
  expectFeedbackReply(topic.TopicId);
  void sendSilently(myCommunicationAction.saveTopic, { ...topic, Status: 'PUB' });
  showSent(screen);
}

const Reply = connectSlice(ReplyForm, ['drafts'], (api) => ({
  onChange: (topic: Topic, draft: Draft) => api.set(setDraft, { key: keyOf(topic), draft }),
  onSubmit: (topic: Topic, draft: Draft) => reply(api, topic, draft),
}))<State>('currentInfo', [sendMessage]);
