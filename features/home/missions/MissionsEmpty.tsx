/*
 * Shows a title, a description and a target animation in a bordered card, optionally over a
 * background picture.
 */
import { StyleSheet, View } from 'react-native';
import { Lottie } from '#/ui-kit/animations';
import { target } from '#/ui-kit/animations/target';
import { Image, Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';

interface Props {
  /**
   * Lets the card match the block it stands in for, such as the 180 points of the current level's
   * card.
   */
  height?: number;
  /** Background picture. */
  picture?: string;
}

/** An encouraging card for users without missions. */
export function MissionsEmpty({ height = 190, picture }: Props) {
  const { Colors } = useTheme();
  // The picture comes first among the children, so the words and the animation are painted over
  // it. An empty view as its placeholder lets the card's background show until the picture has
  // loaded.
  return (
    <View
      style={[styles.card, { height, borderColor: Colors.GrayBackground, backgroundColor: Colors.DefaultBackground }]}
    >
      {!!picture && <Image source={picture} placeholder={<View />} style={StyleSheet.absoluteFill} />}
      <View style={styles.words}>
        <Text text="mission_empty_title" size="HeaderSize" weight="600" />
        <Text text="mission_empty_description" size="SmallSize" />
      </View>
      <Lottie source={target} autoPlay style={styles.target} />
    </View>
  );
}

/**
 * Hiding the overflow clips the picture, which fills the whole card, to the rounded corners. The
 * words take 65% of the width and the animation gets the rest.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 20,
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
  },
  words: { width: '65%', gap: 8 },
  target: { flex: 1, maxHeight: '100%' },
});
