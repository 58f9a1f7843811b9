/*
 * Shows the rules of a form, and its prizes if it has any, as a page to read. The form's id comes
 * from the route; the request sent on opening fills the currentInfo slice, from which the
 * connected sections take the details.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { createFormPrizes } from '../prizes/QuizPrizes';
import { createCurrentUserQuizInfo } from './FormRules';

const slices = { currentInfo: { formDetail: myMechanicReducer.formDetail } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** The rules of a form, for reference before and during a run. */
export class QuizInfo extends NativeLoader<ScreenProps<'QuizInfo'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('navigation_quiz_info') });
    const FormId = this.props.route.params?.formInfo?.FormId;
    // Without an id there is nothing to request, and the slice isn't loaded from here.
    if (FormId) {
      void this.store.sendRequest(myMechanicAction.loadCurrentUserFormDetail, {
        FormId,
        Expand: 'FormQuestions,FormLifelines',
      });
    }
  }

  override renderContent() {
    // The flag comes from the route rather than the slice, so the prize section is decided before
    // the request ends.
    return <Info hasPrize={!!this.props.route.params?.formInfo?.HasPrize} />;
  }
}

/**
 * Connected once, outside rendering: a component created during a render would be a new type each
 * time, and React would remount it.
 */
const Rules = createCurrentUserQuizInfo<State>('currentInfo');
const Prizes = createFormPrizes<State>('currentInfo');

function Info({ hasPrize }: { hasPrize: boolean }) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Rules />
      {hasPrize && (
        <View>
          <Prizes />
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1, padding: 16, gap: 16 } });
