/*
 * Draws the home screen's horizontal strip of performance figures. Evaluations fill the strip if
 * there are any, and otherwise up to three activities do. The cases with nothing to show are
 * settled first, in a fixed order: placeholder, load failure, then an announcement or nothing. The
 * connected component at the end takes its props from a slice of the store, where the viewed party
 * and the logged-in user are separate records.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { byOrdinal } from '#/data/core';
import type { ActivityGroup, EvaluationDashboardItem, Id, User } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { type ManagerState, viewedIdsOf } from '#/shell/manager/viewedParty';
import { currentRoot } from '#/shell/routes/currentRoot';
import { TourZone } from '#/shell/tour/TourZone';
import { Lottie } from '#/ui-kit/animations';
import { trophy } from '#/ui-kit/animations/trophy';
import { Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { highestFirst } from '#/ui-kit/values/highestFirst';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { activitiesOf } from '../figures';
import { useFigureTitle } from '../useFigureTitle';
import { ActivityCard } from './ActivityCard';
import { RootEvaluationCard } from './RootEvaluationCard';

interface Props {
  isLoading?: boolean;
  /** The kind of period, such as months. */
  activePeriodCode: Id | null;
  /** The party whose values are shown. Undefined until it has loaded. */
  referenceUId: string | undefined;
  /** Also null if no block of the home screen loads evaluations. */
  evaluationDashboard: readonly EvaluationDashboardItem[] | null | undefined;
  paramActivities: readonly ActivityGroup[] | null;
  activeUserUId: string | null;
  currentUserPartyUId: string | undefined;
  containerStyle?: StyleProp<ViewStyle>;
  /** Also disables the activity cards. */
  hideHeader?: boolean;
  /** Width of an activity card. */
  cardSize?: number;
  /** A colleague whose activities are shown. */
  teammateUserPartyUId?: string;
}

const tourText =
  'Performans:Burada verilerini görüntüleyebilir, önceki aylarını takip edebilir ve ürünlerini detaylı bir şekilde inceleyebilirsin.';
/**
 * Limits the activities alone. Evaluations are all shown.
 */
const maxActivities = 3;

/** A user's main evaluations as large cards, or else their activities. */
export function EvaluationDashboard(props: Props) {
  const { isLoading, evaluationDashboard, activeUserUId, currentUserPartyUId, containerStyle } = props;
  const { width } = useScreenSize();
  const { hasFlatFigures, announcesFigures, skipsPerformanceTour } = useTenant();
  const title = useFigureTitle();
  const retry = useErrorRetry();
  useLanguage();

  // Parents are swapped for their children before the cut, so a single activity with four children
  // can fill all three places. The cut comes last, because the order decides which activities
  // stay.
  const activities = highestFirst(activitiesOf(props.paramActivities)).slice(0, maxActivities);
  // Sorts a copy, since `sort` works in place and would reorder the list that the props share with
  // the store.
  const items = [...(evaluationDashboard ?? [])].sort((a, b) => byOrdinal(a.RootEvaluation, b.RootEvaluation));
  // For tenants with flat figures, evaluations alone don't count: two evaluations and no
  // activities are still empty. As soon as there is one activity, the evaluations are drawn for
  // them too.
  const isEmpty = !activities.length && (!items.length || hasFlatFigures);
  // Null when the active user is the current user, so people who look at their own figures aren't
  // treated as a viewed member. For example, "p2" viewed by "p1" gives "p2", but "p1" viewed by
  // "p1" gives null.
  const memberUId = activeUserUId && activeUserUId !== currentUserPartyUId ? activeUserUId : null;

  // Wraps the placeholder and the strip alike, so the tour has its target while the figures still
  // load. The failure and the announcement are returned without it.
  const inTour = (content: ReactNode) => (
    <TourZone zone={skipsPerformanceTour ? -1 : 4} text={tourText}>
      {content}
    </TourZone>
  );
  // Loading matters only while there is nothing to show. During a reload the cards stay on the
  // screen.
  if (isEmpty && isLoading) {
    return inTour(
      <View style={containerStyle}>
        {!props.hideHeader && <Header />}
        <View style={styles.loading}>
          <Skeleton height={150} radius={16} />
        </View>
      </View>,
    );
  }
  // Comes after the test for loading, so a new attempt shows the placeholder instead of the old
  // failure. It also needs an empty block, so a failed reload doesn't hide figures that are
  // already there.
  if (isEmpty && retry) return <LoadFailure onRetry={retry} isSmall />;
  if (isEmpty) return announcesFigures ? <Announcement style={containerStyle} /> : null;

  // The link in the header opens the trend without naming an activity, while an activity card
  // passes its own. With two or more evaluations each card takes 80% of the screen, so on a width
  // of 400 a card is 320 wide and the edge of the next one shows that the strip scrolls. A single
  // evaluation gets 90%, or 360.
  return inTour(
    <View style={containerStyle}>
      {!props.hideHeader && (
        <Header>
          <Touchable
            aria-label={t('button_all')}
            labelSuffix={t(title)}
            hitSlop={10}
            onPress={() => navigate('EvoTrend')}
          >
            <Text text="button_all" size="SmallSize" style={styles.link} />
          </Touchable>
        </Header>
      )}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {items.map((item, index) => (
          <RootEvaluationCard
            key={item.RootEvaluation.EvaluationUId}
            item={item}
            index={index}
            width={width * (items.length > 1 ? 0.8 : 0.9)}
          />
        ))}
        {!items.length &&
          activities.map((activity, index) => (
            <ActivityCard
              key={activity.ActivityUId}
              activity={activity}
              index={index}
              activePeriodCode={props.activePeriodCode}
              referenceUId={props.referenceUId}
              memberUId={memberUId}
              currentUserPartyUId={currentUserPartyUId}
              teammateUserPartyUId={props.teammateUserPartyUId}
              cardSize={props.cardSize}
              disabled={props.hideHeader}
            />
          ))}
      </ScrollView>
    </View>,
  );
}

