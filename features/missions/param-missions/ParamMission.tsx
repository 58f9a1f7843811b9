import { type ComponentType, type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Evaluation, Id, LeaderboardEntry, Mission, ParamDefinition, Party } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, type SolidIconName, Skeleton, Touchable } from '#/ui-kit/base';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { type EvaluationOptions, EvaluationPage } from './EvaluationPage';
import { LevelPage, type LevelPageOptions, type LevelPageProps } from './LevelPage';
import { PageHeader } from './PageHeader';
import { cardMargin, usePageSizes } from './pageSizes';
import { type ParamPage, paramPages } from './paramPages';
import { useLevelInView } from './useLevelInView';
import { usePageOpening } from './usePageOpening';

export interface IParamMissionProps extends LevelPageOptions, EvaluationOptions {
  isLoading?: boolean;
  /** The mission that the tenant has chosen for the home screen. */
  paramMission?: Mission | null;
  /** More missions, shown after `paramMission`. */
  paramMissions?: readonly Mission[] | null;
  /** The leaderboard of the visible level. */
  leaderboard?: readonly LeaderboardEntry[] | null;
  evaluations?: readonly Evaluation[] | null;
  /** The party whose progress is shown. */
  referencePartyUId?: string;
  /** Provides the name until the leaderboard has loaded. */
  user?: Party | null;
  params?: readonly ParamDefinition[] | null;
  onNodeChanged?: (missionId: Id, nodeId: Id) => void;
  showEvaluations?: boolean;
  /** Shows only the current level of `paramMission`. */
  showActiveMissionNode?: boolean;
  showArrow?: boolean;
  renderEmptyState?: () => ReactElement;
  /** Replaces the default page of a level. */
  LevelPage?: ComponentType<LevelPageProps>;
  containerStyle?: StyleProp<ViewStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
  inActivePageDotColor?: string;
}

const noPages: ParamPage[] = [];
const emptyPages: ParamPage[] = [{ kind: 'empty', key: 'empty' }];

