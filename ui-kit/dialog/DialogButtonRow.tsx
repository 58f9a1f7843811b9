/*
 * Draws up to two buttons for the dialog in `state` and passes presses to `host.press` with the
 * same button object that the state holds. The host stores that object as `awaitedButton` while an
 * awaited action runs, and the new state makes the row disable the other button. Hidden and
 * missing buttons are treated alike, and a plain spacer takes the row's place when neither button
 * is left.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, Touchable } from '../base';
import { UnreadDialogContext } from '../base/UnreadDialogContext';
import { readableOn, useTheme } from '../theme';
import type { DialogButton, DialogHost, DialogState } from './DialogHost';

export interface DialogButtonRowProps {
  host: DialogHost;
  state: DialogState;
  areRound?: boolean;
  /** One above the other instead of side by side. */
  isStacked?: boolean;
}

export function DialogButtonRow({ host, state, areRound, isStacked }: DialogButtonRowProps) {
  const { Colors, Space } = useTheme();
  const isUnread = !!use(UnreadDialogContext);
  // Filters for drawing only: the state keeps the hidden button, because `handleBackPress` still
  // looks for it there.
  const unlessHidden = (button?: DialogButton | null) => (button?.isHidden ? null : button);
  const positiveButton = unlessHidden(state.buttons?.positiveButton);
  const negativeButton = unlessHidden(state.buttons?.negativeButton);
  if (!positiveButton && !negativeButton) return <View style={styles.spacer} />;

  const render = (button: DialogButton, kind: 'positive' | 'negative', fill: string, textColor: string) => {
    // Compared by identity, so a copy of the awaited button would count as the other one. The
    // awaited button itself isn't disabled here, but `press` ignores it while `awaitedButton` is
    // set.
    const isBlocked = !!state.awaitedButton && state.awaitedButton !== button;
    const isDisabled = button.isDisabled || isBlocked;
    // `{ text: 'Close' }` only closes, so it takes touches even while `isUnread` is true. An
    // `onPress`, or `defaultClose: false`, makes this false.
    const onlyCloses = !button.onPress && button.defaultClose !== false;
    const suffix = button.accessibilityLabel ? `_${button.accessibilityLabel}` : '';
    return (
      <Touchable
        eventName={`dialog_${kind}_button${suffix}`}
        eventParams={button.eventParams}
        hitSlop={{ top: 4, bottom: 4 }}
        disabled={isDisabled}
        pointerEvents={isUnread && !onlyCloses ? 'none' : undefined}
        onPress={() => host.press(button)}
        style={[
          styles.button,
          isStacked ? styles.stacked : { flex: 1, marginHorizontal: Space.Small },
          { backgroundColor: fill, borderColor: textColor, borderRadius: areRound ? 50 : Space.Small },
          state.useStyle && state.buttonStyle,
          isDisabled && styles.disabled,
        ]}
      >
        <Text
          size="SmallSize"
          weight="700"
          color={readableOn(fill, textColor, Colors.PrimaryDarkColor)}
          align="center"
          numberOfLines={2}
          style={state.useStyle && state.buttonTextStyle}
        >
          {button.text}
        </Text>
      </Touchable>
    );
  };

  // The positive button comes first in both layouts, so it is on top when stacked.
  return (
    <View style={isStacked ? undefined : styles.row}>
      {positiveButton &&
        render(positiveButton, 'positive', Colors.DialogPositiveButton, Colors.DialogPositiveButtonText)}
      {negativeButton &&
        render(negativeButton, 'negative', Colors.DialogNegativeButton, Colors.DialogNegativeButtonText)}
    </View>
  );
}

const styles = StyleSheet.create({
  spacer: { height: 24 },
  // Keyboards and screen readers reach the positive button first, although it is on the right.
  row: { flexDirection: 'row-reverse', paddingHorizontal: 12, paddingVertical: 20 },
  button: { minHeight: 40, borderWidth: 1, justifyContent: 'center', paddingHorizontal: 8, paddingVertical: 6 },
  stacked: { marginTop: 10 },
  disabled: { opacity: 0.45 },
});
