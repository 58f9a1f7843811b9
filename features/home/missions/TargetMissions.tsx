/*
 * Places the mission carousel in a zone of the tour, on the tenant's background colour if it has
 * one.
 */
import { StyleSheet } from 'react-native';
import { TourZone } from '#/shell/tour/TourZone';
import { useTenant } from '#/ui-kit/theme';
import { HomeMissions, NoMissions } from './HomeMissions';

const tourStep =
  'Hedeflerim:Görevlerim sayfasından detayına ulaşabildiğin performans görevlerinin ön gösterimlerini burada bulursun.';

/** `HomeMissions` without descriptions, and with an encouraging card if there is no mission. */
export function TargetMissions() {
  const { homeFigureBackground } = useTenant();
  // `NoMissions` is returned as an element and not called as a function, so its hooks belong to a
  // component of its own and not to the carousel that calls `renderEmptyState`.
  return (
    <TourZone zone={1} text={tourStep} style={{ backgroundColor: homeFigureBackground ?? undefined }}>
      <HomeMissions hideNodeDetail containerStyle={styles.low} renderEmptyState={() => <NoMissions />} />
    </TourZone>
  );
}

const styles = StyleSheet.create({ low: { minHeight: 0 } });
