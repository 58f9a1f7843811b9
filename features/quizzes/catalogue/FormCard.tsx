/*
 * Draws one quiz of the catalog as a card with its picture, name, remaining time and summary, and
 * opens it when pressed. Pressing goes through `openForm`, which is exported so that a quiz can be
 * opened the same way without the card.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Form } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Image, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { timeLeft } from './timeLeft';

/** A quiz in the catalog. */
export const FormCard = memo(function FormCard({ form }: { form: Form }) {
  const { Colors, Elevation } = useTheme();
  // The tenant setting is the name of a theme color. If the theme has no color of that name, the
  // edge is `PrimaryDarkColor`.
  const edge = Colors[useTenant().quizEdge] ?? Colors.PrimaryDarkColor;
  return (
    <Touchable
      eventName={`missions_${form.FormUType}_${form.FormId}`}
      activeOpacity={0.9}
      onPress={() => openForm(form)}
      style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground, borderBottomColor: edge }]}
    >
      <Image source={form.ImageUrl} mode="mobile" style={styles.picture} />
      <View style={styles.words}>
        <View style={styles.row}>
          <Text size="TextFieldSize" weight="700" color="PrimaryDarkColor" numberOfLines={1} style={styles.name}>
            {form.Name}
          </Text>
          <Text size="SmallSize" weight="600">
            {timeLeft(form.EndTime)}
          </Text>
        </View>
        {!!form.Summary && <Text>{form.Summary}</Text>}
      </View>
    </Touchable>
  );
});

/**
 * Reports the event first, then hands the whole form to the next screen as a route parameter, not
 * just its id.
 */
export function openForm(form: Form): void {
  analytics.event('showQuiz', { formId: form.FormId, formUType: form.FormUType });
  navigate('StartQuiz', { formInfo: form });
}

/**
 * The card doesn't clip its content, so the picture rounds its own top corners. Its radius of 12
 * has to stay equal to that of the card.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 12, borderBottomWidth: 3 },
  picture: { width: '100%', height: 140, borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  words: { padding: 12, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
