import { StyleSheet } from 'react-native';
import { isTenantOf } from '#/config/isTenantOf';
import { Icon, Text } from '#/ui-kit/base';
import { Drawing } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { InfoTip } from '#/ui-kit/widgets/InfoTip';

/** Which tenants' people know the tip by a name instead of a sign. */
function isNamed(themeKey: string): boolean {
  return themeKey === 'Dunmar' || isTenantOf(themeKey, 'Solvar', 'Velmora');
}

/** Tells on a press up to when the figures count. */
export function LastCalculation({ lastCalculation }: { lastCalculation: string }) {
  const { AppTheme, Colors } = useTheme();
  const tip = `${dateText(lastCalculation, 'DD.MM.YYYY HH:mm')} son tarihli faturaları ifade etmektedir.`;
  if (!isNamed(AppTheme)) {
    return (
      <InfoTip label="last_calculation" tip={tip} style={styles.icon}>
        <Icon outline="information-outline" size={24} color="PrimaryDarkColor" />
      </InfoTip>
    );
  }
  return (
    <InfoTip label="last_calculation" tip={tip} style={[styles.chip, { backgroundColor: Colors.LightGray }]}>
      <Drawing name="lastTransaction" size={15} fillSecondary={Colors.PrimaryTextColor} />
      <Text size="SmallSize">Son İşlem</Text>
    </InfoTip>
  );
}

const styles = StyleSheet.create({
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, paddingVertical: 5, borderRadius: 16 },
});
