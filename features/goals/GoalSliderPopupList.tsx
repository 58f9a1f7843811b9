import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { CalcInfo, MissionNode } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { isIconName, ServerIcon, Text } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { Carousel } from '#/ui-kit/widgets/Carousel';
import { LevelBar } from '#/ui-kit/widgets/LevelBar';
import { GoalLevelCard, type GoalLevelStyles } from './GoalLevelCard';
import { LevelSteps } from './LevelSteps';
import { progressAmong } from './levelTexts';

export interface GoalSliderPopupListProps extends GoalLevelStyles {
  /** The levels of a goal as the server sends them. */
  items: readonly MissionNode[];
  /** The current level, at which the slider opens. */
  activeIndex?: number;
  onSnapToItem?: (level: MissionNode | null) => void;
  width?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The levels of a goal as pages of a sheet, above a row of numbered steps. */
export function GoalSliderPopupList({
  items,
  activeIndex = 0,
  onSnapToItem,
  width: ownWidth,
  containerStyle,
  ...levelStyles
}: GoalSliderPopupListProps) {
  const screen = useScreenSize();
  const width = ownWidth ?? screen.width;
  const height = Math.min(screen.height / 1.5, 500);
  const { bottom } = useSafeAreaInsets();
  const [currentIndex, setCurrentIndex] = useState(activeIndex);

  return (
    <View style={[styles.panel, { width, height: height + bottom, paddingBottom: bottom }, containerStyle]}>
      <Carousel
        items={items}
        keyExtractor={(level) => level.MissionNodeId}
        pageWidth={width}
        firstIndex={items.length ? currentIndex : 0}
        onSnap={(index) => {
          setCurrentIndex(index);
          onSnapToItem?.(items[index] ?? null);
        }}
        style={{ height: height - 70, flexGrow: 0 }}
        renderItem={({ item: level }) => {
          const { amounts, percentage } = progressAmong(level, items.length, activeIndex);
          return (
            <GoalLevelCard
              level={level}
              textShare={7}
              description={{ size: 'TextSize', color: 'SecondaryTextColor' }}
              {...levelStyles}
            >
              <View style={styles.progress}>
                <View style={styles.amounts}>
                  <Text weight="700" color="PrimaryDarkColor">
                    {amounts}
                  </Text>
                  <TaskUnit calcInfo={level.Tasks?.[0]?.CalcInfo} />
                </View>
                <LevelBar progress={percentage} />
              </View>
            </GoalLevelCard>
          );
        }}
      />
      <LevelSteps count={items.length} currentIndex={currentIndex} />
    </View>
  );
}

/** The unit of a task: an icon, "%", points or pieces. */
function TaskUnit({ calcInfo }: { calcInfo?: CalcInfo | null }) {
  if (!calcInfo) return null;
  const { Icon: icon, CalcInfoType: type } = calcInfo;
  if (icon && isIconName(icon)) return <ServerIcon name={icon} size={14} color="SecondaryColor" />;
  return <Text>{type === 'PER' ? '%' : t(type === 'SCR' ? 'score_lowercase' : 'count_lowercase')}</Text>;
}

const styles = StyleSheet.create({
  panel: {
    alignSelf: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: '#FFFFFF',
  },
  progress: { width: '100%', height: 80, justifyContent: 'center', gap: 8 },
  amounts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
