/*
 * Draws the coloured cards that lead from the quiz catalog to duels and surveys. Both are thin
 * wrappers around `Card`, which does the layout and takes its colors from the theme. Only the duel
 * card is connected to a store, from which it reads `remainingDuelCount`.
 */
import { StyleSheet, View } from 'react-native';
import type { RemainingDuelInfo } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { Drawing, type DrawingName } from '#/ui-kit/pictures';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';

/** Opens duels, and shows how many the user has left. */
function DuelCard({ remainingDuelCount }: { remainingDuelCount: RemainingDuelInfo | null }) {
  const count = remainingDuelCount?.RemainingDuelCount;
  // Compares with null so that 0 still counts as known: 0 gives "0 Hakkınız Kaldı", while a
  // missing count gives null and a blank line.
  const rights = count == null ? null : `${count} Hakkınız Kaldı`;
  return <Card title="Düello" picture="duels" text={rights} onPress={() => navigate('StartDuel', {})} />;
}

/**
 * Passes no `text`, so it is undefined rather than null, and `Card` leaves out the line
 * altogether.
 */
export const SurveyCard = () => <Card title="Anket" picture="survey" onPress={() => navigate('NewSurvey')} />;

export const createDuelCard = connectSlice(DuelCard, ['remainingDuelCount']);

interface CardProps {
  title: string;
  picture: DrawingName;
  /** Null while it is unknown. */
  text?: string | null;
  onPress: () => void;
}

function Card({ title, picture, text, onPress }: CardProps) {
  const { Colors } = useTheme();
  const { hasPlainDuelCards } = useTenant();
  const { height } = useScreenSize();
  const textColor = readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor);
  // The minimum height follows the screen: 96 on a screen 800 high. A null `text` is drawn as a
  // no-break space, which holds the line open, so the card doesn't change its height when the
  // count arrives.
  return (
    <Touchable
      onPress={onPress}
      style={[styles.card, { minHeight: height * 0.12, backgroundColor: Colors.PrimaryColor }]}
    >
      <Text size={16} weight="700" color={textColor}>
        {title}
      </Text>
      {text !== undefined && <Text color={textColor}>{text ?? '\u00A0'}</Text>}
      <View style={styles.foot}>
        <Icon outline="arrow-right-circle-outline" size={24} color={textColor} />
        {!hasPlainDuelCards && <Drawing name={picture} size={48} fill={textColor} />}
      </View>
    </Touchable>
  );
}

/**
 * Two cards of 48% fit side by side and leave 4% for the gap, which the row around them has to
 * create.
 */
const styles = StyleSheet.create({
  card: { width: '48%', padding: 12, borderRadius: 12, overflow: 'hidden' },
  foot: { flexGrow: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
});
