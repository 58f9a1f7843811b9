import { map } from 'rxjs';
import type { ConversationTemplate, DuelInvitation, Id, Result } from '../records';
import { wrapCall, del, getList, patch, post, wholePayload } from '../core/calls';
import { invalidatesTags, providesTags } from '../core/tags';

export interface DuelRequest {
  /** Missing if the tenant has no duels at the moment. The server then refuses the request. */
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

const getDuelRequests = getList<void, DuelInvitation>('/api/Duel/Requests');
const isPending = ({ Status }: DuelInvitation) => Number(Status === 'PND');
/** Duels in play come before pending requests, since the banner and the lobby show only the first one. */
const getSortedDuelRequests = wrapCall<void, DuelInvitation[]>(getDuelRequests, () =>
  getDuelRequests().pipe(map((requests) => [...requests].sort((a, b) => isPending(a) - isPending(b)))),
);

// `core/calls.ts` explains the notation of query strings.
export const api = {
  requestDuel: invalidatesTags(post<DuelRequest, Result>('/api/Duel/Requests', wholePayload), 'duels'),
  acceptDuel: invalidatesTags(
    patch<Rival, Result>('/api/Duel/Requests', undefined, { query: 'partyUId=PartyUId!' }),
    'duels',
  ),
  rejectDuel: invalidatesTags(del<Rival, Result>('/api/Duel/Requests', 'partyUId=PartyUId!'), 'duels'),
  createPool: post<DuelPoolRequest, Result>('/api/Duel/Pool', wholePayload),
  cancelPool: invalidatesTags(
    del<Pick<DuelPoolRequest, 'FormDefinitionId'>, Result>('/api/Duel/Pool', 'formDefinitionId=FormDefinitionId!'),
    'duels',
  ),
  getDuelRequests: providesTags(getSortedDuelRequests, 'duels'),
  getDuelConversationTemplates: getList<Id, ConversationTemplate>(
    '/api/Duel/ConversationTemplates',
    'formDefinitionId={}!',
  ),
};