/**
 * The children go to the right of the title, which takes up the free width. The placeholder and
 * the announcement pass none, so they have the title without the link.
 */
function Header({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.header}>
      <Text
        text={useFigureTitle()}
        size="HeaderSize"
        weight="600"
        color="PrimaryDarkColor"
        role="heading"
        style={styles.title}
      />
      {children}
    </View>
  );
}

/**
 * Takes the place of the strip under the same title. The words and the animation split the row 65
 * to 35 within a fixed height.
 */
function Announcement({ style }: { style: StyleProp<ViewStyle> }) {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={style}>
      <Header />
      <View style={[styles.announcement, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        <View style={styles.words}>
          <Text text="mission_empty_title" size="HeaderSize" weight="700" />
          <Text size="SmallSize">
            Performansının gidişatını ve ekip arkadaşların arasındaki yerini buradan görebilirsin.
          </Text>
        </View>
        <Lottie source={trophy} loop autoPlay style={styles.animation} />
      </View>
    </View>
  );
}

/**
 * Includes the manager's current info because `viewedIdsOf` works on the whole slice.
 * `evaluationDashboard` may be absent, which the component treats like an empty list.
 */
type Slice = ManagerState['currentInfo'] & {
  activeActivityPeriod: Id | null;
  user: User | null;
  currentUser: User | null;
  paramActivities: ActivityGroup[] | null;
  evaluationDashboard?: EvaluationDashboardItem[] | null;
};

/**
 * `user` gives the party whose values are shown, and `currentUser` the one who is logged in. The
 * component compares the viewed id with the latter to find out whether a manager looks at somebody
 * else, so the two must not be swapped.
 */
export const createCurrentUserEvaluationDashboard = connectSlice(EvaluationDashboard, (slice: Slice) => ({
  activePeriodCode: slice.activeActivityPeriod,
  referenceUId: slice.user?.PartyUId,
  evaluationDashboard: slice.evaluationDashboard,
  paramActivities: slice.paramActivities,
  activeUserUId: viewedIdsOf(slice).userUId,
  currentUserPartyUId: slice.currentUser?.PartyUId,
}));

// Aligned with the other blocks of the home screen.
const edge = currentRoot === 'T' ? 20 : 16;

const styles = StyleSheet.create({
  loading: { paddingHorizontal: edge },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: edge, paddingBottom: 8, gap: 12 },
  title: { flex: 1 },
  link: { textDecorationLine: 'underline' },
  strip: { paddingHorizontal: edge, gap: 12 },
  announcement: { flexDirection: 'row', height: 190, marginHorizontal: edge, padding: 16, borderRadius: 16 },
  words: { width: '65%', justifyContent: 'center', gap: 8 },
  animation: { width: '35%', height: '100%' },
});
