import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { createCurrentUserMyFeedback } from './MyFeedbacks';

const slices = { currentInfo: { allTopics: myCommunicationReducer.allTopics } };

const store = createScreenStore(slices);

/** The tickets that the user has created. */
export class MyFeedback extends NativeLoader<ScreenProps<'MyFeedback'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('feedback_my') });
  }

  override onFocus() {
    const query = { Statuses: 'ANS,PUB,CMP,CNL', Expand: 'FirstPost', TopicUType: 'TKT' };
    void this.store.sendRequest(myCommunicationAction.loadTopics, query);
  }

  override renderContent() {
    return <Tickets />;
  }
}

const Tickets = createCurrentUserMyFeedback<StateOf<typeof slices>>('currentInfo');
