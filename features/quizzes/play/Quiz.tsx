import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { Form } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Dialog } from '#/ui-kit/dialog';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import { ToastHost } from '#/ui-kit/widgets/Toast';
import { playStore } from './playStore';
import { QuestionList } from './QuestionList';
import { isLive } from './runRules';
import { useRunTitle } from './RunTitle';
import { formRequest } from './epics/questionEpics';
import { useLeaveWarning } from './useLeaveWarning';

/** One run of a quiz, a survey, a daily question, a duel or a live quiz. */
export class Quiz extends NativeLoader<ScreenProps<'Quiz'>> {
  override readonly store = playStore;
  protected override readonly startsEmpty = true;
  protected override readonly skipsRefetchOnFocus = true;

  override componentWillUnmount() {
    this.store.set(myFormAction.removeConnection);
    // After the user has left, a late response must not load the next question: its time would run out.
    this.store.set(a.setFormQuestions, null);
    super.componentWillUnmount();
  }

  // Accepting a duel while another one is open only changes the parameters.
  override onOpen() {
    const { sendRequest, set } = this.store;
    const { formPartyStats } = this.props.route.params ?? {};
    const form = this.wantedForm();
    if (!form) return;
    void sendRequest(myOrganizationAction.loadCurrentUser);
    if (form.FormId) {
      // The previous screen may know an earlier run. Only the server knows when this one began.
      set(a.setFormDetail, { ...form, FormId: form.FormId, Stat: undefined });
      this.store.dispatchToSlice(formRequest({ ...form, FormId: form.FormId }));
    }
    if (isLive(form)) {
      set(myFormAction.startConnection, form);
      if (formPartyStats) set(a.setActiveFormPartyStats, [...formPartyStats]);
    } else if (form.FormId) {
      void sendRequest(a.loadFormQuestions, form.FormId);
      void sendRequest(a.loadFormLifelines, form.FormId);
    }
  }

  private wantedForm(): Partial<Form> | undefined {
    const { FormId, formDetail } = this.props.route.params ?? {};
    // Links only lead to duels.
    return formDetail ?? (FormId ? { FormId, FormUType: IFormUType.Duello } : undefined);
  }

  override renderContent() {
    return <Play />;
  }
}

/** While the user plays against time, alerts of other screens wait. */
function holdAlerts() {
  Dialog.current?.setBusy(true);
  return () => Dialog.current?.setBusy(false);
}

function Play() {
  useScreenFocusEffect(holdAlerts);
  useRunTitle();
  useLeaveWarning();
  return (
    <View style={{ flex: 1 }}>
      <QuestionList />
      <ToastHost bottom={150} />
    </View>
  );
}
