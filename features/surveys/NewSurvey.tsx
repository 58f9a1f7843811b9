import { StyleSheet, View } from 'react-native';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { useScreenSize } from '#/platform/screen';
import { createCurrentUserForms } from '#/features/quizzes/catalogue/FormList';
import { formSlices, formEpics, openForms } from '#/features/quizzes/catalogue/formEpics';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createFormInfoCard } from './FormInfoCard';
import { createFormStatusList } from './FormStatusList';

const slices = { currentInfo: formSlices };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, formEpics({ formUType: 'SRVY' }));

/** The surveys that the user can answer, and past ones. */
export class NewSurvey extends NativeLoader<ScreenProps<'NewSurvey'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    openForms(this.store, 'SRVY');
  }

  override renderContent() {
    return <Surveys />;
  }
}

const StatusMenu = createFormStatusList<State>('currentInfo');
const Card = createFormInfoCard<State>('currentInfo');
const SurveyList = createCurrentUserForms<State>('currentInfo', [myMechanicAction.loadCurrentUserFormGroups]);

function Surveys() {
  const { height } = useScreenSize();
  return (
    <View style={styles.screen}>
      <SurveyList
        isSurvey
        header={<StatusMenu />}
        renderForm={(form, index) => <Card item={form} index={index} />}
        emptyStateProps={{
          title: 'Henüz bir anket yok',
          description: 'Katılabileceğin bir anket olduğunda buradan görüntüleyebileceksin.',
          containerStyle: { flex: 0, minHeight: height / 2 },
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
