/*
 * Shows the duel lobby, where the user searches for a random rival, answers requests or goes on to
 * challenge a friend. The component itself keeps just the chosen tab and the short pause before a
 * search; its data comes from a store slice, and its callbacks lead to the functions of
 * lobbyStore. A pending request affects both ways into a duel: it disables the search button, and
 * inviting a friend first offers to withdraw it.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { myFormAction } from '#/data/form';
import type { DuelInvitation, FormDefinition, RemainingDuelInfo } from '#/data/records';
import { duelHub } from '#/features/quizzes/play/duelHub';
import { useScreenSize } from '#/platform/screen';
import { Lottie, type LottiePlayer } from '#/ui-kit/animations';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show } from '#/ui-kit/dialog';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { SecondaryTabMenu } from '#/ui-kit/menus/SecondaryTabMenu';
import { activeRouteName, navigate, navigateBack } from '#/ui-kit/navigation';
import { themeConst, useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { bannerTexts } from '../banner/bannerTexts';
import { isReceived } from '../duelRequests';
import { accept, findRival, reject } from './lobbyStore';
import { RequestList } from './RequestList';
import { searching } from './searching';

interface Props {
  /**
   * Null means not loaded yet, which is not the same as empty: the search button stays disabled
   * until it is known that no request is pending.
   */
  duelInvitations: readonly DuelInvitation[] | null;
  formDefinitions: readonly FormDefinition[] | null;
  remainingDuelCount: RemainingDuelInfo | null;
  isLoading?: boolean;
  onMenuChanged: () => void;
  onJoinPool: (definition: FormDefinition) => void;
  acceptForm: (request: DuelInvitation) => void;
  rejectForm: (partyUId: string) => void;
}

/**
 * The code below uses these values as literals: 1 shows the pool, 2 the requests.
 */
const tabs = [
  { value: 1, title: 'Rakip Havuzu' },
  { value: 2, title: 'Davetler' },
];

/** The search animation starts at once, the request this much later. */
const searchAfterMs = 1000;

function Lobby({
  duelInvitations,
  formDefinitions,
  remainingDuelCount,
  isLoading,
  onMenuChanged,
  onJoinPool,
  acceptForm,
  rejectForm,
}: Props) {
  const { Colors } = useTheme();
  const { height } = useScreenSize();
  // The function runs on the first render only, so later changes of the banner don't move the user
  // to another tab.
  const [tab, setTab] = useState(() => (themeConst.NotificationRef?.hasWaitingActiveDuel() ? 2 : 1));
  // When set, the failure notice replaces the animation, so the player ref may be empty in
  // `search`.
  const retry = useErrorRetry();
  const player = useRef<LottiePlayer>(null);
  const pause = useTimer();
  const [isSearching, setSearching] = useState(false);
  // While the count is unknown, let the user try: the server refuses if no duel is left.
  const hasRights = (remainingDuelCount?.RemainingDuelCount ?? 1) > 0;
  const requests = duelInvitations ?? [];
  // The first request also decides the picture's size, because its title needs room below. At a
  // height of 700, the picture gets min(240, 189) = 189 with a request and min(240, 252) = 240
  // without.
  const [request] = requests;
  // Must fit on short phones, too.
  const size = Math.min(240, height * (request ? 0.27 : 0.36));
  const isChallenged = requests.some(isReceived);
  // Depends on the boolean, not on the list: the first received request switches to the requests,
  // but a second one doesn't pull back a user who has returned to the pool.
  useEffect(() => {
    if (isChallenged) setTab(2);
  }, [isChallenged]);

  // The checks are ordered: without duels left nothing else is offered, and the friends open only
  // when no request is pending.
  const inviteFriend = () => {
    if (!hasRights) return showNoDuelsLeft();
    if (!requests.length) return navigate('Teammates', {});
    // Only a request that the user has sent is withdrawn here, so received ones are passed over.
    const own = requests.find((one) => !isReceived(one));
    confirmWithdraw(() => own?.Party && rejectForm(own.Party.PartyUId));
  };
  // A choice by the user also reloads the requests. The effect above calls setTab directly and
  // loads nothing.
  const choose = (value: number) => {
    setTab(value);
    onMenuChanged();
  };
  const search = () => {
    // The search is already running, and its dialog is about to open.
    if (duelHub.isOpen()) return;
    // The first definition is used for the pool. The button waits for the definitions to load, so
    // a missing one means that the list came back empty.
    const [definition] = formDefinitions ?? [];
    if (!definition) return showNoDefinition();
    player.current?.play();
    setSearching(true);
    // The user may leave during the pause, so the route is checked again before joining. The busy
    // state ends in either case; otherwise the button would stay blocked on return.
    pause.start(() => {
      setSearching(false);
      if (activeRouteName() === 'StartDuelDetail') onJoinPool(definition);
    }, searchAfterMs);
  };

  return (
    <View style={styles.screen}>
      <InviteCard onPress={inviteFriend} />
      <SecondaryTabMenu
        items={tabs}
        valueMember="value"
        activeItemValue={tab}
        onItemSelected={({ value }) => choose(value)}
      />
      {tab === 1 ? (
        <ScrollView contentContainerStyle={styles.middle}>
          {retry ? (
            <LoadFailure onRetry={retry} />
          ) : (
            <Lottie ref={player} source={searching} loop={false} style={{ width: size, height: size }} />
          )}
        </ScrollView>
      ) : (
        <RequestList requests={duelInvitations} isLoading={isLoading} onAccept={acceptForm} onReject={rejectForm} />
      )}
      {/* Says why the button is disabled. */}
      {tab === 1 && request && <Text align="center">{bannerTexts(request).title}</Text>}
      <Button
        text="quiz_duel_pool_start_button"
        eventName={formDefinitions?.length ? 'poolStart' : 'joinPool'}
        disabled={!hasRights || !formDefinitions || !duelInvitations || requests.length > 0}
        isBusy={isSearching}
        color={Colors.PrimaryColor}
        onPress={search}
      />
    </View>
  );
}

