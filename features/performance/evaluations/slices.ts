import { compare, sumOf } from '#/data/core';
import type { Evaluation } from '#/data/records';
import { shareOf } from './shareOf';

const palette = ['#FDA29B', '#84CAFF', '#A48AFB', '#FEC84B', '#AAF0C4'] as const;
const ownSlices = 4;

export interface Part {
  id: string;
  name: string;
  /** Percentage of the whole. */
  share: number;
  color: string;
  hasValues: boolean;
  /** The server hides the share from this user. */
  isHidden?: boolean;
}

/** Returns the parts of an evaluation, largest first. From the fifth on they have the same color. */
export function partsOf(children: readonly Evaluation[] | null | undefined): Part[] {
  const valueOf = ({ CurrentValueInfos }: Evaluation) => CurrentValueInfos?.[0]?.Value ?? 0;
  return [...(children ?? [])]
    .sort((a, b) => compare(valueOf(b), valueOf(a)))
    .map((child, place) => ({
      id: child.EvaluationUId,
      name: child.Name ?? '',
      share: shareOf(child)?.Value ?? 0,
      isHidden: shareOf(child)?.IsHidden,
      color: palette[Math.min(place, ownSlices)] ?? palette[0],
      hasValues: !!child.CurrentValueInfos?.length,
    }));
}

/** Returns the slices of the ring: the four largest parts, and one slice for all others. */
export function slicesOf(parts: readonly Part[]): Pick<Part, 'name' | 'share' | 'color' | 'isHidden'>[] {
  const filled = (part: Part) => part.hasValues;
  const rest = parts.slice(ownSlices).filter(filled);
  const others = {
    name: rest.map(({ name }) => name).join(', '),
    share: sumOf(rest.map(({ share }) => share)),
    color: palette[ownSlices],
    isHidden: rest.some(({ isHidden }) => isHidden),
  };
  return [...parts.slice(0, ownSlices).filter(filled), others]
    .filter(({ share }) => share > 0)
    .map(({ name, share, color, isHidden }) => ({ name, share, color, isHidden }));
}
