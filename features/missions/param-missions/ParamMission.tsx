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
  /** A mission that the tenant keeps for this place, with its levels. */
  paramMission?: Mission | null;
  /** Further ones. */
  paramMissions?: readonly Mission[] | null;
  /** The ranking of the level in view. */
  leaderboard?: readonly LeaderboardEntry[] | null;
  evaluations?: readonly Evaluation[] | null;
  /** Whose progress is shown. */
  referencePartyUId?: string;
  /** Whose page this is: a name for them until a ranking says it. */
  user?: Party | null;
  params?: readonly ParamDefinition[] | null;
  onNodeChanged?: (missionId: Id, nodeId: Id) => void;
  showEvaluations?: boolean;
  /** Of `paramMission`, shows only the level that somebody is at. */
  showActiveMissionNode?: boolean;
  showArrow?: boolean;
  renderEmptyState?: () => ReactElement;
  /** Draws levels in place of the usual page. */
  LevelPage?: ComponentType<LevelPageProps>;
  containerStyle?: StyleProp<ViewStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
  inActivePageDotColor?: string;
}

const noPages: ParamPage[] = [];
const emptyPages: ParamPage[] = [{ kind: 'empty', key: 'empty' }];

/** Missions and figures that a tenant puts on its home page, as pages to turn. */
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
  const loadAgain = useErrorRetry();
  const carousel = useRef<CarouselHandle>(null);
  const [snapped, setSnapped] = useState(0);
  const isChanging = useChangeOfParty(referencePartyUId);

  const found = useMemo(
    () => paramPages({ paramMission, paramMissions, evaluations, showEvaluations, showActiveMissionNode }),
    [paramMission, paramMissions, evaluations, showEvaluations, showActiveMissionNode],
  );
  // Figures are the last pages. Having come first, they would give way again under the finger.
  const [hasLoaded, setLoaded] = useState(!isLoading);
  if (!hasLoaded && !isLoading) setLoaded(true);
  const isReady = hasLoaded || found[0]?.kind === 'level';
  // Figures alone would read as if there were no missions.
  const isMissing = !!loadAgain && found[0]?.kind !== 'level';
  const loaded = isMissing ? [...emptyPages, ...found] : found.length > 0 || isLoading ? found : emptyPages;
  const pages = isReady ? loaded : noPages;
  // There may be fewer pages than before, when somebody else's are shown.
  const activeIndex = Math.max(0, Math.min(snapped, pages.length - 1));
  const isRankMissing = pages[activeIndex]?.kind === 'level' && !!loadAgain && !isLoading && !leaderboard?.length;
  const openSoon = usePageOpening(carousel);
  const formerRanking = useLevelInView(pages[activeIndex], leaderboard, onNodeChanged);

  const { page: pageHeight, card: cardHeight } = usePageSizes(!hideNodeDetail);

  const renderPage = (page: ParamPage, index: number) => {
    if (page.kind === 'evaluations') {
      // Nothing else, so that a ranking that arrives doesn't draw them anew.
      const appearance = { hideNodeDetail, hideEvaluationSummary, evaluationTextColor };
      return <EvaluationPage {...appearance} evaluations={page.evaluations} />;
    }
    if (page.kind === 'empty' && loadAgain) return <LoadFailure onRetry={loadAgain} />;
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
          hasRanking={index === activeIndex && !(isLoading && leaderboard === formerRanking)}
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
        {/* Hidden, the carousel keeps its page. */}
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
        // A single page has no dots, but leaves them their place: others may follow.
        count={pages.length === 1 ? 0 : pages.length}
        activeIndex={activeIndex}
        color={Colors.PrimaryColor}
        passiveColor={inActivePageDotColor}
        style={[styles.dots, paginationStyle]}
      />
    </View>
  );
}

/** Names what is in view. Figures are nobody's mission, so nothing tells up to when they count. */
function headerOf(page: ParamPage | undefined, hasMissions: boolean) {
  if (page?.kind === 'level') return { title: page.mission.Name, lastCalculation: page.mission.LastItemTime };
  return { title: page?.kind === 'evaluations' || (page && hasMissions) ? 'Performans Göstergeleri' : '' };
}

/** True for a moment after somebody else has been chosen, so that their figures don't seem to be the last one's. */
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
