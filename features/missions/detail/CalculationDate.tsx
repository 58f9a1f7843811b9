import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { serverNow } from '#/platform/serverClock';
import { Icon, Text } from '#/ui-kit/base';
import { Drawing } from '#/ui-kit/pictures';
import { dateText, t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { InfoTooltip } from '#/ui-kit/widgets/InfoTooltip';

/** Shows the time of the last calculation when it is pressed. Until then it has a dot. */
export function LastCalculation({ lastTransactionTime }: { lastTransactionTime: string }) {
  const { Colors } = useTheme();
  const { namesCalculation: isChip } = useTenant();
  const [isNew, setNew] = useState(() => serverNow() > Date.parse(lastTransactionTime));
  return (
    <InfoTooltip
      eventName="last_calculation"
      labelSuffix={isChip ? undefined : t('last_transaction_time').trim()}
      tip={`${t('last_transaction_time').trim()} ${dateText(lastTransactionTime, 'DD.MM.YYYY HH:mm')}`}
      duration={3000}
      onOpen={() => setNew(false)}
      style={isChip ? styles.chip : styles.icon}
    >
      {isChip ? (
        <>
          <Drawing name="lastTransaction" size={15} fill={Colors.PrimaryDarkColor} />
          <Text size="SmallSize">Son İşlem</Text>
        </>
      ) : (
        <Icon outline="information-outline" size={24} color="PrimaryDarkColor" />
      )}
      {isNew && <View style={[styles.dot, !isChip && styles.onIcon, { backgroundColor: Colors.ErrorColor }]} />}
    </InfoTooltip>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginHorizontal: 12,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 0.5,
    borderColor: '#E3E8EF',
    borderRadius: 16,
    backgroundColor: '#F8FAFC',
  },
  icon: { width: 32, height: 32, marginHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', top: 0, right: 4, width: 6, height: 6, borderRadius: 3 },
  onIcon: { top: 4, right: 4 },
});
