/*
 * Provides the three kinds of cards that the home shortcuts are made of. The big and the tall one
 * navigate to their route themselves, while the small one leaves the press to its caller, which
 * may have to do something else first. Each puts the caller's `style` last, so it overrides the
 * card's own look.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Lottie } from '#/ui-kit/animations';
import { praise } from '#/ui-kit/animations/praise';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { type TileKey, TilePicture } from './TilePicture';

/** The screens that tiles open. They need no parameters. */
export type TileRoute = 'Kudos' | 'Badges' | 'Forms' | 'LeaderboardMissions' | 'StartDuel' | 'Survey';

/**
 * The other two tiles omit what they don't use, so the compiler rejects a route for a small tile
 * or a picture name for a tall one.
 */
interface TileProps {
  title: string;
  name: TileKey;
  route: TileRoute;
  /**
   * Wins over the tile's own styles, for example over the gray background of the big tile.
   */
  style?: StyleProp<ViewStyle>;
}

/** A card with a picture above its name. */
export function BigTile({ title, name, route, style }: TileProps) {
  const { Colors } = useTheme();
  return (
    <Touchable onPress={() => navigate(route)} style={[styles.tile, { backgroundColor: Colors.LightGray }, style]}>
      <TilePicture name={name} width={80} height={80} />
      <Text weight="700" style={styles.bigTitle}>
        {title}
      </Text>
      <Icon outline="chevron-right" size={24} color="PrimaryDarkColor" style={styles.arrow} />
    </Touchable>
  );
}

/** Twice as high as a small tile, with an animation. */
export function TallTile({ title, route, style }: Omit<TileProps, 'name'>) {
  return (
    <Touchable onPress={() => navigate(route)} style={[styles.tile, styles.tall, style]}>
      <Text weight="600">{title}</Text>
      <Lottie source={praise} autoPlay style={styles.corner} />
    </Touchable>
  );
}

/**
 * Names that aren't listed get 80. The drawings are square, so the smaller dimension decides: next
 * to a height of 76, 'duel' is drawn 40 × 40, but 'devidi' 76 × 76. On narrow phones both
 * dimensions shrink, and 'rate_stars' goes from 70 to 49.
 */
const widths: Partial<Record<TileKey, number>> = { question_human: 65, rate_stars: 70, duel: 40 };

interface SmallTileProps extends Omit<TileProps, 'route'> {
  /**
   * The result is ignored, so an async function fits, too.
   */
  onPress: () => unknown;
  /** Below the name. */
  children?: ReactNode;
}

/** Its name on the left, its picture on the right. */
export function SmallTile({ title, name, onPress, style, children }: SmallTileProps) {
  // Narrow phones need the space for the text.
  const scale = useScreenSize().width < 375 ? 0.7 : 1;
  return (
    <Touchable onPress={onPress} style={[styles.tile, styles.small, style]}>
      <View style={styles.words}>
        <Text weight="600">{title}</Text>
        {children}
      </View>
      <TilePicture name={name} width={(widths[name] ?? 80) * scale} height={76 * scale} />
    </Touchable>
  );
}

/**
 * `words` may shrink, so a long name wraps instead of pushing the picture out of the card. `small`
 * has only a minimum height and grows with its children. `arrow` is positioned absolutely and
 * takes no space from the title.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: 12, padding: 12 },
  bigTitle: { minHeight: 36, paddingTop: 8 },
  arrow: { position: 'absolute', right: 8, bottom: 8 },
  tall: { flex: 1, minHeight: 180, justifyContent: 'space-between' },
  corner: { width: 100, height: 104, alignSelf: 'flex-end' },
  small: {
    minHeight: 84,
    paddingVertical: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  words: { flexShrink: 1, alignItems: 'flex-start', gap: 4 },
});
