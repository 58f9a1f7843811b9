/*
 * Shows a button that opens a small tooltip with the time of the last calculation. A press takes
 * away the dot, starts the closing timer and measures the button; the measured place both
 * positions the tooltip and makes the modal visible. The timer, a press outside or a request to
 * close sets the place back to null.
 */
import { useEffect, useRef, useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon, Text, Touchable } from '../../../ui-kit/base';
import { isTeamRanking } from '../../../ui-kit/missions/tenantRules';
import { Drawing } from '../../../ui-kit/pictures';
import { dateText, t } from '../../../ui-kit/texts';
import { useTheme } from '../../../ui-kit/theme';

const shownMs = 3000;

/** Tells on a press when the figures were last worked out. A dot marks a time that nobody has looked at yet. */
export function LastCalculation({ lastTransactionTime }: { lastTransactionTime: string }) {
  const { AppTheme, Colors } = useTheme();
  const { width } = useWindowDimensions();
  // Worked out at mounting only, so a later change of the time does not bring the dot back. A time
  // in the future or one that cannot be parsed gives no dot, since a comparison with NaN is false.
  const [isNew, setNew] = useState(() => Date.now() > Date.parse(lastTransactionTime));
  const [place, setPlace] = useState<{ top: number; right: number } | null>(null);
  // The wrapping view is marked as not collapsable, as Android may otherwise drop it from the
  // native tree and leave nothing to measure.
  const button = useRef<View>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer still running when the component goes would otherwise set the state of something
  // unmounted.
  useEffect(() => () => clearTimeout(timer.current), []);

  const open = () => {
    setNew(false);
    // A new press starts the full three seconds again; the timer of an earlier press would close
    // the tooltip too soon.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setPlace(null), shownMs);
    // The place is in window coordinates, as the modal covers the window. In a window 390 wide, a
    // button at x 346, y 50 and 32 by 32 in size gives top 88 and right 12; the right margin never
    // falls below 8.
    button.current?.measureInWindow((x, y, ownWidth, height) =>
      setPlace({ top: y + height + 6, right: Math.max(8, width - x - ownWidth) }),
    );
  };
  const isChip = isTeamRanking(AppTheme) && AppTheme !== 'DunmarIfa';
  return (
    <View ref={button} collapsable={false}>
      <Touchable
        label="last_calculation"
        onPress={open}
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
        {isNew && <View style={[styles.dot, { backgroundColor: Colors.ErrorColor }]} />}
      </Touchable>
      <Modal visible={!!place} transparent animationType="fade" onRequestClose={() => setPlace(null)}>
        <Touchable
          accessibilityLabel="last_calculation_close"
          activeOpacity={1}
          style={StyleSheet.absoluteFill}
          onPress={() => setPlace(null)}
        />
        {place && (
          <View style={[styles.tooltip, place, { backgroundColor: Colors.PrimaryDarkColor }]}>
            <Text size="SmallSize" color="PrimaryInvertedColor">
              {`${t('last_transaction_time').trim()} ${dateText(lastTransactionTime, 'DD.MM.YYYY HH:mm')}`}
            </Text>
          </View>
        )}
      </Modal>
    </View>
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
  dot: { position: 'absolute', top: 1, right: 1, width: 6, height: 6, borderRadius: 3 },
  tooltip: { position: 'absolute', maxWidth: 280, borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
});
