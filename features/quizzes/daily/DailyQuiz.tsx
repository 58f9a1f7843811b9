import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Form, Mission } from '#/data/records';
import { Lottie } from '#/ui-kit/animations';
import { Icon, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { imageLabel } from '#/ui-kit/base/imageLabel';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { Drawing } from '#/ui-kit/pictures';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { type DayMark, isPending, type SeriesDay, seriesDays, waitingText } from './dailySeries';
import { type DailyState, isOpeningDaily, openDailyForm } from './dailyForm';
import { questionAnimation } from './questionAnimation';

export interface DailyQuizProps {
  dailyForms: readonly Form[] | null;
  dailySeries: Mission | null;
  /** The question is loading after a press. */
  isOpening?: boolean;
  onShowDailyQuiz: () => unknown;
}

const marks: Record<DayMark, { icon: OutlineIconName; color?: string; spoken?: TextKey }> = {
  done: { icon: 'check', color: '#40C41A', spoken: 'quiz_statistics_correct' },
  failed: { icon: 'close', color: '#FF004D', spoken: 'quiz_statistics_incorrect' },
  open: { icon: 'help' },
  blank: { icon: 'minus' },
};

/** The question of the day, and the user's results of the week. A press anywhere opens the question. */
export function DailyQuiz({ dailyForms, dailySeries, isOpening = false, onShowDailyQuiz }: DailyQuizProps) {
  const { Colors, Elevation } = useTheme();
  const retry = useErrorRetry();
  useLanguage();
  const today = dailyForms?.[0];
  const isWaiting = isPending(today);
  // The question can also be opened if the week has failed to load.
  const loadAgain = isWaiting ? null : retry;
  const isLoading = !dailyForms && !loadAgain;
  const label = loadAgain
    ? t('dialog_try_again_button')
    : isWaiting
      ? t('quiz_daily_series_button')
      : waitingText(dailySeries);

  return (
    <Touchable
      eventName="showDailyQuiz"
      activeOpacity={0.9}
      isBusy={isOpening}
      onPress={loadAgain ?? onShowDailyQuiz}
      style={[
        styles.card,
        Elevation.Level2,
        { backgroundColor: Colors.DefaultBackground, borderColor: Colors.LightGray },
      ]}
    >
      <View style={styles.picture}>
        {isWaiting ? (
          <Lottie source={questionAnimation} autoPlay style={styles.animation} />
        ) : (
          <Drawing name="quiz" size={56} fill={Colors.SecondaryColor} />
        )}
      </View>
      <View style={styles.content}>
        <Text weight="700">Günlük Soru Serisi</Text>
        <View style={styles.week}>
          {seriesDays(dailySeries, today).map((day) => (
            <Day key={day.key} day={day} />
          ))}
        </View>
        <Pill isActive={isWaiting || !!loadAgain}>{isOpening || isLoading ? null : label}</Pill>
      </View>
    </Touchable>
  );
}

function Day({ day: { name, isToday, mark, isFaint } }: { day: SeriesDay }) {
  const { Colors } = useTheme();
  const { icon, color, spoken } = marks[mark];
  return (
    <View
      testID={`daily_${mark}${isToday ? '_today' : ''}`}
      style={[styles.day, { borderTopColor: isToday ? Colors.PrimaryDarkColor : 'transparent' }]}
    >
      <Text size="MinSize" weight={isToday ? '700' : '400'} numberOfLines={1}>
        {/* Keeps the height of the line while the name is unknown. */}
        {name || '\u00A0'}
      </Text>
      <View {...(spoken && imageLabel(t(spoken)))}>
        <Icon outline={icon} size={18} color={color ?? 'PrimaryColor'} style={isFaint && styles.faint} />
      </View>
    </View>
  );
}

const waitingGray = '#9AA4B2';

/** A label, not a button: the whole card can be pressed. Shows a spinner for null. */
function Pill({ isActive, children }: { isActive: boolean; children: ReactNode }) {
  const { Colors } = useTheme();
  // Users without a weekly series have no text. Keep its height, or the card would be lower than its placeholder.
  if (children === '') return <View style={styles.pill} />;
  const fill = isActive ? Colors.PrimaryColor : waitingGray;
  const textColor = readableOn(fill, Colors.PrimaryInvertedColor, Colors.PrimaryDarkColor);
  return (
    <View style={[styles.pill, { backgroundColor: fill }]}>
      {children === null ? (
        <ActivityIndicator color={textColor} />
      ) : (
        <Text size="SmallSize" weight="700" align="center" numberOfLines={2} style={{ color: textColor }}>
          {children}
        </Text>
      )}
    </View>
  );
}

export const createCurrentUserDailyQuiz = connectSlice(
  DailyQuiz,
  (slice: DailyState['currentInfo']) => ({
    dailyForms: slice.dailyForms,
    dailySeries: slice.dailySeries,
    isOpening: isOpeningDaily(slice),
  }),
  (api) => ({ onShowDailyQuiz: () => openDailyForm(api) }),
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 16,
    marginTop: 12,
    marginBottom: 4,
    padding: 10,
    borderRadius: 12,
    borderBottomWidth: 3,
  },
  picture: { width: 84, height: 100, alignItems: 'center', justifyContent: 'center' },
  animation: { width: 84 },
  content: { flex: 1, gap: 6 },
  week: { flexDirection: 'row' },
  // On small phones, the longest name needs more than a seventh of the row.
  day: { flexGrow: 1, flexShrink: 1, alignItems: 'center', borderTopWidth: 2, paddingTop: 2, gap: 2 },
  faint: { opacity: 0.5 },
  pill: { minHeight: 40, borderRadius: 20, paddingHorizontal: 10, paddingVertical: 4, justifyContent: 'center' },
});