function InviteCard({ onPress }: { onPress: () => void }) {
  const { Colors, Elevation } = useTheme();
  return (
    <Touchable onPress={onPress} style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Icon outline="account-multiple-plus-outline" size={48} color="AccentColor" />
      <View style={styles.words}>
        <Text text="quiz_duel_send_friend_title" size={16} weight="700" />
        <Text text="quiz_duel_send_friend_description" color="SecondaryTextColor" />
      </View>
    </Touchable>
  );
}

/**
 * Closing this dialog also leaves the lobby, unlike the one for a missing definition.
 */
function showNoDuelsLeft() {
  const buttons = { positiveButton: { text: 'KAPAT', onPress: () => navigateBack(1) } };
  show({ title: 'Bilgi', text: 'Yeterli düello hakkın bulunmamaktadır.', icon: 'info', buttons });
}

/**
 * The negative button has no handler: the request simply stays.
 */
function confirmWithdraw(onPress: () => void) {
  const text = 'Onay bekleyen düello mevcuttur. Mevcut düelloyu iptal etmek ister misin?';
  const buttons = { positiveButton: { text: 'Evet', onPress }, negativeButton: { text: 'Hayır' } };
  show({ title: 'Bilgi', text, icon: 'info', buttons });
}

function showNoDefinition() {
  const buttons = { positiveButton: { text: 'KAPAT' } };
  show({ title: 'Hata', text: 'Düello havuzu için taslak bulunamadı.', icon: 'error', buttons });
}

/**
 * Maps each prop to the slice field that feeds it, and builds the callbacks from that slice's api.
 * The names differ for the requests: the prop duelInvitations reads duelRequests.
 */
export const createCurrentUserStartDuelDetail = connectSlice(
  Lobby,
  { duelInvitations: 'duelRequests', formDefinitions: 'formDefinitions', remainingDuelCount: 'remainingDuelCount' },
  (api) => ({
    onMenuChanged: () => api.sendRequest(myFormAction.loadDuelRequests),
    onJoinPool: (definition: FormDefinition) => void findRival(api, definition),
    acceptForm: (request: DuelInvitation) => accept(api, request),
    rejectForm: (partyUId: string) => reject(api, partyUId),
  }),
);

/**
 * flexGrow lets `middle` fill the scroll view, which centres the picture, and still grow beyond it
 * and scroll on short screens.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, padding: 16, gap: 16 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, borderRadius: 12 },
  words: { flex: 1, gap: 4 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
