/*
 * Shows one activity as a colored card, with its name and rank above the latest value and the
 * period below. The component turns its props into a query, and the hook answers with the point, a
 * failure flag, the rank and a way to retry. Those answers choose between placeholders, a retry
 * button, the value and a dash, while the layout and the press are left to the shared card.
 */
import type { Activity, Id } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Skeleton, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage, wordsFor } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { spanText } from '../figures';
import { colorsAt, FigureCard } from './FigureCard';
import { useActivityFigures } from './useActivityFigures';

interface Props {
  activity: Activity;
  /** Position in the strip, which decides the colors. */
  index: number;
  activePeriodCode: Id | null;
  /** The party whose rank is shown. */
  referenceUId: string | undefined;
  /** The member whom a manager views, or null. */
  memberUId: string | null;
  currentUserPartyUId: string | undefined;
  /** A colleague, who is shown instead of the user or the member. */
  teammateUserPartyUId?: string;
  /**
   * Width of the card. Without it the card takes 80% of the screen, such as 312 on a screen 390
   * wide.
   */
  cardSize?: number;
  /** Doesn't open the trend. */
  disabled?: boolean;
}

const white = { color: '#FFFFFF' };

/** The latest value of an activity, and the party's rank. */
export function ActivityCard(props: Props) {
  const { activity, index, activePeriodCode, memberUId, currentUserPartyUId, teammateUserPartyUId } = props;
  // The teammate wins over the caller's reference, so the rank belongs to the same person as the
  // values.
  const referenceUId = teammateUserPartyUId ?? props.referenceUId;
  const { width } = useScreenSize();
  const { hasFlatFigures, activityColors } = useTenant();
  useLanguage();
  const query = {
    activityUId: activity.ActivityUId,
    periodCode: activePeriodCode,
    userUId: memberUId,
    managerUId: currentUserPartyUId,
    teammateUId: teammateUserPartyUId,
  };
  // An undefined point means that nothing has arrived yet, and it is tested before `hasFailed`, so
  // the retry button appears once the point is null or set. A missing rank becomes 0, and the line
  // with the rank is drawn from 1 upwards.
  const { point, hasFailed, rank = 0, retry } = useActivityFigures(query, activity, referenceUId);
  // The flag is true when the card is about somebody else, either a teammate or the member whom a
  // manager views.
  const rankWords = wordsFor('mission_param_rank', !!(teammateUserPartyUId || memberUId));
  const open = () => navigate('EvoTrend', { activityName: activity.Name, activityUId: activity.ActivityUId });

  return (
    <FigureCard
      name={activity.Name}
      line={rank >= 1 ? `${rank}${t(rankWords)}` : undefined}
      colors={colorsAt(index, hasFlatFigures, activityColors)}
      width={props.cardSize ?? width * 0.8}
      onPress={props.disabled ? undefined : open}
      footer={
        point === undefined ? (
          <Skeleton width={150} height={14} />
        ) : (
          <Text size="SmallSize" color="#FFFFFF">
            {point ? spanText(point) : ' '}
          </Text>
        )
      }
    >
      {point === undefined ? (
        <Skeleton width={70} height={44} />
      ) : hasFailed ? (
        <Touchable onPress={retry}>
          <Text weight="700" color="#FFFFFF" text="dialog_try_again_button" />
        </Touchable>
      ) : point?.ValueInfos?.length ? (
        <ValueInfos
          valueInfos={point.ValueInfos}
          showEarnedValue={false}
          fontSize={32}
          useSeparator={!hasFlatFigures}
          textStyle={white}
        />
      ) : (
        <Text size={36} color="#FFFFFF">
          -
        </Text>
      )}
    </FigureCard>
  );
}
