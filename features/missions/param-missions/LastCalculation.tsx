/*
 * Turns the date of the latest invoices into one Turkish sentence and puts it in an `InfoTooltip`
 * for three seconds, where the tenant's settings choose between a bare icon and a chip with words.
 */
import { StyleSheet } from 'react-native';
import { Icon, Text } from '#/ui-kit/base';
import { Drawing } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { InfoTooltip } from '#/ui-kit/widgets/InfoTooltip';

/** Shows the date of the latest invoices in the values when it is pressed. */
export function LastCalculation({ lastCalculation, labelSuffix }: { lastCalculation: string; labelSuffix?: string }) {
  const { Colors } = useTheme();
  const { namesHomeCalculation } = useTenant();
  // Built before the branch, so both variants explain the date with the same sentence.
  const tip = `${dateText(lastCalculation, 'DD.MM.YYYY HH:mm')} son tarihli faturaları ifade etmektedir.`;
  // The bare icon has no words of its own, so only this variant passes on `labelSuffix`, for which
  // `PageHeader` gives its title.
  if (!namesHomeCalculation) {
    return (
      <InfoTooltip eventName="last_calculation" labelSuffix={labelSuffix} tip={tip} duration={3000} style={styles.icon}>
        <Icon outline="information-outline" size={24} color="PrimaryDarkColor" />
      </InfoTooltip>
    );
  }
  return (
    <InfoTooltip
      eventName="last_calculation"
      tip={tip}
      duration={3000}
      style={[styles.chip, { backgroundColor: Colors.LightGray }]}
    >
      <Drawing name="lastTransaction" size={15} fillSecondary={Colors.PrimaryTextColor} />
      <Text size="SmallSize">Son İşlem</Text>
    </InfoTooltip>
  );
}

/**
 * The icon's box is 32 wide and high, larger than the 24 of the picture in it.
 */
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
