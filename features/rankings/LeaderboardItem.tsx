/*
 * Draws one entry of a ranking as a row: the rank at the left, then a rounded bar with picture,
 * name, duration and values. The rank text, the name and the highlight come from the `arrangeRows`
 * helpers, so the component keeps no state and depends on its props and the theme. It is memoized
 * on a shallow comparison of props: a caller that passes a new `onItemClick` or `renderValues`
 * function at each render makes the row render again each time.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { isRowOf, nameOfParty, rankText } from './arrangeRows';
import { Duration } from './Duration';
import type { PartyPictures } from './PartyCard';

/**
 * `Podium` takes these props too, without `item`, so an option added here is also accepted there
 * and has to be handled or ignored by its cards.
 */
export interface LeaderboardItemProps extends PartyPictures {
  item: LeaderboardEntry;
  /**
   * Goes to both `rankText` and `ValueInfos`, so that the rank and the values follow the same
   * switch.
   */
  showEarned?: boolean;
  /**
   * The party whose row gets the colored border.
   */
  referencePartyUId?: string | null;
  /**
   * Without a handler the row is disabled and isn't announced as a button.
   */
  onItemClick?: (item: LeaderboardEntry) => void;
  /** Replaces the values, but not the duration. */
  renderValues?: (item: LeaderboardEntry, isOnPodium?: boolean) => ReactNode;
}

/** A leaderboard row: rank, picture, name and values. */
export const LeaderboardItem = memo(function LeaderboardItem({
  item,
  showEarned = false,
  referencePartyUId,
  onItemClick,
  renderValues,
  defaultImageUri,
  defaultGroupImageUri,
}: LeaderboardItemProps) {
  const { Colors } = useTheme();
  // Two fields are renamed because `ValueInfos` and `Duration` are also the components used below;
  // the plain names would shadow them.
  const { Party, ValueInfos: infos, Duration: seconds } = item;
  // An entry without a party counts as a user and gets `defaultImageUri`. Any type other than
  // 'USR' gets the group picture.
  const isUser = !Party || Party.PartyUType === 'USR';
  // Two or more values go below the name. With one, none or a missing list, the name and the
  // values share a line, and the name takes the free width.
  const isStacked = (infos?.length ?? 0) > 1;
  // The border is there for each row and merely transparent without a match, so highlighting
  // doesn't shift the content.
  return (
    <Touchable
      eventName={Party ? `leaderboard_${Party.PartyUId}` : undefined}
      role={onItemClick ? 'button' : 'none'}
      disabled={!onItemClick}
      activeOpacity={0.9}
      onPress={() => onItemClick?.(item)}
      style={styles.row}
    >
      <Text weight="700" color="AccentColor" align="center" style={styles.rank}>
        {rankText(item, showEarned)}
      </Text>
      <View
        style={[
          styles.bar,
          {
            backgroundColor: Colors.LightGray,
            borderColor: isRowOf(item, referencePartyUId) ? Colors.PrimaryColor : 'transparent',
          },
        ]}
      >
        <UserImage
          size={56}
          imageUrl={Party?.ImageUrl}
          defaultImageUri={isUser ? defaultImageUri : defaultGroupImageUri}
          isGrup={!isUser}
          style={styles.picture}
        />
        <View style={[styles.texts, isStacked && styles.stacked]}>
          <Text weight="500" numberOfLines={1} style={!isStacked && styles.name}>
            {nameOfParty(item)}
          </Text>
          <View style={styles.values}>
            <Duration seconds={seconds} />
            {renderValues ? (
              renderValues(item)
            ) : (
              <ValueInfos
                valueInfos={infos}
                showEarnedValue={showEarned}
                useSeparator
                showDecimal
                textStyle={{ color: Colors.LeaderboardValue }}
              />
            )}
          </View>
        </View>
      </View>
    </Touchable>
  );
});

/**
 * The radius of 25 is half the bar's height, which makes its ends round. A picture of 56 in a bar
 * of 50 sticks out by 3 above and below, which the row's height of 80 leaves room for.
 */
const styles = StyleSheet.create({
  row: { height: 80, flexDirection: 'row', alignItems: 'center', paddingRight: 4 },
  rank: { minWidth: 44, paddingRight: 8 },
  bar: { flex: 1, height: 50, borderRadius: 25, borderWidth: 1, flexDirection: 'row', alignItems: 'center' },
  picture: { marginLeft: -4 },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 10, paddingRight: 18 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: 0 },
  name: { flex: 1 },
  values: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
