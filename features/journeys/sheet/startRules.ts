import dayjs from 'dayjs';
import type { Form, LeaderboardEntry } from '#/data/records';
import { ownRow } from '#/features/quizzes/results/rankingRules';
import { canRunAgain, isRunOver } from '#/features/quizzes/start/startRules';
import { serverNow } from '#/platform/serverClock';
import { t, type TextKey } from '#/ui-kit/texts';
import { isEndless } from '#/ui-kit/texts/dateText';

const isClosed = (form: Form | null, now: number) => !!form?.EndTime && now > Date.parse(form.EndTime);

export type StationAction = 'join' | 'start' | 'again' | 'continue';

/** Returns what the user can do next with a form, or null for nothing. */
export function stationAction(form: Form | null, now = serverNow()): StationAction | null {
  if (isClosed(form, now)) return null;
  if (!isRunOver(form)) return form?.IsJoin ? 'start' : 'join';
  if (canRunAgain(form)) return 'again';
  return form?.IsJoin ? 'continue' : null;
}

interface Theory {
  target: number;
  /** Texts for the unit of the target, and for its meaning. */
  unit: TextKey | null;
  description: TextKey | null;
  /** Null before the first run. */
  result: { value: number; label: TextKey; isMet: boolean } | null;
}

const measures: Record<string, { reach: [TextKey, TextKey]; avoid: [TextKey, TextKey] }> = {
  CNT: {
    reach: ['quiz_theory_type_count', 'quiz_theory_type_count_wws'],
    avoid: ['quiz_theory_type_incorrect', 'quiz_theory_type_count_wls'],
  },
  SCR: {
    reach: ['quiz_theory_type_score', 'quiz_theory_type_score_wws'],
    avoid: ['quiz_theory_type_score', 'quiz_theory_type_score_wls'],
  },
  DUR: {
    reach: ['quiz_theory_type_duration', 'quiz_theory_type_duration_wws'],
    avoid: ['quiz_theory_type_duration', 'quiz_theory_type_duration_wls'],
  },
};

/** Returns the rule for passing and the result of the latest run, or null if the form has no such rule. */
export function theoryOf(form: Form | null): Theory | null {
  const { FormTheory, TheoryType = '', TheoryValue: target, Stat, QuestionCount = 0 } = form ?? {};
  if (!target) return null;
  const isToReach = FormTheory === 'WWS';
  const [unit = null, description = null] = measures[TheoryType]?.[isToReach ? 'reach' : 'avoid'] ?? [];
  const right = Stat?.CorrectAnswer ?? 0;
  const value = isToReach ? right : QuestionCount - right;
  // The number of answers doesn't tell whether a target in points or seconds was met, but the status of the run does.
  const isCounted = TheoryType !== 'SCR' && TheoryType !== 'DUR';
  const isPassed = Stat?.Status === 'CMP' || Stat?.Status === 'FIN';
  const isMet = isCounted ? (isToReach ? value >= target : value < target) : isPassed;
  const label = isToReach ? 'quiz_theory_type_count' : 'quiz_theory_type_incorrect';
  return { target, unit, description, result: Stat ? { value, label, isMet } : null };
}

/** Returns "2 gün 5 saat", or on the last day "5 saat 30 dakika". */
export function remainingText(endTime: string | null | undefined, now = new Date(serverNow())): string {
  if (!endTime || isEndless(endTime)) return '';
  const left = Math.max(0, dayjs(endTime).diff(now, 'minute') || 0);
  const [days, hours, minutes] = [Math.floor(left / 1440), Math.floor(left / 60) % 24, left % 60];
  return [
    days > 0 && `${days} ${t('days')}`,
    hours > 0 && `${hours} ${t('hours')}`,
    days === 0 && `${minutes} ${t('minutes')}`,
  ]
    .filter(Boolean)
    .join(' ');
}

type Rows = readonly LeaderboardEntry[] | null;

/**
 * Returns how to show the user's rank below the top three: as a card in a short ranking, otherwise as text. Null if the
 * ranking is empty.
 */
export function ownPlace(form: Form | null, rows: Rows): { row?: LeaderboardEntry; isCard: boolean } | null {
  if (!rows?.length) return null;
  const found = form?.IsJoin && rows.length > 5 ? ownRow(form, rows) : undefined;
  const row = found?.Rank && found.Rank > 3 ? found : undefined;
  const ranked = rows.filter(({ Rank }) => Rank && Rank > 0).length;
  return { row, isCard: !!row && ranked <= 4 };
}
