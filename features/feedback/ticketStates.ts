import type { TextKey } from '#/ui-kit/texts';

interface TicketState {
  text?: TextKey;
  color: string;
  background: string;
}

const states: Record<string, TicketState> = {
  ANS: { text: 'feedback_answered', color: '#027A48', background: '#ECFDF3' },
  PUB: { text: 'feedback_waiting', color: '#5925DC', background: '#F4F3FF' },
  CMP: { text: 'feedback_completed', color: '#027A48', background: '#ECFDF3' },
  CNL: { text: 'feedback_cancelled', color: '#DD1686', background: '#FDF3F9' },
};

export const ticketState = (status: string | undefined): TicketState =>
  states[status ?? ''] ?? { color: '#027A48', background: '#ECFDF3' };
