import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LeaderboardEntry, Party } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { isRowOf } from '#/features/rankings/arrangeRows';
import { type RankingSlice, referencePartyOf } from '#/features/rankings/referenceParty';
import { useTheme } from '#/ui-kit/theme';
import type { ValueFormat } from '#/ui-kit/values/valueText';
import { lineColor, RankingRow } from './RankingRow';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';

export interface MyMissionLeaderboardProps extends Pick<ValueFormat, 'showEarnedValue'> {
  leaderboard?: readonly LeaderboardEntry[] | null;
  referencePartyUId?: string | null;
  user?: Party | null;
  showPercentage?: boolean;
  background?: string;
  /** Usually scrolls the list to this row. */
  onPress?: (row: LeaderboardEntry) => void;
  style?: StyleProp<ViewStyle>;
}

/** The user's own row, which stays visible below the list. Hidden on short screens, which have no room for it. */
export function MyMissionLeaderboard(props: MyMissionLeaderboardProps) {
  const { leaderboard, referencePartyUId, user } = props;
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const isShortScreen = useIsShortScreen();
  const own = user && leaderboard?.findLast((row) => isRowOf(row, referencePartyUId));
  if (!own || isShortScreen) return null;
  const background = props.background ?? Colors.PrimaryDarkColor;
  return (
    <View style={[styles.bar, { backgroundColor: background, paddingBottom: bottom / 2 }, props.style]}>
      <RankingRow
        row={own}
        background={background}
        height={65}
        showPercentage={props.showPercentage}
        showEarnedValue={props.showEarnedValue}
        onPress={props.onPress}
      />
    </View>
  );
}

export const createMyMissionLeaderboardItem = connectSlice(MyMissionLeaderboard, (slice: RankingSlice) => ({
  leaderboard: slice.leaderboard,
  referencePartyUId: referencePartyOf(slice),
  user: slice.user,
}));

const styles = StyleSheet.create({
  bar: {
    marginHorizontal: 16,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: lineColor,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    overflow: 'hidden',
  },
});
