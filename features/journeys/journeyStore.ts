import { concat, map, of, tap, timer } from 'rxjs';
import { type SliceApi, createScreenStore, isSameId, invalidateTags, onFailure, onSet, onSuccess } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, Chapter, Form } from '#/data/records';
import { untilActive } from '#/platform/whenActive';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { expectChapter, goToNextMission, showSheet } from './journeyActions';
import { nextMission } from './journeyRules';
import { type JourneyRun, journeySlices, type JourneyState, shownForm } from './journeySlices';
import { formReloadRequests, missionRequest, sheetEpics } from './sheetEpics';

/** Joins a form and opens it, unless the user has moved on meanwhile. */
export async function join(
  { sendSilently, getState, screen, dispatchToSlice }: SliceApi<JourneyState>,
  form: Form,
): Promise<void> {
  const joined = await sendSilently(a.joinUserForm, { FormId: form.FormId, PowerUps: [] });
  // The time for the first question starts when the quiz opens, so wait until the app is in the foreground.
  if (joined.isSuccess) await untilActive();
  const { currentInfo: info } = getState();
  if (joined.isSuccess) {
    const isHere = info.isSheetOpen && isSameId(shownForm(info)?.FormId, form.FormId);
    return isHere ? screen.navigate('Quiz', { formDetail: form }) : undefined;
  }
  if (joined.refusal) {
    screen.showError(joined, { message: refusalText });
    // The form may have closed, or been completed on another device.
    return invalidateTags('forms');
  }
  screen.showAlert({ text: 'join_exam_error' });
  // The server may have counted the join all the same.
  formReloadRequests(info, {}).forEach(dispatchToSlice);
}

const refusalText = ({ ErrorCode, ErrorMessages }: ApiError) =>
  [t('dialog_error_occurred'), ErrorMessages?.[0], QuizErrorMessage(ErrorCode)].filter(Boolean).join('\n');

export const chapterQuery = ({ ChapterId, StoryId = '' }: Chapter) => ({ ChapterId, StoryId, Expand: 'Nodes' });

// The server may need this long to count a result in other missions and to pay for it.
const countingMs = 1000;

const loadCountedChapter = onSet(expectChapter, (chapter, { meta }) =>
  timer(countingMs).pipe(
    tap(() => invalidateTags('balance')),
    map(() => a.loadChapterDetail.trigger(chapterQuery(chapter), meta)),
  ),
);

const loadNextMission = onSet(goToNextMission, (isWanted, { state, meta }: JourneyRun) => {
  const { chapterDetail: chapter, isChapterDue } = state.currentInfo;
  if (!isWanted || !chapter || isChapterDue) return null;
  return a.loadChapterDetail.trigger(chapterQuery(chapter), meta);
});

const closingMs = 1000;

const followChapter = onSuccess(a.loadChapterDetail, (chapter, { state, screen, meta: { name } }: JourneyRun) => {
  const { isOpeningNextMission, activeMissionId } = state.currentInfo;
  if (!isOpeningNextMission) {
    const isHere = chapter?.PartyMissions?.some(({ MissionId }) => isSameId(MissionId, activeMissionId));
    return isHere && activeMissionId ? missionRequest(activeMissionId, { name }) : null;
  }
  const next = nextMission(chapter);
  const close = [goToNextMission.trigger(false), showSheet.trigger(false)];
  if (!next) {
    screen.pop();
    return close;
  }
  const open = timer(closingMs).pipe(map(() => showSheet.trigger(true)));
  return concat(of(...close, a.setActiveMissionId.trigger(next.MissionId)), open);
});

const stayAfterFailure = onFailure(a.loadChapterDetail, (_error, { state, screen }: JourneyRun) => {
  if (!state.currentInfo.isOpeningNextMission) return null;
  screen.showAlert({ text: 'dialog_error_occurred_try_again' });
  return goToNextMission.trigger(false);
});

export const journeyStore = createScreenStore(journeySlices, [
  ...sheetEpics,
  loadCountedChapter,
  loadNextMission,
  followChapter,
  stayAfterFailure,
]);
