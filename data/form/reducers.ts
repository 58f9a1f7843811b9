import type { ConversationTemplate, DuelInvitation } from '../records';
import { reducer } from '../core/reducers';
import { actions as a } from './actions';

export const slices = {
  rivalTimer: reducer<number | null>(null, a.setRivalTimer),
  duelRequests: reducer<DuelInvitation[] | null>(null, a.loadDuelRequests),
  duelConversationTemplates: reducer<ConversationTemplate[] | null>(null, a.loadDuelConversationTemplates),
};
