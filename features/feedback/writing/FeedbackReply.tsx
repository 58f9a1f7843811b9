import dayjs from 'dayjs';
import { myCommunicationAction } from '#/data/communication';
import {
  createScreenStore,
  NativeLoader,
  onDone,
  onRefused,
  onUnknown,
  type Run,
  type StateOf,
  untold,
} from '#/data/core';
import type { Topic } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { noteAwaitedFeedback } from '#/shell/drawer/unreadFeedback';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { activeParams, navigateBack } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { blankDraft, type Draft, draftOf, type Drafts, drafts, sendMessage, setDraft } from './drafts';
import { MessageForm } from './MessageForm';
import { tellMaybeSent, tellRefused, tellSent } from './tellOutcome';

const slices = { currentInfo: { drafts } };
type State = StateOf<typeof slices>;

const keyOf = ({ TopicId }: Pick<Topic, 'TopicId'>) => String(TopicId);

/** Whoever is writing to another ticket by then stays there. */
function leave(key: string) {
  const topic = activeParams('FeedbackReply')?.topic;
  if (topic && keyOf(topic) === key) navigateBack(1);
}

/** The ticket waits for the firm again once the reply is there. */
const store = createScreenStore(slices, [
  onDone(sendMessage, (answer, { state }: Run<State>) => {
    const key = String(answer?.Data?.TopicId);
    tellSent(() => leave(key));
    const { ticket } = draftOf(state.currentInfo.drafts, key);
    if (!ticket) return null;
    noteAwaitedFeedback(ticket.TopicId);
    return [
      setDraft.trigger({ key, draft: { ...blankDraft, ticket } }),
      myCommunicationAction.saveTopic.trigger({ ...ticket, Status: 'PUB' }),
    ];
  }),
  onRefused(sendMessage, (refusal) => tellRefused(refusal, { in: 'Popup', button: 'settings_exit_dialog_close' })),
  onUnknown(sendMessage, () => tellMaybeSent('Popup')),
  untold(myCommunicationAction.saveTopic),
]);

/** One more message for a ticket. */
export class FeedbackReply extends NativeLoader<ScreenProps<'FeedbackReply'>> {
  override readonly store = store;

  override onOpen() {
    const ticket = this.props.route.params?.topic;
    if (!ticket) return;
    const key = keyOf(ticket);
    // What has not got through is there again.
    const before = draftOf(this.store.getState().currentInfo.drafts, key);
    const draft = { ...(before.isSent ? before : blankDraft), ticket };
    this.store.set(setDraft, { key, draft });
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
  onChange: (draft: Draft) => void;
  onSubmit: (draft: Draft) => unknown;
}

function ReplyForm({ topic, drafts: all, isLoading, onChange, onSubmit }: ReplyFormProps) {
  const draft = draftOf(all, keyOf(topic));
  return (
    <MessageForm
      draft={draft}
      title="feedback_reply_description"
      about={topic.Name}
      // Another ticket's reply may still be on its way.
      isBusy={isLoading && draft.isSent}
      onChange={(change) => onChange({ ...draft, ...change })}
      onSend={() => onSubmit(draft)}
    >
      <Text>{`${t('feedback_reply_message_1')}"${topic.Name ?? ''}"${t('feedback_reply_message_2')}`}</Text>
    </MessageForm>
  );
}

const Reply = connectSlice(ReplyForm, ['drafts'], ({ ask, set }) => {
  const keep = (draft: Draft) => draft.ticket && set(setDraft, { key: keyOf(draft.ticket), draft });
  return {
    onChange: keep,
    onSubmit(draft: Draft) {
      keep({ ...draft, isSent: true });
      const message = {
        TopicId: draft.ticket?.TopicId,
        Description: draft.text,
        BeginTime: dayjs(serverNow()).format('YYYY-MM-DDTHH:mm:ss'),
        ReporterType: 'USR',
        Status: 'PUB',
        PostMedias: draft.photos,
      };
      return ask(sendMessage, message);
    },
  };
})<State>('currentInfo', [sendMessage]);
