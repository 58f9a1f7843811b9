import {
  type ActionMeta,
  createScreenStore,
  NativeLoader,
  onDone,
  onFailure,
  onRefused,
  onSuccess,
  onUnknown,
  type Run,
  type StateOf,
} from '#/data/core';
import { myCommunicationAction } from '#/data/communication';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Topic } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemAction, systemReducer } from '#/shell/systemActions';
import { wayBack } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { blankDraft, type Draft, draftOf, drafts, messageOf, newTicket, sendMessage, setDraft } from './drafts';
import { TicketsButton } from './TicketsButton';
import { ticketTopics } from './ticketTopics';
import { tellMaybeSent, tellRefused, tellSent } from './tellOutcome';
import { createCurrentUserApplicationFeedback } from './TicketForm';

const { loadTopics, saveTopic } = myCommunicationAction;

const slices = { currentInfo: { categories: systemReducer.categories, user: myOrganizationReducer.user, drafts } };
type State = StateOf<typeof slices>;

const keep = (draft: Draft, meta: ActionMeta) => setDraft.trigger({ key: newTicket, draft }, meta);

/** A ticket is saved first, and then its first message. */
function sendFirstMessage(ticket: Topic, { meta, state }: Run<State>) {
  const draft = draftOf(state.currentInfo.drafts, newTicket);
  return [
    keep({ ...draft, ticket: { ...ticket, CategoryId: draft.categoryId } }, meta),
    sendMessage.trigger({ TopicId: ticket.TopicId, ...messageOf(draft) }),
  ];
}

/** A ticket whose answer was lost is among the own ones, still without a message. */
const findTicket = onSuccess(loadTopics, (page, run: Run<State>) => {
  const { categories, drafts } = run.state.currentInfo;
  const { chosen } = ticketTopics(categories, draftOf(drafts, newTicket).categoryId);
  const ticket = page?.Data?.find(({ Name, FirstPost }) => !FirstPost && Name === chosen?.Name);
  return ticket ? sendFirstMessage(ticket, run) : tellMaybeSent();
});

const store = createScreenStore(slices, [
  onDone(saveTopic, (answer, run: Run<State>) =>
    answer?.Data?.TopicId ? sendFirstMessage(answer.Data, run) : tellMaybeSent(),
  ),
  onRefused(saveTopic, (refusal) =>
    tellRefused(refusal, { title: 'settings_exit_error', button: 'dialog_okay_upper' }),
  ),
  onUnknown(saveTopic, () => loadTopics.trigger({ Statuses: 'PUB', Expand: 'FirstPost', TopicUType: 'TKT' })),
  findTicket,
  onFailure(loadTopics, () => tellMaybeSent()),
  onDone(sendMessage, (_answer, { meta }) => {
    tellSent(wayBack());
    return keep(blankDraft, meta);
  }),
  onRefused(sendMessage, (refusal) => tellRefused(refusal)),
  onUnknown(sendMessage, () => tellMaybeSent()),
]);

/** Opens a ticket. Under its second name the page asks a firm's managers for advice. */
export class Feedback extends NativeLoader<ScreenProps<'Feedback' | 'GiveAdvice'>> {
  override readonly store = store;
  private isBegun = false;

  override onOpen() {
    const { navigation, route } = this.props;
    if (route.name === 'Feedback') navigation.setOptions({ title: t('navigation_feedback') });
    const categoryId = route.params?.categoryId;
    // What has not got through is there again, and a link to another topic takes away nothing that is written.
    const former = draftOf(this.store.getState().currentInfo.drafts, newTicket);
    if (!former.isSent) {
      const draft = this.isBegun ? former : blankDraft;
      this.store.set(setDraft, { key: newTicket, draft: { ...draft, categoryId: categoryId ?? draft.categoryId } });
    }
    this.isBegun = true;
    void this.store.ask(systemAction.loadCurrentUserCategories, {
      TopicUType: 'TKT',
      CategoryStatus: 'PUB',
      VisibilityCode: 'PUB',
    });
    void this.store.ask(myOrganizationAction.loadCurrentUser, { Expand: 'TIT' });
  }

  override onFocus() {
    // The mark on it may have gone on one of the pages that it leads to.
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

const requests = [saveTopic, loadTopics, sendMessage];
const TicketForm = createCurrentUserApplicationFeedback<State>('currentInfo', requests);
const FormLoader = createLoader<State>('currentInfo', [saveTopic, sendMessage]);
