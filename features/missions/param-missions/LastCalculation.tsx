import { StyleSheet } from 'react-native';
import { Icon, Text } from '#/ui-kit/base';
import { Drawing } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { InfoTip } from '#/ui-kit/widgets/InfoTip';

/** Tells on a press up to when the figures count. */
export function LastCalculation({ lastCalculation, about }: { lastCalculation: string; about?: string }) {
  const { Colors } = useTheme();
  const { namesHomeCalculation } = useTenant();
  const tip = `${dateText(lastCalculation, 'DD.MM.YYYY HH:mm')} son tarihli faturaları ifade etmektedir.`;
  if (!namesHomeCalculation) {
    return (
      <InfoTip label="last_calculation" about={about} tip={tip} style={styles.icon}>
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
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 16,
  },
});
