import { HeaderHeightContext } from '@react-navigation/elements';
import { use } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { myCommonAction } from '#/data/common';
import { NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RemainingDuelInfo } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Button, Icon, Image, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { Picture } from '#/ui-kit/pictures';
import { tenant, themeConst, useTenant, useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { type StartState, startStore } from './startStore';

const name = 'currentInfo';

/** The start screen of duels, with the number of duels left and links to the rankings. */
export class StartDuel extends NativeLoader<ScreenProps<'StartDuel'>> {
  override readonly store = startStore;

  override onOpen() {
    themeConst.NotificationRef?.forceDuelStatus();
  }

  override onFocus() {
    void this.store.sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'WTG', Expand: 'FormQuestions' });
    if (tenant.hasDuelLeague) {
      void this.store.sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'LeagueConfiguration' });
    }
  }

  override renderContent() {
    return <Start />;
  }
}

function Start() {
  const { Colors } = useTheme();
  const { ranksDuels } = useTenant();
  const { top } = useSafeAreaInsets();
  // As a tab, the screen has no header in some navigators.
  const hasHeader = use(HeaderHeightContext) !== 0;
  return (
    <View style={[styles.screen, !hasHeader && { paddingTop: top }]}>
      <ScrollView contentContainerStyle={styles.content}>
        {ranksDuels ? <Rankings /> : <Picture name="prizes" size={180} style={styles.picture} />}
        <Text size="HeaderSize" weight="700" align="center">
          {ranksDuels ? 'Canlı Mücadeleye Hazır mısın?' : 'Teke tek canlı mücadeleye hazır mısın?'}
        </Text>
        <Text color="SecondaryTextColor" align="center">
          {ranksDuels
            ? 'Rakip havuzundan rastgele veya arkadaş listenden birine meydan oku ve mücadeleye başla!'
            : 'Rakip Ara diyerek rasgele katılımcılara veya Davet Gönder diyerek arkadaş listendekilere meydan oku ve düelloyu başlat'}
        </Text>
        <View style={[styles.rights, { backgroundColor: Colors.DefaultBackground, borderColor: Colors.LightGray }]}>
          {ranksDuels ? <Text text="quiz_duel_remaining" /> : <Text>Kalan Düello Hakkın</Text>}
          <Rights />
        </View>
        <Button text="dialog_continue" onPress={() => navigate('StartDuelDetail', {})} />
      </ScrollView>
    </View>
  );
}

/** Shows "-" if the number is unknown or negative. */
function RightsFigure({ info }: { info: RemainingDuelInfo | null }) {
  const render = (text: string | number) => (
    <Text size="HeaderSize" weight="700" color="PrimaryColor">
      {text}
    </Text>
  );
  return (
    <AsyncValue value={info} none={render('-')} height={27}>
      {({ RemainingDuelCount: count }) => render(count == null || count < 0 ? '-' : count)}
    </AsyncValue>
  );
}

const Rights = connectSlice(RightsFigure, { info: 'remainingDuelCount' })<StartState>(name, [
  myMechanicAction.loadFormDefinitionDuels,
]);

interface RankingCardsProps {
  params: StartState['currentInfo']['params'];
  isLoading?: boolean;
}

function RankingCards({ params, isLoading }: RankingCardsProps) {
  const valueOf = (code: string) => params?.find(({ Code }) => Code === code)?.Value;
  const { hasDuelLeague } = useTenant();
  const retry = useErrorRetry();
  const league = hasDuelLeague && valueOf('Name');
  const icon = valueOf('Icon');
  return (
    <View style={styles.cards}>
      <Card title={'Liderlik\nTablosu'} onPress={() => navigate('Leaderboard')}>
        <Picture name="race" size={72} />
      </Card>
      {league ? (
        <Card title={league} onPress={() => navigate('DuelArenaLeaderboard', {})}>
          {!!icon && <Image source={icon} contentFit="contain" style={styles.icon} />}
        </Card>
      ) : hasDuelLeague && isLoading ? (
        <Skeleton height="auto" style={styles.card} />
      ) : (
        hasDuelLeague &&
        retry && (
          <View style={styles.card}>
            <LoadFailure onRetry={retry} isSmall />
          </View>
        )
      )}
    </View>
  );
}

const Rankings = connectSlice(RankingCards, ['params'])<StartState>(name);

interface CardProps {
  title: string;
  onPress: () => void;
  children?: React.ReactNode;
}

function Card({ title, onPress, children }: CardProps) {
  const { Colors, Elevation } = useTheme();
  return (
    <Touchable onPress={onPress} style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Text size={16} weight="700">
        {title}
      </Text>
      <View style={styles.below}>
        <Icon outline="arrow-right-circle-outline" size={24} color="AccentColor" />
        {children}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 16, gap: 16 },
  picture: { alignSelf: 'center' },
  rights: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // Keeps its height when the number appears, in every font.
    minHeight: 61,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
  },
  cards: { flexDirection: 'row', gap: 12 },
  card: { flex: 1, justifyContent: 'space-between', minHeight: 104, padding: 12, borderRadius: 12 },
  below: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  icon: { width: 56, height: 56 },
});
