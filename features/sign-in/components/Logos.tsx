/*
 * Stacks the tenant's logos, sized by screen width and limited by the height that the caller
 * grants.
 */
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { type LogoName, TenantLogo } from '#/ui-kit/pictures/TenantLogo';
import { useTenant } from '#/ui-kit/theme';

/** The width of each logo, as a fraction of the screen's width. */
const widthShares: Record<LogoName, number> = {
  Brellium: 0.8,
  Solvar: 0.8,
  Dunmar: 0.7,
  DunmarIfa: 0.8,
  Lumbek: 0.7,
  Hollisbrand: 0.8,
  Velmora: 0.6,
  TuvWendax: 0.6,
  Orvik: 0.35,
};
const shortScreenHeight = 750;
/**
 * Separates the logos and is also taken twice from the height of each. With a maxHeight of 300 and
 * two logos, each gets 300 / 2 - 2 × 16 = 118.
 */
const gap = 16;

/** The tenant's logos, scaled to fit above a form. */
export function Logos({ maxHeight }: { maxHeight: number }) {
  const screen = useScreenSize();
  const { logos } = useTenant();
  // The exception keeps this wide share from taking too much of a short screen.
  const shareOf = (name: LogoName) =>
    name === 'TuvWendax' && screen.height < shortScreenHeight ? 0.5 : widthShares[name];
  return (
    <View style={styles.logos}>
      {logos.map((name) => (
        <TenantLogo
          key={name}
          name={name}
          width={screen.width * shareOf(name)}
          maxHeight={maxHeight / logos.length - 2 * gap}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ logos: { alignItems: 'center', gap } });
