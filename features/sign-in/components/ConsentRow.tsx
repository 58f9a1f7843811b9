/*
 * Shows a consent as a round checkbox beside a text. The two are separate press targets, so
 * opening the full text through onRead doesn't change the consent. The row holds no state: a press
 * on the box passes the opposite of isGiven to onChange, and the mark changes once the parent
 * passes the new value back.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Icon } from '#/ui-kit/base/Icon';
import { invalidFieldStyle } from '#/ui-kit/base/Input';
import { Text } from '#/ui-kit/base/Text';
import { Touchable } from '#/ui-kit/base/Touchable';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme, visibleOn } from '#/ui-kit/theme';

interface ConsentRowProps {
  box?: Ref<ViewInstance>;
  isGiven: boolean;
  /** True if the user has tried to send the form without this consent. */
  isInvalid?: boolean;
  onChange: (isGiven: boolean) => void;
  /** Shows the full text. */
  onRead: () => void;
  /** Replaces the default text. */
  children?: ReactNode;
}

/** A consent that the user must give before a code is sent. */
export function ConsentRow({ box, isGiven, isInvalid, onChange, onRead, children }: ConsentRowProps) {
  const { Colors } = useTheme();
  useLanguage();
  // Used for the border and, once the consent is given, for the fill. The red therefore only
  // appears as the outline of an empty box, and it does so before any attempt to send; isInvalid
  // styles the whole row instead.
  const color = isGiven ? Colors.PrimaryColor : '#B00020';
  return (
    <View style={[styles.row, isInvalid && invalidFieldStyle]}>
      <Touchable
        ref={box}
        aria-label={t('accept')}
        role="checkbox"
        eventName="privacy_policy"
        aria-checked={isGiven}
        hitSlop={14}
        onPress={() => onChange(!isGiven)}
        style={[styles.box, { borderColor: color }, isGiven && { backgroundColor: color }]}
      >
        {isGiven && <Icon name="check" size={10} color={visibleOn(color, Colors.PrimaryInvertedColor)} />}
      </Touchable>
      <Touchable role="link" onPress={onRead} style={styles.text}>
        {children ?? (
          <Text size="SmallSize">
            {`${t('privacy_policy_description_0')} `.trimStart()}
            <Text color="PrimaryColor" style={styles.underlined}>
              {t('privacy_policy_description_1')}
            </Text>
            {t('privacy_policy_description_2')}
          </Text>
        )}
      </Touchable>
    </View>
  );
}

/**
 * The margin of -6 cancels the padding of 6, so the content stays aligned with its surroundings
 * while the row's own style reaches 6 points beyond it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, margin: -6, padding: 6, borderRadius: 8 },
  box: { width: 20, height: 20, borderRadius: 10, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
  underlined: { textDecorationLine: 'underline' },
});
