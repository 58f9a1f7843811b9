import type { Form } from '#/data/records';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Returns "01:30", or "01:02:05" from one hour on. Whole days are dropped. */
export function msToTime(ms: number): string {
  const seconds = Math.floor(ms / 1000);
  const hours = Math.floor(seconds / 3600) % 24;
  const rest = [Math.floor(seconds / 60) % 60, seconds % 60];
  return (hours ? [hours, ...rest] : rest).map(twoDigits).join(':');
}

/** Returns what an invitation says about its duel, with "-" for unknown values. */
export function duelFacts(form: Form | null) {
  const seconds = Number(form?.CompletionDuration ?? 0);
  const groups = (form?.FormQuestions ?? []).flatMap(({ QuestionGroup }) => QuestionGroup?.Name ?? []);
  return {
    questions: form?.QuestionCount ? twoDigits(Number(form.QuestionCount)) : '-',
    time: seconds > 0 ? msToTime(seconds * 1000) : '-',
    groups: groups.join(', ') || '-',
  };
}
