import { settings } from '../settings';
import type { Row } from './Row';

export const transactionOptions = {
  /** Totals leave out declared sales that aren't approved yet. */
  hidesDeclared: ['Solvar', 'Hollisbrand*'],
  /** Transactions don't show the codes of activities and customers. */
  hidesTransactionCodes: ['Hollisbrand*'],
  /** Points are paid out to a payment card, whose name is also that of the expenses. */
  paysByCard: ['Zarel*'],
  expensesName: { 'Zarel*': 'Fundrix', others: 'Market' },
  /** Null means the default title, also below. Zarel uses uploads to correct payments. */
  uploadsName: { 'Zarel*': 'Mahsuplaşma', others: null },
  salesName: { 'Zarel*': 'Satış', others: null },
  /** Managers earn points from the sales of their team. */
  earnsFromTeam: ['Zarel*'],
  /** Managers can group these points by product or campaign. */
  groupsTeamEarnings: [{ appId: settings.zarelSecondAppId }],
  /** Users win goods, not only badges. */
  winsGoods: ['Dunmar'],
  /** Points can also be spent in the sister app. */
  hasSisterOrders: ['Dunmar*'],
  /** Totals include quizzes. */
  totalsQuizzes: ['Velmora*', 'Dunmar'],
  /** Transactions name the customer, and count pieces. */
  namesCustomers: ['DunmarIfa'],
  /** The label of a sale's code. Null means the default one. */
  actorTitle: { Dunmar: 'Fatura Numarası', others: null },
  /** Totals leave out uploads and expenses. */
  hidesUploads: ['DunmarIfa'],
} as const satisfies Record<string, Row>;
