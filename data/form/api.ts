import type { ConversationTemplate, DuelInvitation, Id, Result } from '../records';
import { del, getList, getAsIs, patch, post, whole } from '../core/calls';
import { changing, telling } from '../core/facts';

export interface DuelRequest {
  /** Left out while no duel is on offer; the server then refuses. */
  FormDefinitionId?: Id;
  PartyUId: string;
  TargetPartyUId: string;
  /** seconds */
  InvitationWaitingDuration: number;
}
export interface DuelPoolRequest {
  FormDefinitionId: Id;
  /** seconds */
  InvitationWaitingDuration: number;
  PartyUId: null;
}
/** The other party of a duel request. */
type Rival = Pick<DuelRequest, 'PartyUId'>;

export const myFormApi = {
  requestDuel: changing(post<DuelRequest, Result>('/api/Duel/Requests', whole), 'duels'),
  acceptDuel: changing(patch<Rival, Result>('/api/Duel/Requests', undefined, { query: 'partyUId!=PartyUId' }), 'duels'),
  rejectDuel: changing(del<Rival, Result>('/api/Duel/Requests', 'partyUId!=PartyUId'), 'duels'),
  createPool: post<DuelPoolRequest, Result>('/api/Duel/Pool', whole),
  cancelPool: changing(
    del<Pick<DuelPoolRequest, 'FormDefinitionId'>, Result>('/api/Duel/Pool', 'formDefinitionId!=FormDefinitionId'),
    'duels',
  ),
  getDuelRequests: telling(getList<void, DuelInvitation>('/api/Duel/Requests'), 'duels'),
  getDuelConversationTemplates: getList<Id, ConversationTemplate>(
    '/api/Duel/ConversationTemplates',
    'formDefinitionId!={}',
  ),

  // Offered, but used by no page yet.
  sendReadyDuel: getAsIs<Id, unknown>('/api/Users/Current/Duel/Ready', 'formId!={}'),
};
