/*
 * Draws one card of a quiz leaderboard: a pressable part with the rank, picture, name and the
 * caller's values, then an optional chevron, and `below` under both. The card holds no state of
 * its own. A press on the chevron only reports the row through `onToggle`, and the parent answers
 * with new `isOpen` and `below` props. Ranks 1 to 3 get a border color, and the same lookup
 * decides on the larger rank text and the bold name.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { nameOfParty, rankText } from './arrangeRows';
import type { PartyPictures } from './PartyCard';

export interface QuizRankRowProps extends PartyPictures {
  row: LeaderboardEntry;
  /** The picture of this rank's prize. */
  rewardImageUrl?: string | null;
  /**
   * Without it the main part of the card is disabled and loses its button role, while the chevron
   * keeps working.
   */
  onPress?: (row: LeaderboardEntry) => void;
  /** Adds a chevron that shows and hides `below`. */
  onToggle?: (row: LeaderboardEntry) => void;
  /**
   * Only turns the chevron and sets `aria-expanded`. Whatever is passed as `below` is drawn
   * regardless, so the parent has to leave it out while the row is closed.
   */
  isOpen?: boolean;
  /** The values. */
  children?: ReactNode;
  below?: ReactNode;
}

/** A row of a quiz leaderboard: rank, picture, name and values. The first three stand out. */
export const QuizRankRow = memo(function QuizRankRow(props: QuizRankRowProps) {
  const { row, rewardImageUrl, onPress, onToggle, isOpen = false, children, below } = props;
  const { Colors, Elevation } = useTheme();
  // A row without a rank gets -1, which is not a key of the `frame` lookup.
  const { Party, Rank = -1 } = row;
  // A row without a `Party` counts as a user here and falls back to the user's default picture. It
  // also gets no chevron, even with `onToggle`.
  const isTeam = !!Party && Party.PartyUType !== 'USR';
  // Rank 2 gives `SecondaryColor`, rank 4 gives undefined. The border is then transparent but
  // still 2 wide, so cards with and without a frame line up.
  const frame = { 1: Colors.AccentColor, 2: Colors.SecondaryColor, 3: Colors.PrimaryColor }[Rank];
  const textColor = readableOn(Colors.SecondaryBackground, Colors.PrimaryInvertedColor, Colors.PrimaryTextColor);
  return (
    <View
      style={[
        styles.card,
        Elevation.Level2,
        { backgroundColor: Colors.DefaultBackground, borderColor: frame ?? 'transparent' },
      ]}
    >
      <View style={styles.line}>
        <Touchable
          role={onPress ? 'button' : 'none'}
          disabled={!onPress}
          activeOpacity={0.8}
          onPress={() => onPress?.(row)}
          style={styles.row}
        >
          <View style={[styles.rank, { backgroundColor: Colors.SecondaryBackground }]}>
            <Text size={frame ? 'HeaderBigSize' : 'TextFieldSize'} weight="700" style={{ color: textColor }}>
              {rankText(row)}
            </Text>
            {!!rewardImageUrl && <Image source={rewardImageUrl} contentFit="contain" style={styles.reward} />}
          </View>
          <UserImage
            size={50}
            imageUrl={Party?.ImageUrl}
            defaultImageUri={isTeam ? props.defaultGroupImageUri : props.defaultImageUri}
            isGrup={isTeam}
          />
          <View style={styles.words}>
            <Text weight={frame ? '700' : '400'} numberOfLines={1}>
              {nameOfParty(row)}
            </Text>
            {children}
          </View>
        </Touchable>
        {onToggle && Party && (
          <Touchable
            aria-label={t('navigation_detail')}
            aria-expanded={isOpen}
            onPress={() => onToggle(row)}
            style={styles.toggle}
          >
            <Icon outline={isOpen ? 'chevron-up' : 'chevron-down'} size={32} color="SoftGray" />
          </Touchable>
        )}
      </View>
      {below}
    </View>
  );
});

/**
 * `alignSelf: 'stretch'` lets the rank block fill the height of the line, and `overflow: 'hidden'`
 * on the card cuts the block's square corners to the rounded border.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 6, marginBottom: 10, borderWidth: 2, borderRadius: 6, overflow: 'hidden' },
  line: { flexDirection: 'row' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 66 },
  rank: {
    minWidth: 48,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 6,
    paddingHorizontal: 2,
  },
  reward: { width: 24, height: 24 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  toggle: { width: 44, alignItems: 'center', justifyContent: 'center' },
});
