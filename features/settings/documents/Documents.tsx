import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationConst, myCommunicationReducer } from '#/data/communication';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { createCurrentUserDocuments } from './DocumentList';

const slices = {
  currentInfo: {
    hashtags: myCommunicationReducer.hashtags,
    hashtagCommessages: myCommunicationReducer.commessages,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** What the firm gives its people to read, by topic. */
export class Documents extends NativeLoader<ScreenProps<'Documents'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.props.navigation.setOptions({ title: t('navigation_documents') });
    this.store.dispatch(
      myCommunicationAction.loadHashtags.triggerWithName('currentInfo', { status: 'PUB', commessageUTypes: 'DOC' }),
    );
  }

  override renderContent() {
    return <DocumentList />;
  }
}

const { LoadHashtags, LoadCurrentUserCommessages } = myCommunicationConst;
const DocumentList = createCurrentUserDocuments<State>('currentInfo', [LoadHashtags, LoadCurrentUserCommessages]);
