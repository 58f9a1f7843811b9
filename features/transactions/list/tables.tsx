import type {
  FormPrizeScore,
  ManuelTransaction,
  MissionPrizeScore,
  OrderTransaction,
  RewardTransaction,
  ScoreTransaction,
} from '#/data/records';
import { numberSeparator, twoDecimals } from '#/data/core';
import { navigate } from '#/ui-kit/navigation';
import { dateText, t } from '#/ui-kit/texts';
import { type Line, showLines } from './showLines';
import { cellOf, type Column, dayColumn, type Table, valuesCell, valuesOf } from './TransactionTable';

// The zero-width space lets large text break between the days instead of within a number.
const daysCell = (begin: string | undefined, end: string | undefined) =>
  cellOf([dateText(begin, 'DD/MM/YY'), dateText(end, 'DD/MM/YY')].filter(Boolean).join('-\u200B'));

/** Points from missions that have ended. */
export const missionTable = (): Table<MissionPrizeScore> => ({
  keyOf: ({ Mission }, index) => Mission?.MissionId ?? index,
  columns: [
    { title: t('transaction_general_mission_name'), share: 1.4, render: ({ Mission }) => cellOf(Mission?.Name || '-') },
    { title: t('transaction_general_score'), render: ({ TotalScore }) => valuesCell(TotalScore) },
    {
      title: t('transaction_general_date'),
      share: 1.4,
      render: ({ Mission }) => daysCell(Mission?.BeginTime, Mission?.EndTime),
    },
  ],
  eventName: 'showMission',
  detailsOf: ({ Mission }) => ({ missionId: Mission?.MissionId }),
  open: ({ Mission }) => (Mission ? () => navigate('MissionDetail', { missionInfo: Mission }) : null),
});

/** Points from quizzes. */
export const quizTable = (): Table<FormPrizeScore> => ({
  keyOf: ({ Form }, index) => Form?.FormId ?? index,
  columns: [
    { title: 'Test Adı', share: 1.4, render: ({ Form }) => cellOf(Form?.Name || '-') },
    { title: t('transaction_general_score'), render: ({ TotalScore }) => valuesCell(TotalScore) },
    {
      title: t('transaction_general_date'),
      share: 1.4,
      render: ({ Form }) => daysCell(Form?.BeginTime, Form?.EndTime),
    },
  ],
  open: ({ Form }) => (Form ? () => navigate('StartQuiz', { formInfo: Form }) : null),
});

const kindOfGain = ({ SourceRewardUType, SourceActivityUId }: RewardTransaction): string | null => {
  if (SourceRewardUType == null) return SourceActivityUId == null ? null : 'Baz Kazanım';
  return SourceRewardUType === 'CMN' ? 'Komisyon Kazanım' : 'Bonus Kazanım';
};

/**
 * Points from badges, goods and the team's sales, single or grouped by their source. Both kinds of responses fill the
 * same slice. The rows tell which they are, since the filter may have changed after their request.
 */
export function rewardTable(rows: readonly RewardTransaction[] | undefined): Table<RewardTransaction> {
  const isSum = ({ Scores }: RewardTransaction) => !!Scores;
  const nameOf = (row: RewardTransaction) =>
    (isSum(row) ? row.SourceName : row.SourceActivityName || row.SourceMissionName) || '-';
  const scoresOf = (row: RewardTransaction) => valuesOf(row.Scores ?? row.RewardTransactionScores);
  const show = (row: RewardTransaction) => {
    const scores = scoresOf(row);
    const gain = kindOfGain(row);
    const lines: (Line | null | false)[] = [
      { title: t('transaction_name'), value: nameOf(row) },
      isSum(row)
        ? { title: 'Adet', value: String(row.TotalQuantity ?? 0) }
        : { title: t('transaction_who_one'), value: row.SourcePartyName || '-' },
      scores.length > 0 && { title: t('transaction_general_score'), value: scores },
      { title: t('win_time'), value: dateText(row.TransactionTime, 'DD/MM/YYYY') },
      gain !== null && !isSum(row) && { title: 'Kazanım Tipi', value: gain },
    ];
    showLines(
      lines.filter((line) => !!line),
      { negativeButton: { text: t('dialog_close') } },
    );
  };
  return {
    keyOf: ({ RewardTransactionId }, index) => RewardTransactionId ?? index,
    columns: [
      { title: t('transaction_name'), share: 1.4, render: (row) => cellOf(nameOf(row)) },
      {
        title: rows?.some(isSum) ? 'Adet' : t('transaction_who_one'),
        render: (row) => cellOf(isSum(row) ? row.TotalQuantity : row.SourcePartyName || '-'),
      },
      { title: t('transaction_general_score'), render: (row) => valuesCell(scoresOf(row)) },
      dayColumn(({ TransactionTime }) => TransactionTime),
    ],
    eventName: 'transaction_reward',
    open: (row) => () => show(row),
  };
}

