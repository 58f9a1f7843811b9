import { TourZone } from '#/shell/tour/TourZone';
import { HomeMissions, NoMissions } from './HomeMissions';

const tourStep =
  'Hedeflerim:Görevlerim sayfasından detayına ulaşabildiğin performans görevlerinin ön gösterimlerini burada bulursun.';

/** The same missions as elsewhere, without words below them, and a greeting where there are none. */
export function TargetMissions() {
  return (
    <TourZone zone={1} text={tourStep}>
      <HomeMissions hideNodeDetail renderEmptyState={() => <NoMissions />} />
    </TourZone>
  );
}
