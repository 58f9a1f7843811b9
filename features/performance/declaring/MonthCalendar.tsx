/*
 * Draws the grid of one month and reports the day that is pressed. The parent owns the chosen day;
 * the only state here is the month on show, which the arrows change. Days are strings like
 * `2024-05-07`, so plain text comparison puts them in date order, and slices of them give the
 * month or the day number.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { serverNow } from '#/platform/serverClock';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { dateText, t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { type Day, localDay, monthAfter, weeksOf } from './monthDays';

interface Props {
  chosen: Day;
  onChoose: (day: Day) => void;
}

/** Shows one month at a time. Future days can't be chosen. */
export function MonthCalendar({ chosen, onChoose }: Props) {
  const { Colors } = useTheme();
  // `chosen` only sets the month shown first. A later choice doesn't turn the page; mounting the
  // calendar again does.
  const [month, setMonth] = useState(chosen);
  // Taken from the server's clock, so a wrong device date doesn't open up future days.
  const today = localDay(serverNow());
  const weeks = weeksOf(month);
  const turn = (months: number) => setMonth(monthAfter(month, months));
  return (
    <View>
      <View style={styles.head}>
        <Touchable aria-label={t('button_previous')} eventName="calendar_before" hitSlop={10} onPress={() => turn(-1)}>
          <Icon name="chevron-left" size={16} color="PrimaryColor" />
        </Touchable>
        <Text weight="700" align="center" style={styles.grow}>
          {dateText(month, 'MMMM YYYY')}
        </Text>
        <Touchable
          aria-label={t('button_next')}
          eventName="calendar_after"
          hitSlop={10}
          disabled={monthAfter(month, 1) > today}
          onPress={() => turn(1)}
        >
          <Icon name="chevron-right" size={16} color={monthAfter(month, 1) > today ? 'SoftGray' : 'PrimaryColor'} />
        </Touchable>
      </View>
      <View style={styles.week}>
        {weeks[0]?.map((day) => (
          <Text key={day} size="SmallSize" align="center" color="SecondaryTextColor" style={styles.grow}>
            {dateText(day, 'dd')}
          </Text>
        ))}
      </View>
      {weeks.map((week) => (
        <View key={week[0]} style={styles.week}>
          {week.map((day) => {
            const isChosen = day === chosen;
            // The first seven characters are year and month. With May 2024 on show, `2024-04-30`
            // gives `2024-04`, which differs from `2024-05`, so that day is dimmed and can't be
            // pressed. Today itself stays allowed, because only later days compare as greater.
            const isOff = day > today || day.slice(0, 7) !== month.slice(0, 7);
            // Undefined leaves the text in its default colour.
            const textColor = isChosen ? readableOn(Colors.PrimaryColor, Colors.DefaultBackground) : undefined;
            return (
              <Touchable
                key={day}
                aria-label={dateText(day, 'D MMMM YYYY')}
                aria-selected={isChosen}
                disabled={isOff}
                onPress={() => onChoose(day)}
                style={[styles.day, isChosen && { backgroundColor: Colors.PrimaryColor }, isOff && styles.off]}
              >
                <Text color={textColor} align="center">
                  {Number(day.slice(8))}
                </Text>
              </Touchable>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  grow: { flex: 1 },
  week: { flexDirection: 'row', alignItems: 'center' },
  day: { flex: 1, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: 19 },
  off: { opacity: 0.3 },
});
