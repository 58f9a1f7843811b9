import { concat, map, of, tap, timer } from 'rxjs';
import {
  createScreenStore,
  isSameId,
  noteChange,
  onDone,
  onFailure,
  onRefused,
  onSet,
  onSuccess,
  onUnknown,
} from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, Chapter } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { navigate, navigateBack } from '#/ui-kit/navigation';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { expectChapter, goOn, showSheet } from './journeyActions';
import { nextMission } from './journeyRules';
import { type JourneyRun, journeySlices, shownForm } from './journeySlices';
import { formAgain, missionRequest, sheetSteps } from './sheetSteps';

const play = onDone(a.joinUserForm, (_result, { state: { currentInfo: info } }: JourneyRun) => {
  const form = shownForm(info);
  // Whoever has turned to something else meanwhile is not taken away from it.
  if (form && info.isSheetOpen && isSameId(form.FormId, info.joinedFormId)) navigate('Quiz', { formDetail: form });
});

const tellWhyNot = onRefused(a.joinUserForm, (refusal, { state, meta }: JourneyRun) => {
  tell({ text: { own: refusalText(refusal) } });
  return formAgain(state.currentInfo, meta);
});

const refusalText = ({ ErrorCode, ErrorMessages }: ApiError) =>
  [t('dialog_error_occurred'), ErrorMessages?.[0], QuizErrorMessage(ErrorCode)].filter(Boolean).join('\n');

/** The server may have counted a join whose answer was lost. */
const checkJoin = onUnknown(a.joinUserForm, ({ state, meta }: JourneyRun) => {
  tell({ text: 'join_exam_error' });
  return formAgain(state.currentInfo, meta);
});

export const chapterQuery = ({ ChapterId, StoryId = '' }: Chapter) => ({ ChapterId, StoryId, Expand: 'Nodes' });

// So long the server may take to count a run in the missions that hang on it, and to pay for them.
const countingMs = 1000;

const loadCountedChapter = onSet(expectChapter, (chapter, { meta }) =>
  timer(countingMs).pipe(
    tap(() => noteChange('balance')),
    map(() => a.loadChapterDetail.trigger(chapterQuery(chapter), meta)),
  ),
);

const askForNext = onSet(goOn, (isWanted, { state, meta }: JourneyRun) => {
  const { chapterDetail: chapter, isChapterDue } = state.currentInfo;
  if (!isWanted || !chapter || isChapterDue) return null;
  return a.loadChapterDetail.trigger(chapterQuery(chapter), meta);
});

const closingMs = 1000;

const followChapter = onSuccess(a.loadChapterDetail, (chapter, { state, meta: { name } }: JourneyRun) => {
  const { isGoingOn, activeMissionId } = state.currentInfo;
  if (!isGoingOn) {
    const isHere = chapter?.PartyMissions?.some(({ MissionId }) => isSameId(MissionId, activeMissionId));
    return isHere && activeMissionId ? missionRequest(activeMissionId, { name }) : null;
  }
  const next = nextMission(chapter);
  const close = [goOn.trigger(false), showSheet.trigger(false)];
  if (!next) {
    navigateBack(1);
    return close;
  }
  const open = timer(closingMs).pipe(map(() => showSheet.trigger(true)));
  return concat(of(...close, a.setActiveMissionId.trigger(next.MissionId)), open);
});

const stayAfterFailure = onFailure(a.loadChapterDetail, (_error, { state }: JourneyRun) => {
  if (!state.currentInfo.isGoingOn) return null;
  tell({ text: 'dialog_error_occurred_try_again' });
  return goOn.trigger(false);
});

export const journeyStore = createScreenStore(journeySlices, [
  ...sheetSteps,
  play,
  tellWhyNot,
  checkJoin,
  loadCountedChapter,
  askForNext,
  followChapter,
  stayAfterFailure,
]);
