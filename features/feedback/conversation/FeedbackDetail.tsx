import { createScreenStore, NativeLoader, onDone, onRefused, onSuccess, onUnknown, type Run, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import type { Id } from '#/data/records';
import { noteReadFeedback } from '#/shell/drawer/unreadFeedback';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { leaveFrom, tellMaybeSent, tellRefused } from '../writing/tellOutcome';
import { createFeedbackDetail } from './Conversation';

const { loadTopicPosts, saveTopic, setActiveTopic } = myCommunicationAction;
const { topicPosts, activeTopic } = myCommunicationReducer;

const slices = { currentInfo: { topicPosts, activeTopic } };
type State = StateOf<typeof slices>;

const wish = (TopicId: Id, PageNumber?: number) => ({
  TopicId,
  Expand: 'Party,Likes,Favourites,PostMedias',
  ...(PageNumber && { PageNumber }),
});

/** The oldest messages come first, so the latest answer may stand on a further page. */
const loadOn = onSuccess(loadTopicPosts, (page, { state }: Run<State>) => {
  const topic = state.currentInfo.activeTopic;
  if (!page?.HasNext || !topic) return null;
  return loadTopicPosts.trigger(wish(topic.TopicId, Number(page.PageNumber) + 1));
});

const store = createScreenStore(slices, [
  loadOn,
  onDone(saveTopic, () =>
    tell({
      in: 'Popup',
      title: 'dialog_success',
      text: 'feedback_marked_cmp',
      icon: 'success',
      button: 'dialog_okay',
      buttonKind: 'positiveButton',
      onPress: () => leaveFrom('FeedbackDetail'),
    }),
  ),
  onRefused(saveTopic, (refusal) => tellRefused(refusal, { in: 'Popup' })),
  onUnknown(saveTopic, () => tellMaybeSent('Popup')),
]);

/** What somebody and the firm have written to each other about a ticket. */
export class FeedbackDetail extends NativeLoader<ScreenProps<'FeedbackDetail'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    const { navigation, route } = this.props;
    navigation.setOptions({ title: t('feedback_my') });
    const topic = route.params?.topic;
    if (!topic) return;
    this.store.set(setActiveTopic, topic);
    noteReadFeedback(topic.TopicId);
  }

  /** Somebody may come back from writing a reply. */
  override onFocus() {
    const topic = this.props.route.params?.topic;
    if (topic) void this.store.ask(loadTopicPosts, wish(topic.TopicId));
  }

  override renderContent() {
    const topic = this.props.route.params?.topic;
    if (!topic) return null;
    return (
      <>
        <Conversation topic={topic} />
        <ConversationLoader />
      </>
    );
  }
}

const Conversation = createFeedbackDetail<State>('currentInfo');
const ConversationLoader = createLoader<State>('currentInfo', [
  loadTopicPosts,
  saveTopic,
]);
