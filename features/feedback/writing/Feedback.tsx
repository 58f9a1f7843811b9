import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myCommunicationAction } from '#/data/communication';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemAction, systemReducer } from '#/shell/systemActions';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { blankDraft, draftOf, drafts, newTicket, sendMessage, setDraft } from './drafts';
import { TicketsButton } from './TicketsButton';
import { createCurrentUserApplicationFeedback } from './TicketForm';

const { saveTopic } = myCommunicationAction;

const slices = { currentInfo: { categories: systemReducer.categories, user: myOrganizationReducer.user, drafts } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Creates a ticket. Under the route name `GiveAdvice`, managers use the same form to give advice. */
export class Feedback extends NativeLoader<ScreenProps<'Feedback' | 'GiveAdvice'>> {
  override readonly store = store;
  private wasOpened = false;

  override onOpen() {
    const { navigation, route } = this.props;
    if (route.name === 'Feedback') navigation.setOptions({ title: t('navigation_feedback') });
    const categoryId = route.params?.categoryId;
    // Keep a message that couldn't be sent. A link to another topic keeps the text of an open form, too.
    const previous = draftOf(this.store.getState().currentInfo.drafts, newTicket);
    if (!previous.isSent) {
      const draft = this.wasOpened ? previous : blankDraft;
      this.store.set(setDraft, { key: newTicket, draft: { ...draft, categoryId: categoryId ?? draft.categoryId } });
    }
    this.wasOpened = true;
    void this.store.sendRequest(systemAction.loadCurrentUserCategories, {
      TopicUType: 'TKT',
      CategoryStatus: 'PUB',
      VisibilityCode: 'PUB',
    });
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser, { Expand: 'TIT' });
  }

  override onFocus() {
    // The screens that this button opens may have removed its unread dot.
    this.props.navigation.setOptions({ headerRight: () => <TicketsButton /> });
  }

  override renderContent() {
    return (
      <>
        <TicketForm />
        <FormLoader />
      </>
    );
  }
}

const requests = [saveTopic, sendMessage];
const TicketForm = createCurrentUserApplicationFeedback<State>('currentInfo', requests);
const FormLoader = createLoader<State>('currentInfo', requests);