/** A carousel on the home screen with the levels of missions, and with evaluations. */
export function ParamMission({
  paramMission,
  paramMissions,
  evaluations,
  onNodeChanged,
  showEvaluations,
  showActiveMissionNode,
  showArrow,
  renderEmptyState,
  LevelPage: Page = LevelPage,
  containerStyle,
  paginationStyle,
  inActivePageDotColor,
  ...shared
}: IParamMissionProps) {
  const { isLoading = false, leaderboard, referencePartyUId, hideNodeDetail } = shared;
  const { hideEvaluationSummary, evaluationTextColor } = shared;
  const { Colors, Space } = useTheme();
  const { namesHomeLevels } = useTenant();
  const screen = useScreenSize();
  const retry = useErrorRetry();
  const carousel = useRef<CarouselHandle>(null);
  const [snapped, setSnapped] = useState(0);
  const isChanging = useChangeOfParty(referencePartyUId);

  const found = useMemo(
    () => paramPages({ paramMission, paramMissions, evaluations, showEvaluations, showActiveMissionNode }),
    [paramMission, paramMissions, evaluations, showEvaluations, showActiveMissionNode],
  );
  // Evaluations are the last pages. If they load first, wait for the missions, which would push them away.
  const [hasLoaded, setLoaded] = useState(!isLoading);
  if (!hasLoaded && !isLoading) setLoaded(true);
  const isReady = hasLoaded || found[0]?.kind === 'level';
  // After a failure, the other pages alone would look as if there were no more. Add a page with a retry button.
  const lacksMissions = !!retry && found[0]?.kind !== 'level';
  const lacksEvaluations = !!retry && !!showEvaluations && !evaluations;
  const withRetry = lacksMissions ? [...emptyPages, ...found] : lacksEvaluations ? [...found, ...emptyPages] : null;
  const loaded = withRetry ?? (found.length > 0 || isLoading ? found : emptyPages);
  const pages = isReady ? loaded : noPages;
  // The party that a manager chooses may have fewer pages than the one before.
  const activeIndex = Math.max(0, Math.min(snapped, pages.length - 1));
  const isRankMissing = pages[activeIndex]?.kind === 'level' && !!retry && !isLoading && !leaderboard?.length;
  const openSoon = usePageOpening(carousel);
  const previousLeaderboard = useLevelInView(pages[activeIndex], leaderboard, onNodeChanged);

  const { page: pageHeight, card: cardHeight } = usePageSizes(!hideNodeDetail);

  const renderPage = (page: ParamPage, index: number) => {
    if (page.kind === 'evaluations') {
      // `EvaluationPage` is memoized. With all of `shared`, each new leaderboard would render it again.
      const appearance = { hideNodeDetail, hideEvaluationSummary, evaluationTextColor };
      return <EvaluationPage {...appearance} evaluations={page.evaluations} />;
    }
    if (page.kind === 'empty' && retry) return <LoadFailure onRetry={retry} />;
    if (page.kind === 'empty' && renderEmptyState) return renderEmptyState();
    const { level, mission } = page.kind === 'level' ? page : { level: undefined, mission: paramMission };
    return (
      <>
        {namesHomeLevels && !!level?.Name && (
          <PageHeader title={level.Name} lastCalculation={mission?.LastItemTime} isRankMissing={isRankMissing} />
        )}
        <Page
          {...shared}
          mission={mission}
          level={level}
          isRankMissing={isRankMissing}
          isInView={index === activeIndex}
          hasRanking={index === activeIndex && !(isLoading && leaderboard === previousLeaderboard)}
          onPress={() => mission && openSoon(index, mission)}
        />
      </>
    );
  };

  return (
    <View
      style={[
        styles.container,
        { maxWidth: screen.width, minHeight: screen.height < 750 ? 220 : 308, padding: Space.Standard },
        containerStyle,
      ]}
    >
      {!namesHomeLevels && (
        <PageHeader
          {...headerOf(pages[activeIndex], !!paramMission || !!paramMissions)}
          isRankMissing={isRankMissing}
        />
      )}
      <View style={{ minHeight: pageHeight }}>
        {/* Hide the carousel instead of unmounting it, so it keeps its page. */}
        <View style={isChanging && styles.hidden}>
          <Carousel
            ref={carousel}
            items={pages}
            keyExtractor={(page) => page.key}
            renderItem={({ item, index }) => renderPage(item, index)}
            pageWidth={screen.width - Space.Large}
            onSnap={setSnapped}
          />
        </View>
        {(isChanging || pages.length === 0) && (
          <View style={styles.shimmer} pointerEvents="none">
            <Skeleton height={cardHeight} radius={Space.MidSmall} />
          </View>
        )}
        {showArrow && (
          <>
            <Arrow name="chevron-left" onPress={() => carousel.current?.moveBy(-1)} />
            <Arrow name="chevron-right" onPress={() => carousel.current?.moveBy(1)} />
          </>
        )}
      </View>
      <PageDots
        // A single page has no dots, but keeps their space for pages that load later.
        count={pages.length === 1 ? 0 : pages.length}
        activeIndex={activeIndex}
        color={Colors.PrimaryColor}
        passiveColor={inActivePageDotColor}
        style={[styles.dots, paginationStyle]}
      />
    </View>
  );
}

/** Only missions have a time of last calculation, evaluations don't. */
function headerOf(page: ParamPage | undefined, hasMissions: boolean) {
  if (page?.kind === 'level') return { title: page.mission.Name, lastCalculation: page.mission.LastItemTime };
  return { title: page?.kind === 'evaluations' || (page && hasMissions) ? 'Performans Göstergeleri' : '' };
}

/** True for 300 ms after a manager has chosen another party, to make clear that the values have changed. */
function useChangeOfParty(partyUId = ''): boolean {
  const [shown, setShown] = useState(partyUId);
  const isChanging = !!shown && shown !== partyUId;
  useEffect(() => {
    const timer = setTimeout(() => setShown(partyUId), isChanging ? 300 : 0);
    return () => clearTimeout(timer);
  }, [isChanging, partyUId]);
  return isChanging;
}

function Arrow({ name, onPress }: { name: SolidIconName & `chevron-${string}`; onPress: () => void }) {
  const { Colors } = useTheme();
  return (
    <Touchable
      aria-label={t(name === 'chevron-left' ? 'button_previous' : 'button_next')}
      activeOpacity={0.9}
      onPress={onPress}
      style={[styles.arrow, name === 'chevron-left' ? styles.left : styles.right]}
    >
      <View style={[styles.disc, { borderColor: Colors.GrayBackground }]}>
        <Icon name={name} size={16} color="PrimaryColor" />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', alignSelf: 'center' },
  dots: { height: 16, gap: 12 },
  hidden: { opacity: 0, pointerEvents: 'none' },
  shimmer: { position: 'absolute', top: cardMargin, left: cardMargin, right: cardMargin },
  arrow: { position: 'absolute', top: 0, bottom: 0, width: 50, justifyContent: 'center' },
  left: { left: -8 },
  right: { right: -8, alignItems: 'flex-end' },
  disc: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
});
