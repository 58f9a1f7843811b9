import { type ReactElement, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LeaderboardEntry, Party } from '#/data/records';
import { Icon, ServerIcon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigateBack } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { rankOf } from '../arrangeRows';
import { describeParty } from '../describeParty';
import { type ILeaderboardProps, Leaderboard, type LeaderboardHandle } from '../Leaderboard';
import type { PartyPictures } from '../PartyCard';
import { QuizRankRow } from '../QuizRankRow';
import { TaskValues } from '../TaskValues';
import { usePartyPopup } from '../usePartyPopup';
import { Pedestals } from './Pedestals';
import { type PodiumKind, podiumValues } from './podiumValues';

export interface PodiumLeaderboardProps extends PartyPictures {
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** The signed-in user. */
  user?: Party | null;
  isLoading?: boolean;
  type?: PodiumKind;
  /** Adds a colored band behind the podium, as wide as the screen. */
  showBackground?: boolean;
  /** True if the leaderboard fills the screen: the podium then keeps a distance from its edges. */
  showPage?: boolean;
  listProps?: ILeaderboardProps['listProps'];
  /** Shows placeholders while the leaderboard is loading. */
  showMission?: boolean;
  /** Leaves out rows without a rank. */
  showRanked?: boolean;
  maxCount?: number;
  defaultProps?: Partial<ILeaderboardProps>;
  renderLeaderboardItem?: (row: LeaderboardEntry, index: number) => ReactElement | null;
  emptyStateProps?: IEmptyStateProps;
  /** Used to style the screen's header, which lies over the band. */
  navigation?: { setOptions(options: object): void };
  containerStyle?: StyleProp<ViewStyle>;
}

/** A leaderboard with the first three on pedestals and all others below. */
export function PodiumLeaderboard(props: PodiumLeaderboardProps) {
  const { leaderboard, user, type, maxCount, defaultImageUri, defaultGroupImageUri } = props;
  const pictures = { defaultImageUri, defaultGroupImageUri };
  const list = useRef<LeaderboardHandle>(null);
  const isLoading = !!props.isLoading && !!props.showMission;
  const rows = leaderboard ?? [];
  useReadableHeader(props.navigation, !leaderboard?.length);

  const popup = usePartyPopup({
    ...pictures,
    describe: (party) => describeParty(party, user),
    renderValues: (row) => (row.ValueInfos?.length ? <TaskValues row={row} /> : null),
  });

  const ranked = rows.filter((row) => rankOf(row) > 0).length;
  const limit = maxCount ? maxCount - (ranked > 3 ? 3 : 1) : Infinity;
  const renderRow = (row: LeaderboardEntry, index: number) => {
    if (index >= limit) return null;
    if (props.showRanked && Number(row.Rank) === -1) return null;
    return (
      props.renderLeaderboardItem?.(row, index) ?? (
        <QuizRankRow row={row} onPress={popup.open} {...pictures}>
          <Values row={row} kind={type} />
        </QuizRankRow>
      )
    );
  };

  if (!rows.length && !isLoading) return props.emptyStateProps ? <EmptyState {...props.emptyStateProps} /> : null;
  return (
    <View style={[styles.container, props.containerStyle]}>
      <Leaderboard
        ref={list}
        showTopAboveList={!maxCount}
        {...props.defaultProps}
        referencePartyUId={user?.PartyUId}
        leaderboard={rows}
        isLoading={isLoading}
        listStyle={styles.list}
        listProps={props.listProps}
        showMyPosition
        renderMyRank={(row) => (
          <OwnRankButton rank={rankOf(row)} onPress={() => list.current?.scrollToParty(user?.PartyUId)} />
        )}
        renderTopLeaderboard={(podium) => (
          <Pedestals
            rows={podium}
            hasBand={props.showBackground}
            kind={type}
            isFullScreen={props.showPage}
            isCompact={!!maxCount}
            onPress={popup.open}
            renderValues={(row) => <Values row={row} kind={type} showsCertificates={!!maxCount} />}
            {...pictures}
          />
        )}
        renderLeaderboardItem={renderRow}
      />
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

function Values({
  row,
  kind,
  showsCertificates,
}: {
  row: LeaderboardEntry;
  kind?: PodiumKind;
  showsCertificates?: boolean;
}) {
  const { Colors } = useTheme();
  return (
    <ValueInfos
      valueInfos={podiumValues(row.ValueInfos, { kind, showsCertificates })}
      showEarnedValue
      useSeparator
      showDecimal
      itemStyle={styles.value}
      renderIcon={(name) => (
        <ServerIcon name={name} size={16} color={name === 'check-circle' ? '#40C41A' : Colors.AccentColor} />
      )}
    />
  );
}

/** Scrolls to the user's row, unless they are on the podium. */
function OwnRankButton({ rank, onPress }: { rank: number; onPress: () => void }) {
  const { Colors } = useTheme();
  if (rank < 1) return null;
  return (
    <Touchable onPress={onPress} style={[styles.own, { backgroundColor: Colors.PrimaryColor }]}>
      <Text weight="700" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
        {`${rank}. Sıradasın!`}
      </Text>
    </Touchable>
  );
}

/** Makes the screen's header readable on the band below it. */
function useReadableHeader(navigation: PodiumLeaderboardProps['navigation'], isEmpty: boolean): void {
  const { Colors, Text: Sizes } = useTheme();
  const textColor = isEmpty ? Colors.MainToolbarEnd : Colors.DefaultBackground;
  const background = isEmpty ? Colors.MainToolbarEnd : `${Colors.DefaultBackground}1A`;
  useEffect(() => {
    navigation?.setOptions({
      headerTitleStyle: { color: textColor },
      headerLeft: () => (
        <Touchable
          aria-label={t('back')}
          eventName="header_back"
          onPress={() => navigateBack(1)}
          style={[styles.back, { backgroundColor: background }]}
        >
          <Icon outline="arrow-left" size={Sizes.HeaderHugeSize} color="DefaultBackground" />
        </Touchable>
      ),
    });
  }, [navigation, textColor, background, Sizes.HeaderHugeSize]);
}

export const createPodiumLeaderboard = connectSlice(PodiumLeaderboard, ['leaderboard', 'user']);

const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  list: { padding: 0, paddingTop: 8 },
  value: { flexDirection: 'row-reverse', gap: 3 },
  own: {
    position: 'absolute',
    right: 0,
    bottom: 36,
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderTopLeftRadius: 20,
    borderBottomLeftRadius: 20,
  },
  back: { marginLeft: 16, padding: 4, borderRadius: 50 },
});
