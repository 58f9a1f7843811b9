import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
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

/** The tenant's documents by topic. */
export class Documents extends NativeLoader<ScreenProps<'Documents'>> {
  override readonly store = store;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('navigation_documents') });
    void this.store.sendRequest(myCommunicationAction.loadHashtags, { status: 'PUB', commessageUTypes: 'DOC' });
  }

  override renderContent() {
    return <DocumentList />;
  }
}

const DocumentList = createCurrentUserDocuments<State>('currentInfo');
