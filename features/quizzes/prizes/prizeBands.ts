import type { Form, FormPrize, Id } from '#/data/records';
import { bandText, type Winners } from '#/features/missions/prizes/prizeBands';
import { decimalText } from '#/ui-kit/texts';

/** Ranks that win the same prizes. */
export interface FormPrizeBand extends Pick<FormPrize, 'MinLevel' | 'MaxLevel'> {
  /** The id of the band's first prize. */
  FormPrizeId: Id;
  prizes: FormPrize[];
}

/** The fields that tell whether a form ranks users or teams. */
export type RankedForm = Pick<Form, 'SourceUType' | 'StatisticPartyUType'>;

const isSameEnd = (one: number | null | undefined, other: number | null | undefined) =>
  (one ?? null) === (other ?? null);

/** Groups prizes by ranks, in the server's order. Prizes for single ranks ("PPC") appear in the ranking instead. */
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

/** Returns "İlk 3 Kişi", or the same for teams. Forms rank users unless they say otherwise. */
export const winnersText = (band: Winners, form: RankedForm | null | undefined): string =>
  bandText(band, form?.StatisticPartyUType ? form : null);

/** Makes a multiplier read like any other prize: "2 Puan". */
export const withBareValue = (prize: FormPrize): FormPrize => ({ ...prize, PrizeMechanism: undefined });

/** Returns "100 Puan", or for a multiplier "x2 Puan" or "%50 Puan". */
export function prizeCaption({ PrizeMechanism, PrizeValue: value = 0, ScoreType }: FormPrize): string {
  const amount =
    PrizeMechanism !== 'MLT'
      ? decimalText(value)
      : value > 1
        ? `x${decimalText(value)}`
        : `%${decimalText(value * 100)}`;
  return `${amount} ${ScoreType?.Name ?? ''}`.trim();
}
