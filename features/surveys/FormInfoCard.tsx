import dayjs from 'dayjs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import type { Form, FormGroup } from '#/data/records';
import { timeLeft } from '#/features/quizzes/catalogue/timeLeft';
import { serverNow } from '#/platform/serverClock';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { dateText } from '#/ui-kit/texts';
import { isEndless } from '#/ui-kit/texts/dateText';
import { readableOn, useTheme } from '#/ui-kit/theme';

export interface FormInfoCardProps {
  item: Form;
  index: number;
  formGroups?: readonly FormGroup[] | null;
}

// Alternate, so that neighboring badges differ whatever their groups are.
const badgeColors = ['#0CA86F', '#EFC24F'];

/** False if a whole number of hours is left, to the minute, or if there is no end. The time left is then hidden. */
const hasMinutesLeft = ({ EndTime }: Form) =>
  !!EndTime && !isEndless(EndTime) && dayjs(EndTime).diff(serverNow(), 'minute') % 60 > 0;

/** A survey with its group and the time left to answer it. */
export const FormInfoCard = memo(function FormInfoCard({ item: form, index, formGroups }: FormInfoCardProps) {
  const { Colors, Elevation } = useTheme();
  const { FormId, FormUType, Name, Summary, ImageUrl, BeginTime, EndTime } = form;
  const group = formGroups?.find(({ FormGroupId }) => isSameId(FormGroupId, form.FormGroupId))?.Name;
  const badge = badgeColors[index % 2] ?? Colors.AccentColor;
  return (
    <Touchable
      eventName="showQuiz"
      eventParams={{ formId: FormId, formUType: FormUType }}
      activeOpacity={0.9}
      onPress={() => navigate('StartQuiz', { formInfo: form })}
      style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}
    >
      <Image source={ImageUrl} mode="mobile" style={styles.picture} />
      {!!group && (
        <View style={[styles.badge, { backgroundColor: badge }]}>
          <Text
            size={14}
            weight="600"
            numberOfLines={1}
            style={{ color: readableOn(badge, Colors.PrimaryInvertedColor) }}
          >
            {group}
          </Text>
        </View>
      )}
      <View style={styles.words}>
        <Text size="HeaderSize" weight="700" numberOfLines={1}>
          {Name}
        </Text>
        {!!Summary && <Text color="SecondaryTextColor">{Summary}</Text>}
        <View style={styles.line}>
          <Icon outline="calendar-blank-outline" size={16} color="SoftGray" />
          <Text size="SmallSize">{dateText(BeginTime, 'DD MMM, YYYY')}</Text>
          {hasMinutesLeft(form) && (
            <>
              <View style={[styles.dot, { backgroundColor: Colors.SoftGray }]} />
              <Icon outline="clock-outline" size={16} color="SoftGray" />
              <Text size="SmallSize">{timeLeft(EndTime)}</Text>
            </>
          )}
          <View style={styles.rest} />
          <Icon outline="arrow-right" size={20} color="PrimaryColor" />
        </View>
      </View>
    </Touchable>
  );
});

export const createFormInfoCard = connectSlice(FormInfoCard, ['formGroups']);

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 16 },
  picture: { width: '100%', height: 140, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  badge: {
    position: 'absolute',
    top: 12,
    left: 12,
    maxWidth: '80%',
    borderRadius: 12,
    paddingHorizontal: 10,
    paddingVertical: 3,
  },
  words: { padding: 12, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 4, height: 4, borderRadius: 2 },
  rest: { flex: 1 },
});
