import { ILifelineType } from '#/data/form';
import type { OutlineIconName } from '#/ui-kit/base';

export const lifelineIcons: Readonly<Record<string, OutlineIconName | undefined>> = {
  [ILifelineType.SkipQuestion]: 'skip-next',
  [ILifelineType.DoubleChoiceAnswer]: 'numeric-2-circle-outline',
  [ILifelineType.ExtraTime]: 'timer-plus-outline',
  [ILifelineType.Freeze]: 'snowflake',
  [ILifelineType.FiftyFiftyChance]: 'fraction-one-half',
  [ILifelineType.ChangeQuestion]: 'swap-horizontal',
};
