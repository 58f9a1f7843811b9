import type { ReactNode } from 'react';
import { myCommonAction } from '#/data/common';
import type { Period } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { useLanguage } from '#/ui-kit/texts';
import { periodName } from './periodName';
import { activePeriod, type Periods } from './periods';

interface Props {
  periods: readonly Period[] | null;
  active: Period | undefined;
  onItemSelected: (period: Period) => void;
  /** Shown before the name. */
  children?: ReactNode;
}

function PeriodMenu({ periods, active, ...menu }: Props) {
  useLanguage();
  return (
    <PrimaryMenu
      {...menu}
      items={periods?.map((period) => ({ ...period, Name: periodName(period) }))}
      titleMember="Name"
      valueMember="BeginTime"
      activeItemValue={active?.BeginTime}
    />
  );
}

/** A menu with the last months or quarters, newest first. */
export const createScorePeriodList = connectSlice(
  PeriodMenu,
  (slice: Periods) => ({ periods: slice.periods, active: activePeriod(slice) }),
  ({ set }) => ({
    onItemSelected: ({ BeginTime }: Period) => set(myCommonAction.setActivePeriodId, BeginTime),
  }),
);
