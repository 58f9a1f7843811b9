import { distinctUntilChanged, ignoreElements, map, merge, Observable, tap } from 'rxjs';
import { type SliceApi, type Epic, ofType, onSet, type EpicApi } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import { pushNotifications } from '#/platform/pushNotifications';
import { Dialog, isDialogOpen, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import type { PlayInfo, PlayState } from '../playSlices';
import { leaveQuiz } from '../epics/leave';
import { isConnectionSilent } from '../duelHub';
import { afterPause } from './afterPause';
import { DuelPair } from './DuelPair';
import { currentGame } from './game';
import { waitingIcon } from './waitingIcon';

const { setLeaveDuel, setRivalTimer, startConnection } = myFormAction;

type Player = SliceApi<PlayState>;

const hasYetToBegin = () => ['waiting', 'met'].includes(currentGame().state);

/** Says that a duel or a live quiz is about to begin, unless something else has happened by then. */
const showStart = onSet(startConnection, (_form, { getState, screen }: EpicApi<PlayState>) =>
  afterPause(() => {
    const isPairShown = getState().currentInfo.activeFormPartyStats;
    if (isPairShown || !hasYetToBegin() || !screen.isFocused() || isDialogOpen()) return;
    show({
      ...(currentGame().kind === 'duel'
        ? { spokenTitle: t('dialog_info'), text: t('quiz_duel_pool_starting'), icon: waitingIcon() }
        : { type: 'BottomSheet', title: t('dialog_info'), text: t('quiz_waiting_question'), icon: 'info' }),
      buttons: { negativeButton: { text: t('dialog_cancel'), onPress: leaveQuiz } },
    });
  }, 500),
);

/** The first question comes within this time, unless the rival has left. Servers may not report that. */
const maxPairMs = 10_000;

/** Shows who plays against whom. The pause gives a duel that is already running time to send its question instead. */
const showPair = onSet(a.setActiveFormPartyStats, (stats, player: EpicApi<PlayState>) => {
  if (!stats) return null;
  pushNotifications.cancelLocal();
  pushNotifications.removeDelivered();
  if (player.screen.isFocused()) Dialog.current?.dismiss();
  return merge(
    // Don't replace an open dialog. Unlike an alert, this one closes when a link opens another screen.
    afterPause(() => isDialogOpen() || showBoth(player), 250),
    afterPause(() => showBoth(player, true), maxPairMs),
  );
});

/** True if the rival or the connection is missing. */
const isInterrupted = ({ rivalTimer }: PlayInfo) => rivalTimer !== null || isConnectionSilent.get();

function showBoth({ getState, screen, set }: Player, isLate = false) {
  const info = getState().currentInfo;
  const { activeFormPartyStats: stats } = info;
  if (!stats || !hasYetToBegin() || !screen.isFocused()) return;
  const onPress = () => {
    const { formId, state } = currentGame();
    // Before both players are there, the duel can still be played later, so don't cancel it.
    if (state === 'met') set(setLeaveDuel, formId);
    leaveQuiz();
  };
  // This can take long, and nothing else on the screen can be pressed.
  const buttons = isLate || isInterrupted(info) ? { negativeButton: { text: t('dialog_cancel'), onPress } } : undefined;
  show({ type: 'BottomSheet', title: t('quiz_type_duel'), content: <DuelPair stats={stats} />, buttons });
}

const connectionChange$ = new Observable<void>((subscriber) => isConnectionSilent.listen(() => subscriber.next()));

const offerToLeave: Epic<PlayState> = (record$, state$) =>
  merge(record$.pipe(ofType(setRivalTimer.Type)), connectionChange$).pipe(
    map(() => isInterrupted(state$.value.currentInfo)),
    distinctUntilChanged(),
    tap((isIt) => isIt && showBoth(state$.in('currentInfo'))),
    ignoreElements(),
  );

/** The dialogs until the first question comes. */
export const showWaiting = [showStart, showPair, offerToLeave];
