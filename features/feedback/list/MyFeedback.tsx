import { createScreenStore, NativeLoader, onSuccess, type Run, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationConst, myCommunicationReducer } from '#/data/communication';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createCurrentUserMyFeedback } from './MyFeedbacks';

const { loadTopics, loadTopicPosts } = myCommunicationAction;
const { allTopics, topicPosts, activeTopic } = myCommunicationReducer;

const slices = { currentInfo: { allTopics, topicPosts, activeTopic } };
type State = StateOf<typeof slices>;

/** A conversation opens once there is something in it, if its reader still waits for it. */
const openConversation = onSuccess(loadTopicPosts, (posts, { state }: Run<State>) => {
  const topic = state.currentInfo.activeTopic;
  if (topic && posts?.Data?.length && activeRouteName() === 'MyFeedback') navigate('FeedbackDetail', { topic });
});

const store = createScreenStore(slices, [openConversation]);

/** The tickets that somebody has opened. */
export class MyFeedback extends NativeLoader<ScreenProps<'MyFeedback'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('feedback_my') });
  }

  override onFocus() {
    void this.store.ask(loadTopics, { Statuses: 'ANS,PUB,CMP,CNL', Expand: 'FirstPost', TopicUType: 'TKT' });
  }

  override renderContent() {
    return (
      <>
        <Tickets />
        <TicketsLoader />
      </>
    );
  }
}

const Tickets = createCurrentUserMyFeedback<State>('currentInfo', [myCommunicationConst.Topics]);
const TicketsLoader = createLoader<State>('currentInfo', [myCommunicationConst.Topics]);
