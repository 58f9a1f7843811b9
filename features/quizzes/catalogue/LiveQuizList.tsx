/*
 * Lists live quizzes as tinted cards that state the rule, the start, the required number of
 * participants and the group of each quiz. `LiveQuizList` hands each row to `LiveQuizCard`, which
 * builds its details from `Fact` boxes and opens the quiz with a button. The connected version at
 * the end takes the forms from the store and works out the name of the group, which is the same
 * for all cards.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Form, PagedResult } from '#/data/records';
import { Button, readableColorOf, List, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { momentOf } from '#/ui-kit/texts/dateText';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import type { FormListSlice } from './formEpics';
import { liveRule } from './liveRule';

interface LiveQuizListProps {
  forms: PagedResult<Form> | null;
  /** The name of the selected group. */
  category: string;
  isLoading?: boolean;
}

/** The live quizzes of one group, page by page. */
export function LiveQuizList({ forms, category, isLoading }: LiveQuizListProps) {
  // The title of the empty state is a single space, so only the description can be read.
  // `Invitation` is the header of the list, apart from the rows, so it doesn't count in the
  // alternation of colors.
  return (
    <List
      items={forms?.Data}
      page={forms}
      keyExtractor={({ FormId }) => FormId}
      renderItem={({ item: form, index }) => <LiveQuizCard form={form} category={category} isEven={index % 2 === 0} />}
      header={<Invitation />}
      isLoading={isLoading}
      loading={<Placeholders />}
      empty={
        <EmptyState
          svg={<EmptyPicture name="quiz" />}
          title=" "
          description="Şu an planlanmış bir canlı quiz bulunmuyor."
        />
      }
      contentStyle={styles.list}
    />
  );
}

function Invitation() {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Text size="HeaderSize" weight="700" color="AccentColor" align="center">
        Canlı Quize Hazır mısın?
      </Text>
      <Text color="SecondaryTextColor" align="center">
        Önceden belirlenmiş tarih veya kişi kotasına göre oluşturulan canlı quizlere katıl,{'\n'}
        <Text weight="700">arkadaşlarına meydan oku!</Text>
      </Text>
    </View>
  );
}

interface CardProps {
  form: Form;
  category: string;
  /**
   * A boolean instead of the index, so that a card moving from row 2 to row 4 keeps equal props
   * and `memo` can skip it.
   */
  isEven: boolean;
}

const LiveQuizCard = memo(function LiveQuizCard({ form, category, isEven }: CardProps) {
  const theme = useTheme();
  const { Colors } = theme;
  // Has to be a color in the form #RRGGBB, because two digits for the opacity are appended below:
  // '#336699' becomes '#3366991A', about 10% opaque, for the card, and '#3366993A', about 23%, for
  // the boxes. A color name or an rgb() value would give an invalid color.
  const tone = isEven ? Colors.MainToolbarStart : Colors.AccentColor;
  const { Name, MinParty, Summary } = form;
  // The date is in the device's time zone, like the time beside it. `dateText` would return the tenant's day.
  const begin = momentOf(form.BeginTime);
  // Missing values keep their boxes, so the layout stays the same: without a begin time the date
  // and time are empty, and a `MinParty` of 0 or null is shown as '-'.
  return (
    <View style={[styles.card, { backgroundColor: `${tone}1A` }]}>
      <View style={styles.line}>
        <Text weight="700" style={styles.grow}>
          {Name}
        </Text>
        <Text size="SmallSize" weight="600" align="right" color={readableColorOf(theme, tone)} style={styles.rule}>
          {liveRule(form)}
        </Text>
      </View>
      <View style={styles.line}>
        <Fact title="Başlangıç Tarihi" value={begin?.format('DD MMM YYYY') ?? ''} tone={tone} />
        <Fact title="Başlangıç Saati" value={begin?.format('HH:mm') ?? ''} tone={tone} />
      </View>
      <View style={styles.line}>
        <Fact title="Gereken Katılımcı Sayısı" value={MinParty || '-'} tone={tone} />
        <Fact title="Kategori" value={category} tone={tone} />
      </View>
      {!!Summary && (
        <Text color="SecondaryTextColor" align="center">
          {Summary}
        </Text>
      )}
      <Button title="Detay" labelSuffix={Name} onPress={() => navigate('StartQuiz', { formInfo: form })} color={tone} />
    </View>
  );
});

/**
 * `accessible` joins the title and the value into one element, so a screen reader reads them
 * together. The two facts of a line are equally wide and high, and the value sits at the bottom,
 * so the boxes stay level even if one title wraps.
 */
function Fact({ title, value, tone }: { title: string; value: string | number; tone: string }) {
  return (
    <View accessible style={styles.fact}>
      <Text size="SmallSize" color="SecondaryTextColor">
        {title}
      </Text>
      <View style={[styles.value, { backgroundColor: `${tone}3A` }]}>
        <Text weight="600" align="center">
          {value}
        </Text>
      </View>
    </View>
  );
}

/**
 * Uses the same card style as the real rows, so that margins, padding and gaps match.
 */
function Placeholders() {
  const { Colors } = useTheme();
  return [0, 1, 2, 3, 4, 5].map((row) => (
    <View key={row} style={[styles.card, { backgroundColor: Colors.LightGray }]}>
      <Skeleton width="60%" />
      <Skeleton height={54} />
      <Skeleton height={54} />
      <Skeleton height={76} />
    </View>
  ));
}

/**
 * Uses a function instead of a map of keys because the category has to be derived. It is '-' while
 * the groups aren't loaded, when no group has the active id, or when the group has no name. With
 * groups 4 and 7 and the active id 7, it is the name of group 7.
 */
export const createCurrentUserRealForms = connectSlice(
  LiveQuizList,
  ({ userForms, formGroups, activeFormGroupId }: FormListSlice) => ({
    forms: userForms,
    category: formGroups?.find(({ FormGroupId }) => FormGroupId === activeFormGroupId)?.Name ?? '-',
  }),
);

/**
 * The list brings the space at the sides, so cards need only a bottom margin. The rule takes at
 * most half of its line and wraps beyond that, which leaves the name the rest.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 16 },
  card: { borderRadius: 6, padding: 12, marginBottom: 14, gap: 10 },
  line: { flexDirection: 'row', gap: 12 },
  grow: { flex: 1 },
  rule: { maxWidth: '50%' },
  fact: { flex: 1, justifyContent: 'space-between', gap: 4 },
  value: { borderRadius: 6, paddingVertical: 8 },
});