const directions: Readonly<Record<string, string>> = { I: 'Ekleme İşlemi', O: 'Çıkartma İşlemi' };

/** Wide enough for the longer of the two texts. */
const directionColumn = <Row extends { ActionType?: string | null }>(): Column<Row> => ({
  title: t('transaction_general_action'),
  width: 96,
  startsLeft: true,
  render: ({ ActionType }) => cellOf(directions[ActionType ?? '']),
});

/** Points that the tenant's staff has added or deducted. */
export const uploadTable = (): Table<ManuelTransaction> => ({
  keyOf: ({ TransactionId }) => TransactionId,
  columns: [
    { title: t('transaction_general_description'), share: 1.4, render: ({ Summary }) => cellOf(Summary) },
    directionColumn(),
    {
      title: t('transaction_general_score'),
      render: ({ ManuelTransactionScores }) => valuesCell(valuesOf(ManuelTransactionScores)),
    },
    dayColumn(({ TransactionTime }) => TransactionTime),
  ],
});

const sources: Readonly<Record<string, string>> = { Form: 'Quiz', Mission: 'Görev' };

/** All movements of a user's points. */
export function movementTable(
  rows: readonly ScoreTransaction[] | undefined,
  fontScale: number,
): Table<ScoreTransaction> {
  const longest = Math.max(0, ...(rows ?? []).map(({ Score }) => numberSeparator(Score).length));
  return {
    keyOf: ({ ScoreTransactionId }) => ScoreTransactionId,
    columns: [
      {
        title: t('transaction_general_description'),
        share: 1.4,
        render: ({ ReferenceType = '', Explanation, Summary }) =>
          cellOf(sources[ReferenceType] ?? (Explanation || Summary)),
      },
      directionColumn(),
      {
        title: t('transaction_general_score'),
        // The icon needs 14, and each character up to 8.
        width: Math.max(54, 14 + 8 * longest * fontScale),
        startsLeft: true,
        render: ({ Score, ScoreType }) => valuesCell(valuesOf([{ Score, ScoreType }])),
      },
      dayColumn(({ TransactionTime, WinTime }) => TransactionTime ?? WinTime),
    ],
  };
}

const expenseColumns = () => ({
  what: {
    title: t('transaction_general_description'),
    share: 1.4,
    render: ({ Summary }: OrderTransaction) => cellOf(Summary),
  },
  day: dayColumn(({ WinTime, TransactionTime }: OrderTransaction) => WinTime ?? TransactionTime),
});

/** Orders in a market. */
export function orderTable(): Table<OrderTransaction> {
  const { what, day } = expenseColumns();
  return {
    keyOf: ({ TransactionId }) => TransactionId,
    columns: [
      what,
      {
        title: t('transaction_amount'),
        render: ({ Amount }) => cellOf(Amount ? numberSeparator(Amount, '.', true) : ' '),
      },
      { title: t('form_result'), render: () => null },
      day,
    ],
  };
}

const resultOf = (code: string | undefined) => {
  const result = code?.toLowerCase();
  return result === 'success' ? 'success' : result === 'refund' ? 'transaction_refund' : 'transaction_not_valid';
};

/** "1.149,90" */
const lira = (amount = 0) => {
  const [whole, cents] = twoDecimals(amount).split('.');
  return `${numberSeparator(whole)},${cents}`;
};

/** Payments with the user's card. */
export function cardTable(): Table<OrderTransaction> {
  const { what, day } = expenseColumns();
  return {
    keyOf: ({ TransactionId }) => TransactionId,
    columns: [
      what,
      { title: t('transaction_amount'), render: ({ Amount }) => cellOf(`${lira(Amount)}TL`) },
      { title: t('form_result'), render: ({ ResultCode }) => cellOf(t(resultOf(ResultCode))) },
      day,
    ],
  };
}
