/*
 * Shows a paged list of forms, with placeholders while it loads and a text and picture when it is
 * empty. `FormList` takes everything through props, so it works with any source of forms;
 * `createCurrentUserForms` binds it to a store slice. Callers can swap the card, the placeholder
 * and parts of the empty state, and whatever they leave out falls back to the defaults here. It
 * also preloads the pictures of the forms it is given.
 */
import { type ReactElement, type ReactNode, useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Form, PagedResult } from '#/data/records';
import { List, preloadImages, Skeleton } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { PictureFormCard } from './PictureFormCard';

export interface FormListProps {
  forms: PagedResult<Form> | null;
  /** The status filter. The text of an empty list depends on it. */
  status: string | null;
  isLoading?: boolean;
  /** By default, forms are pictures that can be pressed. */
  renderForm?: (form: Form, index: number) => ReactElement;
  /**
   * Reaches only the default card. With `renderForm`, the caller's own card has to handle presses.
   */
  onFormSelected?: (form: Form) => void;
  /** Scrolls with the rows. */
  header?: ReactElement;
  /**
   * Changes the texts and the picture of the empty list, not the cards.
   */
  isSurvey?: boolean;
  /**
   * Can replace the default picture, too. A missing or empty title or description falls back to
   * the text chosen by `emptyTexts`.
   */
  emptyStateProps?: IEmptyStateProps;
  /** Replaces the default placeholder of a card. */
  placeholder?: ReactNode;
  listStyle?: StyleProp<ViewStyle>;
}

/**
 * Any status that contains 'CON' gets the first description. Every other one, including null, gets
 * the `fin` variant, so a list without a status shows that text as well.
 */
function emptyTexts(isSurvey: boolean | undefined, status: string | null): [title: TextKey, description: TextKey] {
  const isOngoing = status?.includes('CON');
  if (isSurvey) {
    const description = isOngoing ? 'empty_state_quiz_survey_description' : 'empty_state_quiz_survey_fin_description';
    return ['empty_state_quiz_survey_title', description];
  }
  const description = isOngoing ? 'empty_state_quiz_default_description' : 'empty_state_quiz_fin_default_description';
  return ['empty_state_quiz_default_title', description];
}

/** The forms of one group, page by page. */
export function FormList(props: FormListProps) {
  const { forms, status, isLoading, renderForm, onFormSelected, header, isSurvey, emptyStateProps, listStyle } = props;
  useLanguage();
  useEffect(() => {
    // `|| []` makes `flatMap` drop forms without a picture: 'a.png', null and '' leave only
    // 'a.png'.
    const pictures = forms?.Data.flatMap(({ ImageUrl }) => ImageUrl || []) ?? [];
    // The mode is the one `FormCard` passes to its `Image`. Keep them equal, so that the picture
    // loaded ahead is the one shown.
    if (pictures.length) preloadImages(pictures, 'mobile');
  }, [forms]);

  const [title, description] = emptyTexts(isSurvey, status);
  return (
    <List
      items={forms?.Data}
      page={forms}
      keyExtractor={({ FormId }) => FormId}
      renderItem={
        renderForm
          ? ({ item, index }) => renderForm(item, index)
          : ({ item: form }) => <PictureFormCard form={form} onPress={onFormSelected} />
      }
      header={header}
      isLoading={isLoading}
      loading={<Placeholders>{props.placeholder}</Placeholders>}
      empty={
        <EmptyState
          svg={<EmptyPicture name={isSurvey ? 'survey' : 'quiz'} />}
          {...emptyStateProps}
          title={emptyStateProps?.title || t(title)}
          description={emptyStateProps?.description || t(description)}
        />
      }
      contentStyle={listStyle}
    />
  );
}

function Placeholders({ children }: { children?: ReactNode }) {
  // Six rows that never change places, so the numbers can serve as keys. Without a `placeholder`
  // prop, `children` is undefined and each row gets the default one.
  return [0, 1, 2, 3, 4, 5].map((row) => <View key={row}>{children ?? <FormPlaceholder />}</View>);
}

/**
 * Copies the measures of `FormCard`: a picture 140 high, margins of 16 and a radius of 12. Change
 * them together, or the rows jump when the forms replace the placeholders. The picture has no
 * radius of its own because this card clips its corners.
 */
function FormPlaceholder() {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Skeleton height={140} radius={0} />
      <View style={styles.words}>
        <Skeleton width="50%" />
        <Skeleton height={12} />
        <Skeleton width={100} height={12} />
      </View>
    </View>
  );
}

/** A `FormList` for screens whose store uses `formEpics`. */
export const createCurrentUserForms = connectSlice(FormList, { forms: 'userForms', status: 'activeFormStatus' });

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 12, overflow: 'hidden' },
  words: { padding: 12, gap: 8 },
});
