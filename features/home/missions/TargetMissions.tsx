import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useScreenSize } from '#/platform/screen';
import { cardMargin, pageSizes } from '#/features/missions/param-missions/pageSizes';
import { TourZone } from '#/shell/tour/TourZone';
import type { HomeState } from '../homeSlices';
import { HomeMissions } from './HomeMissions';
import { MissionsEmpty } from './MissionsEmpty';

const tourStep =
  'Hedeflerim:Görevlerim sayfasından detayına ulaşabildiğin performans görevlerinin ön gösterimlerini burada bulursun.';

/** The same missions as elsewhere, without words below them, and a greeting where there are none. */
export function TargetMissions() {
  return (
    <TourZone zone={1} text={tourStep}>
      <HomeMissions hideNodeDetail renderEmptyState={() => <Empty />} />
    </TourZone>
  );
}

function Empty() {
  const { height } = useScreenSize();
  const params = useSelector(({ currentInfo }: HomeState) => currentInfo.params);
  const picture = params?.find(({ Name }) => Name === 'MissionCard')?.Value;
  return (
    <View style={styles.card}>
      <MissionsEmpty height={pageSizes(height, false).card} picture={picture} />
    </View>
  );
}

const styles = StyleSheet.create({ card: { margin: cardMargin } });
