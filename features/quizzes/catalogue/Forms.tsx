/*
 * Builds the quiz catalog: the question of the day, cards for duels and surveys, the menus for
 * group and status, and the list of quizzes. The connected parts share the slice `currentInfo` of
 * one store and don't pass data to each other. `onOpen` starts the loading of the quizzes, while
 * `onFocus` asks for what surrounds them: duels, parameters and the daily series. Tenant settings
 * and the height of the screen decide which parts appear and where.
 */
import { StyleSheet, View } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { useScreenSize } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tenant, useTenant, useTheme } from '#/ui-kit/theme';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { createCurrentUserDailyQuiz } from '../daily/DailyQuiz';
import { dailySlices, loadDailySeries } from '../daily/dailyForm';
import { showDailyAnswer } from '../daily/showDailyAnswer';
import { countDuels } from './countDuels';
import { FormCard } from './FormCard';
import { createCurrentUserForms } from './FormList';
import { createFormGroupList, createFormStatus } from './formMenus';
import { formSlices, formEpics, openForms } from './formEpics';
import { createDuelCard, SurveyCard } from './EntryCards';

/**
 * The connected parts find their data by these keys. The duel card, for example, reads
 * `remainingDuelCount`, so a renamed key has to be renamed there as well.
 */
const slices = {
  currentInfo: {
    ...formSlices,
    ...dailySlices,
    params: myCommonReducer.params,
    remainingDuelCount: myMechanicReducer.remainingDuelCount,
  },
};
type State = StateOf<typeof slices>;

/**
 * The type given to the epics is the one `onOpen` passes to `openForms`, so that both deal with
 * the same forms.
 */
const store = createScreenStore(slices, [...formEpics({ formUType: 'QUIZ' }), showDailyAnswer, countDuels]);

/** The question of the day, and the quizzes of one group. */
export class Forms extends NativeLoader<ScreenProps<'Forms'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    // Reads `tenant` directly because hooks such as `useTenant` can't be called here. Without a
    // title of the tenant, the screen keeps the one it has.
    if (tenant.quizzesTitle) this.props.navigation.setOptions({ title: tenant.quizzesTitle });
    openForms(this.store, 'QUIZ');
  }

  override onFocus() {
    const { sendRequest, dispatchToSlice } = this.store;
    // The same setting shows the cards in `Catalogue`, so tenants without them don't send this
    // request.
    if (tenant.hasDuelCards) {
      void sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'WTG', Expand: 'FormQuestions' });
    }
    void sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'UIConfiguration' });
    // Sends the actions in the order of the list, without waiting for one to finish before the
    // next.
    loadDailySeries().forEach(dispatchToSlice);
  }

  override renderContent() {
    return <Catalogue />;
  }
}

/**
 * These are created outside `Catalogue` so that their types stay the same between renders.
 * Otherwise each render would remount them and lose their local state.
 */
const DailyStrip = createCurrentUserDailyQuiz<State>('currentInfo');
const DuelCard = createDuelCard<State>('currentInfo');
const GroupMenu = createFormGroupList<State>('currentInfo');
const StatusMenu = createFormStatus<State>('currentInfo');
const QuizList = createCurrentUserForms<State>('currentInfo', [myMechanicAction.loadCurrentUserFormGroups]);

function Catalogue() {
  const { scrollsDailyQuiz, hasDuelCards } = useTenant();
  const { height } = useScreenSize();
  const isShortScreen = useIsShortScreen();
  // The strip is drawn in exactly one of two places: fixed above the list, or in its header, where
  // it scrolls away and leaves more room for quizzes. A short screen forces the second even if the
  // tenant doesn't ask for it. When the value changes, the strip moves to another parent, so React
  // mounts it anew.
  const scrollsDaily = scrollsDailyQuiz || isShortScreen;
  // The empty state gives up its flexible height because it shares the list with a tall header. It
  // gets at least a fifth of the screen instead, such as 160 of 800.
  return (
    <View style={styles.screen}>
      {!scrollsDaily && <DailyStrip />}
      <QuizList
        header={
          <>
            {scrollsDaily && <DailyStrip />}
            {hasDuelCards && (
              <View style={styles.cards}>
                <DuelCard />
                <SurveyCard />
              </View>
            )}
            <Menus />
          </>
        }
        renderForm={(form) => <FormCard form={form} />}
        emptyStateProps={{
          containerStyle: { flex: 0, minHeight: height * 0.2, marginTop: 30, marginBottom: 50 },
        }}
      />
    </View>
  );
}

function Menus() {
  const { Colors, Elevation } = useTheme();
  const { hasFramelessQuizMenu } = useTenant();
  // For tenants with a frameless menu, the active status loses its border and gets the inverted
  // text color. For others `activeItemTextStyle` is falsy, which React Native treats as no style.
  return (
    <View style={styles.menus}>
      <View style={[styles.groups, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        <GroupMenu showSingleItem containerStyle={styles.plain} />
      </View>
      <StatusMenu
        singleContainerStyle={[styles.statuses, { backgroundColor: Colors.GrayBackground }]}
        itemTextStyle={styles.status}
        activeItemStyle={hasFramelessQuizMenu ? styles.borderless : styles.active}
        activeItemTextStyle={hasFramelessQuizMenu && { color: Colors.PrimaryInvertedColor }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  cards: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, paddingTop: 12 },
  menus: { paddingHorizontal: 16, paddingTop: 12 },
  groups: { borderRadius: 6 },
  plain: { margin: 0, borderWidth: 0 },
  statuses: { borderRadius: 32, padding: 4 },
  status: { fontSize: 12 },
  active: { borderRadius: 32 },
  borderless: { borderRadius: 32, borderWidth: 0 },
});
