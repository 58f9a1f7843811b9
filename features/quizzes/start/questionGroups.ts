import type { FormQuestionRule } from '#/data/records';

export interface QuestionGroup {
  count: number;
  /** For each correct answer. */
  score: number;
  /** For each question. 0 means no limit of its own. */
  seconds: number;
}

const prizesOf = (rule: FormQuestionRule) => rule.FormQuestionPrizes ?? [];

/** Rules with the same number of questions, time and prizes share a row. */
function isAlike(first: FormQuestionRule, rule: FormQuestionRule): boolean {
  const [prize] = prizesOf(rule);
  return (
    first.QuestionCount === rule.QuestionCount &&
    first.Duration === rule.Duration &&
    prizesOf(first).length === prizesOf(rule).length &&
    prizesOf(first).every((one) => one.PrizeType === prize?.PrizeType && one.PrizeValue === prize?.PrizeValue)
  );
}

export function questionGroups(rules: readonly FormQuestionRule[] | null | undefined): QuestionGroup[] {
  const groups: { first: FormQuestionRule; count: number }[] = [];
  for (const rule of rules ?? []) {
    const count = rule.QuestionCount ?? 0;
    const group = groups.find(({ first }) => isAlike(first, rule));
    if (group) group.count += count;
    else groups.push({ first: rule, count });
  }
  return groups.map(({ first, count }) => ({
    count,
    score: prizesOf(first)[0]?.PrizeValue ?? 0,
    seconds: first.Duration ?? 0,
  }));
}
