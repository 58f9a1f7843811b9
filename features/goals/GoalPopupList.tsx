import { Platform, StyleSheet, View } from 'react-native';
import type { MissionNode } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { Carousel } from '#/ui-kit/widgets/Carousel';
import { LevelBar } from '#/ui-kit/widgets/LevelBar';
import { GoalLevelCard } from './GoalLevelCard';
import { amountsOf } from './levelTexts';

export interface GoalPopupListProps {
  /** The levels of a goal as the server sends them. */
  items: readonly MissionNode[];
  activeIndex?: number;
}

// Room for the dialog's button below the cards, and as much space above them.
const roomForButton = 200;

/** The levels of a goal as cards in the middle of the screen. */
export function GoalPopupList({ items, activeIndex = 0 }: GoalPopupListProps) {
  const { Elevation } = useTheme();
  const { width, height } = useScreenSize();
  // Users of Android are used to seeing the last level first.
  const isReversed = Platform.OS === 'android';
  const pages = isReversed ? [...items].reverse() : items;
  const position = (page: number) => (isReversed ? items.length - page : page + 1);

  return (
    <View style={{ width, height: Math.min(height / 1.2, height - roomForButton) }}>
      <Carousel
        style={styles.carousel}
        items={pages}
        keyExtractor={(level) => level.MissionNodeId}
        pageWidth={width}
        firstIndex={items.length === 0 ? 0 : isReversed ? items.length - 1 - activeIndex : activeIndex}
        renderItem={({ item: level, index: page }) => (
          <View style={styles.screen}>
            <View style={[styles.card, Elevation.Level2, { width: width - 100 }]}>
              <GoalLevelCard
                level={level}
                textShare={6}
                description={{ size: 'TextFieldSize', color: 'SecondaryColor' }}
                ribbonOverhang={15}
                backdrop={
                  <>
                    <View style={styles.confetti}>
                      <Picture name="confetti" />
                    </View>
                    <Text size="TextFieldSize" weight="700" color="PrimaryDarkColor" style={styles.position}>
                      {`${position(page)}/${items.length}`}
                    </Text>
                  </>
                }
              >
                <View style={styles.progress}>
                  <LevelBar progress={level.Stat?.Percentage ?? 0} />
                  <Text weight="700" color="PrimaryDarkColor" align="center">
                    {amountsOf(level)}
                  </Text>
                </View>
              </GoalLevelCard>
            </View>
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  carousel: { flex: 1 },
  screen: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 20 },
  card: { height: '80%', borderRadius: 16, backgroundColor: '#FFFFFF' },
  confetti: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  position: { position: 'absolute', top: 12, right: 16 },
  progress: { height: 64, width: '100%', gap: 6 },
});
