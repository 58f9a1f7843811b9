/*
 * Draws one option as a touchable box whose colours, icon and accessibility label follow from its
 * mark. `ChoiceAnswer` supplies the mark and the press handler, and adds the rivals' photos as
 * children. The badge and the styles are exported because `OrderRow` builds its draggable rows
 * from them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { rightColor, wrongColor } from './answerColors';
import type { Mark } from './choices';

const icons = {
  right: 'check-circle-outline',
  wrong: 'close-circle-outline',
  chosen: 'checkbox-marked-circle-outline',
} as const;

interface Props {
  text?: string;
  /**
   * Null gives the plain look without an icon. 'chosen' is coloured but stays pressable, while
   * 'right' and 'wrong' close the box.
   */
  mark: Mark;
  /**
   * Separate from `mark`, which can turn to 'right' or 'wrong': screen readers still learn whether
   * the user had picked this option.
   */
  isChosen: boolean;
  /** From 1. Only for multiple choice. */
  position?: number;
  isMultiple?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** An option. It can't be pressed any more once it is marked as right or wrong. */
export function OptionBox({ text, mark, isChosen, position, isMultiple, onPress, style, children }: Props) {
  const { Colors } = useTheme();
  // Keyed by mark, so a new kind of mark needs an entry here and in `icons`.
  const fill = { right: rightColor, wrong: wrongColor, chosen: Colors.SecondaryColor };
  // On a coloured box, the text and icon colour is worked out from the fill. Without a mark, the
  // name of a theme colour is enough, as the icon isn't drawn then.
  const textColor = mark ? readableOn(fill[mark], Colors.PrimaryInvertedColor) : 'PrimaryTextColor';
  // Also decides the label and the badge: a closed box reads its result aloud and loses its
  // position number.
  const isOpen = mark === null || mark === 'chosen';
  return (
    <Touchable
      role={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      aria-label={
        isOpen ? undefined : `${text}, ${t(mark === 'right' ? 'quiz_answer_corrent' : 'quiz_answer_incorrent')}`
      }
      disabled={!isOpen}
      onPress={onPress}
      style={[styles.box, { backgroundColor: mark ? fill[mark] : Colors.DefaultBackground }, style]}
    >
      <Text size={15} weight={mark ? '700' : '500'} color={textColor} style={styles.text}>
        {text}
      </Text>
      {/* If options stay open after a press, a long text must not wrap again when its icon appears. */}
      {mark ? (
        <Icon outline={icons[mark]} size={20} color={textColor} />
      ) : (
        isMultiple && <View style={styles.iconSpace} />
      )}
      {isOpen && position !== undefined && <PositionBadge position={position} />}
      {children}
    </Touchable>
  );
}

/** Overlaps the upper left corner of its parent. */
export function PositionBadge({ position, ...rest }: { position: number; 'aria-hidden'?: boolean }) {
  const { Colors } = useTheme();
  return (
    <View
      {...rest}
      style={[styles.badge, { backgroundColor: Colors.DefaultBackground, borderColor: Colors.PrimaryDarkColor }]}
    >
      <Text size={11} weight="700">
        {position}
      </Text>
    </View>
  );
}

/**
 * `OrderRow` uses `box` and `text` too, so changes here also alter the rows of order questions.
 * `iconSpace` must stay as wide as the icon, 20, to keep the text from wrapping differently.
 */
export const styles = StyleSheet.create({
  box: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '#0000001A',
  },
  text: { flex: 1 },
  iconSpace: { width: 20 },
  badge: {
    position: 'absolute',
    top: -8,
    left: -4,
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
