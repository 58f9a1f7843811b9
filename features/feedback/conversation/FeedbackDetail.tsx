import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createFeedbackDetail } from './Conversation';

const { loadTopicPosts, saveTopic } = myCommunicationAction;

const slices = { currentInfo: { topicPosts: myCommunicationReducer.topicPosts } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** The messages of a ticket. */
export class FeedbackDetail extends NativeLoader<ScreenProps<'FeedbackDetail'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('feedback_my') });
  }

  /** The user may return from writing a reply. */
  override onFocus() {
    const TopicId = this.props.route.params?.topic.TopicId;
    if (!TopicId) return;
    // All pages are loaded, one after another, to show the latest message.
    const options = { PageSize: 100, Expand: 'Party,Likes,Favourites,PostMedias' };
    void this.store.sendRequest(loadTopicPosts, { TopicId, ...options });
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
const ConversationLoader = createLoader<State>('currentInfo', [saveTopic]);
