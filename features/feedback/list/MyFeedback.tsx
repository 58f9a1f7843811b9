import { useSelector } from 'react-redux';
import { createScreenStore, NativeLoader, onFailure, onSuccess, type Run, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createCurrentUserMyFeedback } from './MyFeedbacks';

const { loadTopics, loadTopicPosts } = myCommunicationAction;
const { allTopics, topicPosts, activeTopic } = myCommunicationReducer;

const slices = { currentInfo: { allTopics, topicPosts, activeTopic } };
type State = StateOf<typeof slices>;

/** If its reader still waits for it. */
function openConversation({ state }: Run<State>) {
  const topic = state.currentInfo.activeTopic;
  if (topic && activeRouteName() === 'MyFeedback') navigate('FeedbackDetail', { topic });
}

const store = createScreenStore(slices, [
  onSuccess(loadTopicPosts, (posts, run: Run<State>) => (posts?.Data?.length ? openConversation(run) : null)),
  // There it says so, and can be asked for again.
  onFailure(loadTopicPosts, (_error, run: Run<State>) => openConversation(run)),
]);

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
    return <Content />;
  }
}

const Tickets = createCurrentUserMyFeedback<State>('currentInfo', [loadTopics]);
const TicketsLoader = createLoader<State>('currentInfo', [loadTopics]);

function Content() {
  // Whoever comes back from a conversation need not wait for what is there already.
  const isFirstLoad = useSelector(({ currentInfo }: State) => !currentInfo.allTopics);
  return (
    <>
      <Tickets />
      {isFirstLoad && <TicketsLoader />}
    </>
  );
}
