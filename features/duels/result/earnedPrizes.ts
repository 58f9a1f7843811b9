import { isSameId } from '#/data/core';
import type { Form, ValueInfo } from '#/data/records';

/** Returns what the user has won in a duel, with units. */
export function earnedPrizes(form: Form | null): ValueInfo[] {
  return (form?.FormPrizePartyStats ?? []).flatMap(({ FormPrizeId, TotalValue = 0 }) => {
    const prize = form?.FormPrizes?.find((one) => isSameId(one.FormPrizeId, FormPrizeId));
    if (!prize || TotalValue <= 0) return [];
    const { Icon = '', Abbreviation = '' } = prize.ScoreType ?? {};
    return [{ Id: FormPrizeId, Value: TotalValue, EarnedValue: TotalValue, Icon, Abbreviation }];
  });
}
