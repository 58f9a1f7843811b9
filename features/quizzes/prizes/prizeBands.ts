import type { Form, FormPrize, Id } from '#/data/records';
import { bandText, type Winners } from '#/features/missions/prizes/prizeBands';
import { decimalText } from '#/ui-kit/texts';

/** Ranks that win the same prizes. */
export interface FormPrizeBand extends Pick<FormPrize, 'MinLevel' | 'MaxLevel'> {
  /** That of the band's first prize, which stands for the band. */
  FormPrizeId: Id;
  prizes: FormPrize[];
}

/** Whom a form ranks. */
export type RankedForm = Pick<Form, 'SourceUType' | 'StatisticPartyUType'>;

const isSameEnd = (one: number | null | undefined, other: number | null | undefined) =>
  (one ?? null) === (other ?? null);

/** In the order in which the server names their first prizes. Prizes for single places stand in the ranking itself. */
export function formPrizeBands(prizes: readonly FormPrize[] | null | undefined): FormPrizeBand[] {
  const bands: FormPrizeBand[] = [];
  for (const prize of prizes ?? []) {
    if (prize.PrizeMechanism === 'PPC') continue;
    const { FormPrizeId, MinLevel, MaxLevel } = prize;
    const band = bands.find((one) => isSameEnd(one.MinLevel, MinLevel) && isSameEnd(one.MaxLevel, MaxLevel));
    if (band) band.prizes.push(prize);
    else bands.push({ FormPrizeId, MinLevel, MaxLevel, prizes: [prize] });
  }
  return bands;
}

/** "İlk 3 Kişi". Without a word about whom it ranks, a form is for persons. */
export const winnersText = (band: Winners, form: RankedForm | null | undefined): string =>
  bandText(band, form?.StatisticPartyUType ? form : null);

/** Where a prize that multiplies reads like any other: "2 Puan". */
export const withBareValue = (prize: FormPrize): FormPrize => ({ ...prize, PrizeMechanism: undefined });

/** "100 Puan", and for a prize that multiplies "x2 Puan" or "%50 Puan". */
export function prizeCaption({ PrizeMechanism, PrizeValue: value = 0, ScoreType }: FormPrize): string {
  const amount =
    PrizeMechanism !== 'MLT'
      ? decimalText(value)
      : value > 1
        ? `x${decimalText(value)}`
        : `%${decimalText(value * 100)}`;
  return `${amount} ${ScoreType?.Name ?? ''}`.trim();
}
