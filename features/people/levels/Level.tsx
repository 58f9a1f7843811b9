import { StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showCard } from '#/ui-kit/dialog';
import { decimalText, t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { ProgressBar } from '#/ui-kit/widgets/ProgressBar';
import { levelInProgress, levelPicture } from './levelRules';
import { LevelPopup } from './LevelPopup';

export interface LevelProps {
  segmentMission?: Mission | null;
  /** Adds the level's description. */
  onProfile?: boolean;
}

/** Shows a user's current level and progress. A press opens all levels. */
export function Level({ segmentMission, onProfile }: LevelProps) {
  const { width } = useScreenSize();
  // The height of the loaded card. On wide screens, its picture determines it.
  const height = onProfile ? 78 + Math.max(77, (width - 64) * 0.3) : 125;
  const renderCard = (mission: Mission | null) => <LevelCard segmentMission={mission} onProfile={onProfile} />;
  return (
    <View style={onProfile ? styles.onProfile : styles.inDrawer}>
      <AsyncValue value={segmentMission} none={renderCard(null)} width="100%" height={height}>
        {renderCard}
      </AsyncValue>
    </View>
  );
}

function LevelCard({ segmentMission, onProfile = false }: LevelProps) {
  const { Colors } = useTheme();
  const level = levelInProgress(segmentMission);
  const picture = levelPicture(level);
  const progress = level?.Stat?.Percentage ?? 0;
  const bar = (
    <ProgressBar
      progress={Math.min(progress, 100)}
      height={onProfile ? 12 : 8}
      borderRadius={12}
      fillColor="#EEF2F6"
      barColor={Colors.PrimaryColor}
    />
  );
  return (
    <Touchable
      disabled={!segmentMission}
      onPress={() => segmentMission && showCard(t('navigation_levels'), <LevelPopup mission={segmentMission} />)}
      style={[styles.card, onProfile && [styles.framed, { backgroundColor: Colors.DefaultBackground }]]}
    >
      {onProfile ? (
        <>
          <View style={styles.row}>
            <View style={styles.words}>
              <Text size="HeaderBigSize" weight="700">
                {level?.Name ?? '-'}
              </Text>
              <Text color="#8D919C" numberOfLines={2}>
                {level ? level.Description : 'Açıklama'}
              </Text>
              <View style={styles.link}>
                <Text size="SmallSize">Tüm Seviyeler</Text>
                <Icon outline="arrow-right" size={16} />
              </View>
            </View>
            {!!picture && <Image source={picture} contentFit="contain" placeholder={<View />} style={styles.picture} />}
          </View>
          {bar}
          <Text size="SmallSize" weight="700" align="right">{`%${decimalText(progress)}`}</Text>
        </>
      ) : (
        <>
          {!!picture && (
            <Image source={picture} contentFit="contain" placeholder={<View />} style={styles.smallPicture} />
          )}
          {bar}
          <View style={styles.row}>
            <Text weight="700" style={styles.words}>
              {level?.Name ?? '-'}
            </Text>
            <Text size="SmallSize" weight="700">{`${decimalText(progress)}%`}</Text>
          </View>
        </>
      )}
    </Touchable>
  );
}

export const createLevel = connectSlice(Level, ['segmentMission']);

const styles = StyleSheet.create({
  onProfile: { marginHorizontal: 16 },
  inDrawer: { marginHorizontal: 20 },
  card: { gap: 8 },
  framed: { padding: 16, borderWidth: 0.5, borderColor: '#F0E5C4', borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1, gap: 4 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  picture: { width: '30%', aspectRatio: 1 },
  smallPicture: { alignSelf: 'center', width: 80, height: 80 },
});
