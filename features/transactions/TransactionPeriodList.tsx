import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { myCommonAction } from '#/data/common';
import { hasRoleClaim } from '#/data/core';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { MenuEntry } from '#/ui-kit/menus/MenuEntry';
import { t } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { createScorePeriodList } from './PeriodMenu';
import { isGrouping, type Place, type PointFilter, SummaryType } from './Place';
import { setPlace, type TransactionState } from './transactionStore';

interface Props {
  place: Place;
  onMove: (place: Place) => void;
}

/** Filters the transactions of the period. */
function TransactionFilter({ place, onMove }: Props) {
  const { groupsTeamEarnings, paysByCard } = useTenant();
  // The server only groups the user's own earnings.
  const isMember = useViewedKind() !== null;
  const { summaryType, path, filter } = place;
  const hasTeamFilter = summaryType === SummaryType.Performance && groupsTeamEarnings && hasRoleClaim('MNG');
  // With card payments, the first level of uploads lists movements of points, which all have points.
  const hasUploadFilter = summaryType === SummaryType.Uploads && (!paysByCard || !!path);
  const hasFilter = hasTeamFilter || summaryType === SummaryType.Rewards || hasUploadFilter;
  return (
    hasFilter && (
      <FilterMenu
        active={isMember && isGrouping(filter) ? null : filter}
        hasGroups={hasTeamFilter && !isMember}
        onChange={(chosen) => onMove({ ...place, filter: chosen })}
      />
    )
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
  const anchor = useRef<ViewInstance>(null);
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
        eventName="transaction_filter"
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

const Periods = createScorePeriodList<TransactionState>('currentInfo', [myCommonAction.loadPeriodDefinitionByParam]);
const Filter = connectSlice(TransactionFilter, ['place'], ({ set }) => ({
  onMove: (place: Place) => set(setPlace, place),
}))<TransactionState>('currentInfo');

/** The menus for the period and the filter. */
export function TransactionPeriodList() {
  return (
    <View style={styles.row}>
      <View style={styles.periods}>
        <Periods>
          <Icon outline="calendar-blank-outline" size={20} />
        </Periods>
      </View>
      <Filter />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  periods: { flex: 1 },
  filter: { marginLeft: 4, marginRight: 16 },
});
