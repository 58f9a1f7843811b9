/*
 * Introduces a form, keeps its details fresh and joins a daily question without a press. Opening
 * sets the title and may start the daily join, while each focus requests the details again, after
 * clearing them if a run has made them outdated. Both write to the currentInfo slice, from which
 * the connected detail view and the header button read the form.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, Id } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import type { StartQuizParams } from '../routes';
import { FormStartScreen } from './FormStartScreen';
import { createCurrentUserStartQuiz } from './StartDetail';
import { formParams, join, type StartState, startStore } from './startStore';

const { loadCurrentUserFormDetail, setFormDetail } = myMechanicAction;

const maxTitleLength = 20;
/**
 * A name of 20 characters stays whole; one of 21 is cut to its first 20 plus three dots.
 */
const titleOf = (name: string) => (name.length > maxTitleLength ? `${name.slice(0, maxTitleLength)}...` : name);

/** Introduces a form and starts it. */
export class StartQuiz extends FormStartScreen<ScreenProps<'StartQuiz'>> {
  override readonly store = startStore;
  protected override readonly startsEmpty = true;

  /**
   * A route may carry the id alone or within the form's known data; the id given directly wins.
   */
  private get formId() {
    const { formId, formInfo } = this.props.route.params ?? {};
    return formId || formInfo?.FormId;
  }

  override onOpen() {
    const { formInfo, formUType } = this.props.route.params ?? {};
    const FormId = this.formId;
    if (formInfo?.Name) this.props.navigation.setOptions({ title: titleOf(formInfo.Name) });
    if (FormId && formUType === 'DLYQ') void this.joinDaily(FormId);
  }

  /** Anyone can create a link, so only join without a press if the server says that this is the question of the day. */
  private async joinDaily(FormId: Id) {
    const api = this.store.in('currentInfo');
    const found = await api.sendRequest(loadCurrentUserFormDetail, formParams(FormId));
    const form = found.isSuccess && found.data;
    // The user may have left while the request was running, and a join would then start a run and
    // open the quiz over another screen.
    if (form && form.FormUType === 'DLYQ' && api.screen.isFocused()) void join(api, form);
  }

  override onFocus() {
    const FormId = this.formId;
    // Clearing comes before the request, so placeholders replace the buttons of the old state
    // while the new one loads. Without a run in between, the old details stay visible during the
    // reload.
    if (this.isOutdated) this.store.set(setFormDetail, null);
    this.isOutdated = false;
    // The base class also calls this when forms are invalidated while the screen is focused, so it
    // must be able to run repeatedly.
    if (FormId) void this.store.sendRequest(loadCurrentUserFormDetail, formParams(FormId));
  }

  override renderContent() {
    return <StartContent {...this.props.route.params} />;
  }
}

const StartDetail = createCurrentUserStartQuiz<StartState>('currentInfo');

/**
 * Everything in the route except formInfo is passed on as the place in the mission.
 */
function StartContent({ formInfo, ...place }: StartQuizParams) {
  useInfoButton(!formInfo?.Name);
  return (
    <View style={styles.screen}>
      <StartDetail formInfo={formInfo} place={place} />
    </View>
  );
}

/** Adds a header button that opens the rules of a quiz. */
function useInfoButton(needsTitle: boolean) {
  const navigation = useNavigation();
  const form = useSelector((state: StartState) => state.currentInfo.formDetail);
  // A layout effect sets the header before the screen is painted, so the button doesn't pop in a
  // frame later. The cleanup removes it when the form changes, as the next one may not be a quiz.
  useLayoutEffect(() => {
    if (form?.FormUType !== 'QUIZ') return;
    navigation.setOptions({ headerRight: () => <InfoButton form={form} />, ...(needsTitle && { title: 'Detay' }) });
    return () => navigation.setOptions({ headerRight: undefined });
  }, [navigation, form, needsTitle]);
}

function InfoButton({ form }: { form: Form }) {
  return (
    <Touchable
      aria-label={t('navigation_quiz_info')}
      eventName="QuizInfo"
      hitSlop={8}
      onPress={() => navigate('QuizInfo', { formInfo: form })}
      style={styles.info}
    >
      <Icon outline="information-outline" size={24} color="#000000" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  info: {
    width: 36,
    height: 36,
    marginRight: 8,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF3A',
  },
});
