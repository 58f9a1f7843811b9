import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { balanceText, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScoreInfo, User } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';
import { Icon, ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useRetry } from '#/ui-kit/loadStatus';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { scoreName } from '#/ui-kit/values/scoreName';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { nameOf } from '../person/nameParts';
import { createCurrentUserLastBadges } from '../strips/LastRewards';
import type { CompareState } from './compareStore';

const none: readonly ScoreInfo[] = [];

const myQueries = [myOrganizationAction.loadCurrentUser, myMechanicAction.loadCurrentRemainingUserBalanceInfos];
const theirQueries = [myOrganizationAction.loadTeammateUser, myMechanicAction.loadTeammateRemainingUserBalanceInfos];

/** Shows the points or the badges of two users side by side. */
export function Comparison() {
  useLanguage();
  const { Colors } = useTheme();
  const { set } = useScreenStore<CompareState>();
  const [tab, setTab] = useState(0);
  const me = useSelector(({ currentInfo }: CompareState) => currentInfo.user);
  const teammate = useSelector(({ compareInfo }: CompareState) => compareInfo.user);
  const tabs = [
    { value: 0, title: t('compare_user_scores') },
    { value: 1, title: t('compare_user_rewards') },
  ];
  const mine = useSelector(({ currentInfo }: CompareState) => currentInfo.remainingScores) ?? none;
  const theirs = useSelector(({ compareInfo }: CompareState) => compareInfo.remainingScores) ?? none;
  const kinds = [...mine, ...theirs.filter((score) => !mine.some((own) => kindOf(own) === kindOf(score)))];
  const loadMine = useRetry<CompareState>('currentInfo', myQueries);
  const loadTheirs = useRetry<CompareState>('compareInfo', theirQueries);
  const hasFailed = !!(loadMine ?? loadTheirs);
  const loadAgain = () => {
    loadMine?.();
    loadTheirs?.();
  };
  // Without an id, the screen would show whom the manager views.
  const openMyBadges = () => navigate('Badges', managerChoice.get().team ? { userUId: me?.PartyUId } : undefined);
  const chooseAnother = () => set(myOrganizationAction.setActiveUserUId, null);
  const tint = { borderColor: Colors.PrimaryColor, backgroundColor: `${Colors.PrimaryColor}1A` };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <SecondaryMenu items={tabs} activeItemValue={tab} onItemSelected={({ value }) => setTab(value)} />
      <View style={styles.pair}>
        <UserCard user={me} isLoading={!hasFailed} ring={Colors.PrimaryColor} />
        <Icon outline="sword-cross" size={28} color="SoftGray" style={styles.divider} />
        <View style={styles.half}>
          <UserCard user={teammate} isLoading={!hasFailed} ring={Colors.PrimaryDarkColor} />
          <Touchable
            aria-label={t('floating_filed_change')}
            eventName="compare_change_user"
            hitSlop={10}
            onPress={chooseAnother}
            style={styles.change}
          >
            <Icon outline="repeat" size={24} color="PrimaryColor" />
          </Touchable>
        </View>
      </View>
      {tab === 0 && hasFailed ? (
        <LoadFailure onRetry={loadAgain} />
      ) : tab === 0 ? (
        <View style={styles.pair}>
          <MyBalances kinds={kinds} isOwn />
          <TheirBalances kinds={kinds} />
        </View>
      ) : (
        <>
          <View style={[styles.strip, tint]}>
            <MyBadges title={me?.Name ?? ''} onPressAll={openMyBadges} />
          </View>
          <View style={styles.strip}>
            <TheirBadges
              title={teammate?.Name ?? ''}
              isOtherUser
              onPressAll={teammate ? () => navigate('Badges', { userUId: teammate.PartyUId }) : undefined}
            />
          </View>
        </>
      )}
    </ScrollView>
  );
}

function UserCard({ user, isLoading, ring }: { user: User | null; isLoading: boolean; ring: string }) {
  const title = user?.Taxonomies?.[0]?.Name;
  const group = user?.Group?.DisplayName || user?.Group?.Name;
  return (
    <View accessible={!!user} style={[styles.half, styles.user, !user && styles.loading]}>
      <View style={[styles.ring, { borderColor: ring }]}>
        <UserImage imageUrl={user?.ImageUrl} size={80} />
      </View>
      {user ? (
        <Text weight="700" align="center">
          {nameOf(user)}
        </Text>
      ) : (
        isLoading && <Skeleton width="70%" height={14} style={styles.name} />
      )}
      {[title, group].map(
        (text, index) =>
          !!text && (
            <Text key={index} size="SmallSize" color="SecondaryTextColor" align="center">
              {text}
            </Text>
          ),
      )}
    </View>
  );
}

const textOf = (score: ScoreInfo | undefined) => (score ? balanceText(score.Value) : '-');
const kindOf = (score: ScoreInfo) => String(score.ScoreTypeId ?? scoreName(score));

interface BalancesProps {
  scores: readonly ScoreInfo[] | null;
  /** All kinds that at least one of the two has, so that the same kinds are side by side. */
  kinds: readonly ScoreInfo[];
  isOwn?: boolean;
}

function Balances({ scores, kinds, isOwn = false }: BalancesProps) {
  const { Colors } = useTheme();
  const boxStyle = isOwn
    ? { borderColor: Colors.PrimaryColor, backgroundColor: `${Colors.PrimaryColor}1A` }
    : { borderColor: Colors.GrayBackground };
  return (
    <View style={[styles.half, styles.balances]}>
      <AsyncValue value={scores} width="100%" height={44}>
        {(known) =>
          kinds.map((kind) => (
            <View key={kindOf(kind)} accessible style={styles.balance}>
              <Text weight="700">{scoreName(kind)}</Text>
              <View style={[styles.value, boxStyle]}>
                <ServerIcon name={kind.Icon} size={16} color="ScoreIconColor" />
                <Text align="right" style={styles.grow}>
                  {textOf(known.find((score) => kindOf(score) === kindOf(kind)))}
                </Text>
              </View>
            </View>
          ))
        }
      </AsyncValue>
    </View>
  );
}

const createBalances = connectSlice(Balances, { scores: 'remainingScores' });
const MyBalances = createBalances<CompareState>('currentInfo');
const TheirBalances = createBalances<CompareState>('compareInfo');
const MyBadges = createCurrentUserLastBadges<CompareState>('currentInfo');
const TheirBadges = createCurrentUserLastBadges<CompareState>('compareInfo');

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  pair: { flexDirection: 'row', gap: 16 },
  half: { flex: 1 },
  user: { alignItems: 'center', gap: 4 },
  // The height of a loaded card.
  loading: { minHeight: 155 },
  divider: { alignSelf: 'center' },
  name: { marginTop: 4 },
  ring: { borderWidth: 3, borderRadius: 50 },
  // Next to the picture, which is centered and has a fixed width.
  change: { position: 'absolute', top: -6, left: '50%', marginLeft: 42 },
  balances: { gap: 12 },
  balance: { gap: 4 },
  value: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
  },
  grow: { flex: 1 },
  strip: { paddingVertical: 8, borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12 },
});
