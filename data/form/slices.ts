import type { ConversationTemplate, DuelInvitation } from '../records';
import { slice } from '../core/slices';
import { myFormAction as a } from './actions';

export const myFormReducer = {
  rivalTimer: slice<number | null>(null, a.setRivalTimer),
  duelRequests: slice<DuelInvitation[] | null>(null, a.loadDuelRequests),
  duelConversationTemplates: slice<ConversationTemplate[] | null>(null, a.loadDuelConversationTemplates),
};
