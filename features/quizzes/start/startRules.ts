import type { Form } from '#/data/records';
import { t, type TextKey } from '#/ui-kit/texts';

type MaybeForm = Partial<Form> | null | undefined;

/** True if the current run has ended, passed or not. */
export const isRunOver = (form: MaybeForm) => !!form?.Stat && form.Stat.Status !== 'CON';

/** Some servers send these numbers as texts. */
const runsOf = (form: MaybeForm) => ({
  allowed: Number(form?.MaxInstanceCount ?? 0),
  played: Number(form?.Stat?.Instance ?? 0),
});

/** Users who have taken the reward can't play the form again. */
export function canRunAgain(form: MaybeForm): boolean {
  const { allowed, played } = runsOf(form);
  return played > 0 && allowed > played && form?.Stat?.Status !== 'FIN';
}

export type StartAction = 'again' | 'complete' | 'join' | 'start' | 'ranking';

/** Returns what the user can do with a form, in the order of the buttons. */
export function startActions(form: MaybeForm): StartAction[] {
  const isOver = isRunOver(form);
  const isSurvey = form?.FormUType === 'SRVY';
  const actions: StartAction[] = [];
  if (isOver && canRunAgain(form)) actions.push('again');
  if (isOver && !isSurvey && !['FLR', 'FIN'].includes(form?.Stat?.Status ?? '')) actions.push('complete');
  if (!form?.IsJoin) actions.push('join');
  else if (!isOver) actions.push('start');
  else if (!isSurvey) actions.push('ranking');
  return actions;
}

const practicallyUnlimited = 200;

/** Returns how often the user can still take part: "-" for never or unknown, null if it isn't worth showing. */
export function chancesLeft(form: MaybeForm): string | null {
  const { allowed, played } = runsOf(form);
  if (form?.FormUType === 'SRVY') return null;
  if (!allowed || form?.Stat?.Status === 'FIN') return '-';
  if (played) return allowed > played ? String(allowed - played) : '-';
  return allowed < practicallyUnlimited ? String(allowed) : null;
}

const targets: Record<string, [toReach: TextKey, notToReach: TextKey]> = {
  CNT: ['quiz_theory_type_count_wws', 'quiz_theory_type_count_wls'],
  SCR: ['quiz_theory_type_score_wws', 'quiz_theory_type_score_wls'],
  DUR: ['quiz_theory_type_duration_wws', 'quiz_theory_type_duration_wls'],
};

/** Returns the rule for passing, such as "Tamamlaman İçin Gereken Hedef Doğru", or null if there is none. */
export function passRule(form: MaybeForm): string | null {
  if (!form || !(Number(form.TheoryValue) > 0)) return null;
  const target = targets[form.TheoryType ?? '']?.[form.FormTheory === 'WWS' ? 0 : 1];
  return [t('quiz_theory_required_1'), target ? t(target) : '', t('quiz_theory_required_2')]
    .map((part) => part.trim())
    .filter(Boolean)
    .join(' ');
}

/** Returns "2 dk 5 sn", or nothing for 0. Forms last less than a day. */
export function durationText(seconds: number | string | null | undefined): string {
  const all = Math.max(0, Math.floor(Number(seconds) || 0));
  const parts: [number, TextKey][] = [
    [Math.floor(all / 3600) % 24, 'hours_sort'],
    [Math.floor(all / 60) % 60, 'minutes_sort'],
    [all % 60, 'seconds_sort'],
  ];
  return parts
    .filter(([amount]) => amount > 0)
    .map(([amount, unit]) => `${amount} ${t(unit)}`)
    .join(' ');
}
