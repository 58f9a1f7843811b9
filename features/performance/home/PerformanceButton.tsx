/*
 * Draws one round button over the home screen that opens the trend without a chosen figure, and
 * marks it as a stop of the tour.
 */
import { StyleSheet } from 'react-native';
import { TourZone } from '#/shell/tour/TourZone';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';

const tourText = 'Performansım:Performansının gidişatını ve ekip arkadaşların arasındaki yerini buradan görebilirsin.';

/** Opens the user's performance from the home screen. */
export function PerformanceButton() {
  const { Elevation } = useTheme();
  const { skipsPerformanceTour } = useTenant();
  // The absolute position belongs to the zone, not to the button. So the zone stays for tenants
  // that skip the tour, and just its number becomes -1.
  return (
    <TourZone zone={skipsPerformanceTour ? -1 : 6} text={tourText} style={styles.place}>
      <Touchable
        aria-label={t('activity_performance')}
        onPress={() => navigate('EvoTrend')}
        style={[styles.button, Elevation.Level8]}
      >
        <Icon name="chart-line" size={24} color="#FFFFFF" />
      </Touchable>
    </TourZone>
  );
}

/**
 * The radius is just over half of 55, which makes the button a circle.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', right: 18, bottom: 10, zIndex: 2 },
  button: {
    width: 55,
    height: 55,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#454A4D',
  },
});
