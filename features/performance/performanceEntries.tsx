import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore } from '#/data/core';
import type { Evaluation, EvaluationDashboardItem } from '#/data/records';
import { managerSlices } from '#/shell/manager/viewedParty';
import { Button } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { openQuickDeclaration } from './declaring/QuickDeclaration';
import { EvaluationDashboard } from './home/ActivityPerformance';
import { EvaluationCards } from './home/EvaluationCards';
import { FloatingButton } from './home/FloatingButton';
import { MiniCards } from './home/MiniCards';
import { RootEvaluationCard } from './home/RootEvaluationCard';
import { AreaChart } from './trend/AreaChart';

const evaluation = (id: string, Name: string, Value: number, GrowingRate: number): Evaluation => ({
  EvaluationUId: id,
  Name,
  GrowingRate,
  CurrentValueInfos: [{ Id: 1, Value, ValueInfoType: 'SCR', Icon: 'star' }],
  PreviousValueInfos: [{ Id: 1, Value: Value / 2, ValueInfoType: 'SCR', Icon: 'star' }],
  CurrentTransactionSummary: '<p>Bu ay kapanan satışlar.</p>',
});
const parts = [evaluation('e2', 'SGS Günlük', 7, 1), evaluation('e3', 'UOH Günlük', 4, -1)];
const items: EvaluationDashboardItem[] = [
  { id: 1, RootEvaluation: evaluation('e1', 'Satış Puanı', 1234.5, 12), ChildrenEvaluation: parts },
  { id: 2, RootEvaluation: evaluation('e4', 'İptal Oranı', 3, 0) },
];

const store = createScreenStore({ currentInfo: managerSlices });

export const performanceEntries: GalleryEntry[] = [
  { title: 'EvaluationCards', render: () => <EvaluationCards evaluationDashboard={items} /> },
  { title: 'MiniCards', render: () => <MiniCards evaluations={parts} /> },
  {
    title: 'RootEvaluationCard',
    render: () => (
      <>
        {items.map((item, index) => (
          <RootEvaluationCard key={item.id} item={item} index={index} width={300} />
        ))}
      </>
    ),
  },
  {
    title: 'Activities of a colleague',
    render: () => (
      <Provider store={store}>
        <EvaluationDashboard
          activePeriodCode="7C1E5A90-3B64-4D2F-8A17-52E0C9F4B603"
          referenceUId="u2"
          evaluationDashboard={null}
          paramActivities={[{ Code: 'SLS', Activities: [{ ActivityUId: 'a1', Name: 'Telefon' }] }]}
          activeUserUId={null}
          currentUserPartyUId="u2"
          teammateUserPartyUId="u1"
          cardSize={260}
          hideHeader
        />
      </Provider>
    ),
  },
  { title: 'AreaChart', render: () => <AreaChart values={[12, 30, 18, 26]} width={320} height={160} gridLines={4} /> },
  { title: 'QuickDeclaration', render: () => <Button title="Hızlı Veri Girişi" onPress={openQuickDeclaration} /> },
  {
    title: 'FloatingButton',
    render: () => (
      <View style={styles.page}>
        <FloatingButton activeMission={null} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({ page: { height: 240 } });
