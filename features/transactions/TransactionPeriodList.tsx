import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommonAction } from '#/data/common';
import { hasRoleClaim } from '#/data/core';
import type { Period } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { MenuEntry } from '#/ui-kit/menus/MenuEntry';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { activePeriod } from './periods';
import { periodName } from './periodName';
import { type Place, type PointFilter, SummaryType } from './Place';
import { setPlace } from './transactionStore';

interface Props {
  periods: readonly Period[] | null;
  activePeriodId: string | undefined;
  place: Place;
  onItemSelected: (period: Period) => void;
  onMove: (place: Place) => void;
}

/** The period in view, and which of its transactions. */
export function TransactionPeriodList({ periods, activePeriodId, place, onItemSelected, onMove }: Props) {
  const language = useLanguage();
  const { groupsTeamEarnings } = useTenant();
  const items = useMemo(
    () => periods?.map((period) => ({ ...period, Name: periodName(period) })),
    // Months are named in the language of the moment.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [periods, language],
  );
  const { summaryType } = place;
  const hasGroups = summaryType === SummaryType.Performance && groupsTeamEarnings && hasRoleClaim('MNG');
  const hasFilter = hasGroups || summaryType === SummaryType.Rewards || summaryType === SummaryType.Uploads;
  return (
    <View style={styles.row}>
      <View style={styles.periods}>
        <PrimaryMenu
          items={items}
          titleMember="Name"
          valueMember="BeginTime"
          activeItemValue={activePeriodId}
          onItemSelected={onItemSelected}
        >
          <Icon outline="calendar-blank-outline" size={20} />
        </PrimaryMenu>
      </View>
      {hasFilter && (
        <FilterMenu active={place.filter} hasGroups={hasGroups} onChange={(filter) => onMove({ ...place, filter })} />
      )}
    </View>
  );
}

const filters = (hasGroups: boolean): (readonly [PointFilter, string])[] => [
  [null, t('button_all')],
  ...(hasGroups
    ? ([
        ['group', 'Gruplu'],
        ['ACT', 'Ürün Gruplu'],
        ['MXN', 'Kampanya Gruplu'],
      ] as const)
    : []),
  [true, t('button_score')],
  [false, t('button_scoreless')],
];

interface FilterMenuProps {
  active: PointFilter;
  hasGroups: boolean;
  onChange: (filter: PointFilter) => void;
}

function FilterMenu({ active, hasGroups, onChange }: FilterMenuProps) {
  const anchor = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const choose = (filter: PointFilter) => {
    setOpen(false);
    onChange(filter);
  };
  return (
    <>
      <Touchable
        aria-label={t('button_filter')}
        ref={anchor}
        label="transaction_filter"
        aria-expanded={isOpen}
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={styles.filter}
      >
        <Icon name="filter" size={20} color="PrimaryColor" />
      </Touchable>
      <DropDown title={t('button_filter')} isOpen={isOpen} anchor={anchor} onClose={() => setOpen(false)}>
        {filters(hasGroups).map(([filter, name]) => (
          <MenuEntry key={name} isChosen={filter === active} onPress={() => choose(filter)}>
            <Text color={filter === active ? '#000' : '#555'} weight={filter === active ? '700' : '400'}>
              {name}
            </Text>
          </MenuEntry>
        ))}
      </DropDown>
    </>
  );
}

interface PeriodSlice {
  periods: Period[] | null;
  activePeriodId: string | number | null;
  place: Place;
}

export const createTransactionPeriodList = connectSlice(
  TransactionPeriodList,
  (slice: PeriodSlice) => ({
    periods: slice.periods,
    activePeriodId: activePeriod(slice)?.BeginTime,
    place: slice.place,
  }),
  ({ set }) => ({
    onItemSelected: ({ BeginTime }: Period) => set(myCommonAction.setActivePeriodId, BeginTime),
    onMove: (place: Place) => set(setPlace, place),
  }),
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  periods: { flex: 1 },
  filter: { marginLeft: 4, marginRight: 16 },
  item: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
});
