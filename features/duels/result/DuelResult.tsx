import { useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { NativeLoader, useScreenStore } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { Id } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { type ResultState, resultStore } from './resultStore';
import { createCurrentUserViewDuelResult } from './ViewDuelResult';

const name = 'currentInfo';

export class DuelResult extends NativeLoader<ScreenProps<'DuelResult'>> {
  override readonly store = resultStore;

  /** Don't show the previous duel and its rival. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
  }

  override onFocus() {
    const { Form, mayGoOn } = this.props.route.params ?? {};
    const FormId = Form?.FormId;
    if (!FormId) return;
    void this.store.sendRequest(a.loadCurrentUserFormDetail, { FormId });
    if (!mayGoOn) void this.store.sendRequest(a.formLeaderboard, rankingOf(FormId));
  }

  override renderContent() {
    const { Form, Status, isConnectionLost, mayGoOn } = this.props.route.params ?? {};
    return <Result status={Status} isConnectionLost={isConnectionLost} awaited={(mayGoOn && Form?.FormId) || null} />;
  }
}

const rankingOf = (FormId: Id) => ({ FormId, CalcType: 'CNT', UsePreview: true });

const ViewDuelResult = createCurrentUserViewDuelResult<ResultState>(name);

interface ResultProps {
  status?: number;
  isConnectionLost?: boolean;
  /** The duel, if it may not be over yet. */
  awaited: Id | null;
}

function Result({ awaited, ...ending }: ResultProps) {
  return (
    <View style={{ flex: 1 }}>
      <ViewDuelResult {...ending} {...useOngoingDuel(awaited)} />
    </View>
  );
}

const pauseMs = 2000;
const maxWaitMs = 30_000;

/** The server waits for players who have left, so this can open before the duel is over. Until then, nobody has won. */
function useOngoingDuel(duel: Id | null): { isOngoing: boolean; isAwaited: boolean } {
  const { sendRequest } = useScreenStore<ResultState>();
  const status = useSelector(
    ({ currentInfo: { formDetail } }: ResultState) => formDetail && (formDetail.Stat?.Status ?? ''),
  );
  const [isPatient, setPatient] = useState(true);
  const isOngoing = !!duel && status === 'CON';
  const isAwaited = isOngoing && isPatient;
  const isShown = !!duel && status !== null && !isAwaited;
  // Send it before the first paint: otherwise the ranking would seem to be missing instead of loading.
  useLayoutEffect(() => {
    if (isShown) void sendRequest(a.formLeaderboard, rankingOf(duel));
    if (!isOngoing) return;
    const poll = setInterval(() => void sendRequest(a.loadCurrentUserFormDetail, { FormId: duel }), pauseMs);
    const end = setTimeout(() => setPatient(false), maxWaitMs);
    return () => {
      clearInterval(poll);
      clearTimeout(end);
    };
  }, [duel, isOngoing, isShown, sendRequest]);
  return { isOngoing, isAwaited };
}
