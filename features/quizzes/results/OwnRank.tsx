import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { nameOfParty } from '#/features/rankings/arrangeRows';
import { Icon, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { Gold, goldTextColor } from './Gold';
import { badgeValues, hasOwnCard, shortName } from './rankingRules';

interface Props {
  row?: LeaderboardEntry;
  onPress: () => void;
}

/** The user's rank, below the podium. Opens the whole ranking. */
export function OwnRank({ row, onPress }: Props) {
  const rank = row?.Rank ?? -1;
  return hasOwnCard(row) ? (
    <RankCard row={row} onPress={onPress} />
  ) : (
    <RankPill
      text={rank > 0 ? `${rank}${t('mission_param_rank')}` : t('quiz_journey_quiz_leaderboard')}
      onPress={onPress}
    />
  );
}

export function RankPill({ text, onPress }: { text: string; onPress: () => void }) {
  const { Colors } = useTheme();
  const textColor = readableOn(Colors.SecondaryBackground, Colors.PrimaryColor);
  return (
    <Touchable
      onPress={onPress}
      style={[
        styles.pill,
        { backgroundColor: Colors.SecondaryBackground, borderBottomColor: `${Colors.PrimaryColor}9A` },
      ]}
    >
      <Text weight="700" color={textColor} style={styles.underlined}>
        {text}
      </Text>
      <Icon outline="arrow-top-right-thin-circle-outline" size={18} color={textColor} />
    </Touchable>
  );
}

function RankCard({ row, onPress }: { row: LeaderboardEntry; onPress: () => void }) {
  const { certifiesRank } = useTenant();
  const scores = badgeValues(row);
  const { Party } = row;
  const isTeam = !!Party && Party.PartyUType !== 'USR';
  const name = nameOfParty(row);
  return (
    <View style={styles.stack}>
      <View style={styles.back} />
      <Touchable activeOpacity={0.9} onPress={onPress} style={styles.card}>
        <Text weight="700" align="center" style={styles.rank}>
          {row.Rank}
        </Text>
        <UserImage size={48} imageUrl={Party?.ImageUrl} isGrup={isTeam} />
        <View style={styles.name}>
          <Text weight="700" numberOfLines={1}>
            {isTeam ? name : shortName(name)}
          </Text>
          {certifiesRank && (
            <View style={styles.certificate}>
              <Icon name="certificate" size={18} color="#66C61C" />
            </View>
          )}
        </View>
        {scores.length > 0 && (
          <Gold>
            <ValueInfos
              valueInfos={scores}
              isColumn
              showEarnedValue
              useSeparator
              showDecimal
              fontSize={10}
              textStyle={{ color: goldTextColor }}
              renderIcon={(name) => (
                <Icon outline={name as OutlineIconName} size={16} color={goldTextColor} style={styles.unit} />
              )}
            />
          </Gold>
        )}
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minWidth: 120,
    minHeight: 44,
    marginTop: 8,
    paddingHorizontal: 16,
    borderRadius: 22,
    borderBottomWidth: 4,
  },
  underlined: { textDecorationLine: 'underline' },
  stack: { marginTop: 8, marginBottom: 10 },
  back: {
    position: 'absolute',
    top: 10,
    bottom: -10,
    alignSelf: 'center',
    width: '95%',
    borderRadius: 12,
    backgroundColor: '#CCE4F1',
    opacity: 0.4,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    borderRadius: 12,
    backgroundColor: '#F2F8FB',
  },
  unit: { alignSelf: 'center', marginLeft: 3 },
  rank: { minWidth: 32 },
  name: { flex: 1, gap: 2 },
  certificate: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F3FEE7',
  },
});
