import { settings } from '../settings';
import type { Row } from './Row';

export const transactionOptions = {
  /** What is declared but not approved yet stays out of the totals. */
  hidesDeclared: ['Solvar', 'Hollisbrand*'],
  /** Codes of activities and customers mean nothing to its people. */
  hidesTransactionCodes: ['Hollisbrand*'],
  /** Points go to a payment card, by the name of which the expenses go, too. */
  paysByCard: ['Zarel*'],
  expensesName: { 'Zarel*': 'Fundrix', others: 'Market' },
  /** Uploaded points settle what has been paid too much or too little. */
  uploadsName: { 'Zarel*': 'Mahsuplaşma', others: null },
  salesName: { 'Zarel*': 'Satış', others: null },
  /** Managers earn from what their people sell. */
  earnsFromTeam: ['Zarel*'],
  /** Managers sum these earnings up by product or campaign. */
  groupsTeamEarnings: [{ appId: settings.zarelSecondAppId }],
  /** Beside badges, people win goods. */
  winsGoods: ['Dunmar'],
  /** Points can also be spent in the sister application. */
  hasSisterOrders: ['Dunmar*'],
  /** The totals count quizzes, too. */
  totalsQuizzes: ['Velmora*', 'Dunmar'],
  /** Sales count by pieces, and go to customers with a name. */
  namesCustomers: ['DunmarIfa'],
  /** What the code is that comes with a sale. */
  actorTitle: { Dunmar: 'Fatura Numarası', others: null },
  /** People see neither uploads nor expenses. */
  hidesUploads: ['DunmarIfa'],
} as const satisfies Record<string, Row>;
