import { StyleSheet, View } from 'react-native';
import { myCommonAction } from '#/data/common';
import type { ScreenStore } from '#/data/core';
import type { PagedResult, ScoreTransaction } from '#/data/records';
import { createScorePeriodList } from '#/features/transactions/PeriodMenu';
import { useScreenSize } from '#/platform/screen';
import { Button, List, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { closeDialog, showCard } from '#/ui-kit/dialog';
import { dateText, t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import type { ProfileState } from '../own/profileStore';
import { balanceCard } from './balanceCard';

/** Opens a list of the points that the user has earned and spent. */
export function openScoreDetails(store: ScreenStore): void {
  store.set(myCommonAction.setActivePeriodId, null);
  void store.sendRequest(myCommonAction.loadPeriodDefinitionByParam, 'ActivityDashboard');
  showCard(t('menu_my_transactions'), <ScoreDetails />);
}

const Balances = createRemainingScores<ProfileState>('currentInfo');

const ScorePeriods = createScorePeriodList<ProfileState>('currentInfo', [myCommonAction.loadPeriodDefinitionByParam]);

const Movements = connectSlice(ScoreRows, { page: 'userScoreTransactions' })<ProfileState>('currentInfo', [
  myCommonAction.loadPeriodDefinitionByParam,
  myCommonAction.loadLastMonthPeriods,
]);

function ScoreDetails() {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  return (
    <View
      style={[styles.panel, { width: width * 0.9, height: height * 0.85, backgroundColor: Colors.DefaultBackground }]}
    >
      <Balances showScoreName scoreStyle={balanceCard} />
      <ScorePeriods />
      <View style={styles.row}>
        <Text weight="700" style={styles.date}>
          Tarih
        </Text>
        <Text weight="700" style={styles.grow}>
          Açıklama
        </Text>
        <Text weight="700">Puan</Text>
      </View>
      <Movements />
      <Button title="KAPAT" onPress={closeDialog} style={styles.close} />
    </View>
  );
}

const kinds: Record<string, string> = { Form: 'Quiz', Mission: 'Görev' };
const keyOf = ({ ScoreTransactionId }: ScoreTransaction) => ScoreTransactionId;

function ScoreRows({ page, isLoading }: { page: PagedResult<ScoreTransaction> | null; isLoading?: boolean }) {
  return (
    <List
      items={page?.Data}
      page={page}
      keyExtractor={keyOf}
      renderItem={({ item: movement }) => <ScoreRow movement={movement} />}
      isLoading={isLoading}
      empty={<EmptyState description={null} />}
    />
  );
}

function ScoreRow({ movement }: { movement: ScoreTransaction }) {
  const { Colors } = useTheme();
  const { ActionType, Score, ScoreType, TransactionTime, WinTime, ReferenceType, ScoreTransactionId } = movement;
  const isKnown = ActionType === 'I' || ActionType === 'O';
  const color = { I: '#5D9C39', O: '#DF2027' }[ActionType ?? ''] ?? Colors.SoftGray;
  // The sign is rendered separately, but some servers also return negative numbers.
  const Value = Math.abs(Score ?? 0);
  const value = { Id: ScoreTransactionId, Value, ...ScoreType, Name: '', ValueInfoType: '' };
  return (
    <View style={styles.row}>
      <Text size="SmallSize" style={styles.date}>
        {dateText(TransactionTime || WinTime, 'DD/MM/YYYY')}
      </Text>
      <Text size="SmallSize" numberOfLines={1} style={styles.grow}>
        {kinds[ReferenceType ?? '']}
      </Text>
      <View style={[styles.amount, { backgroundColor: isKnown ? '#EEFADA' : Colors.DefaultBackground }]}>
        {isKnown && Value > 0 && (
          <Text size={10} weight="700" color={color}>
            {ActionType === 'I' ? '+' : '-'}
          </Text>
        )}
        <ValueInfos
          valueInfos={[value]}
          useSeparator
          fontSize={10}
          iconColor={color}
          textStyle={{ color, fontWeight: '700' }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1, gap: 12, padding: 16, borderRadius: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36 },
  date: { width: 90 },
  grow: { flex: 1 },
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
  },
  close: { borderRadius: 36 },
});
