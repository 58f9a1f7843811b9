import { StyleSheet, View } from 'react-native';
import type { MissionNode } from '#/data/records';
import { Icon, Touchable } from '#/ui-kit/base';
import { closeDialog, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { GoalPopupList } from './GoalPopupList';
import { GoalSliderPopupList } from './GoalSliderPopupList';

/** Cards in the middle of the screen, or a sheet with steps. */
export type GoalPopupType = 'Default' | 'Slider';

interface LevelsOfGoal {
  levels: readonly MissionNode[];
  levelIndex: number;
  popupType: GoalPopupType;
  onSnapToItem?: (level: MissionNode | null) => void;
}

export function openLevels({ levels, levelIndex, popupType, onSnapToItem }: LevelsOfGoal): void {
  // The sheet doesn't show this button, but without it Android's back button and Escape wouldn't close the sheet.
  const buttons = { negativeButton: { text: t('dialog_close_upper') } };
  const level = levels[levelIndex];
  const title = t('navigation_levels');
  if (popupType !== 'Slider') {
    show({ title, card: <GoalPopupList items={levels} activeIndex={levelIndex} />, buttons });
    return;
  }
  if (level) onSnapToItem?.(level);
  const card = (
    <View style={styles.sheet}>
      <CloseStrip />
      <GoalSliderPopupList items={levels} activeIndex={levelIndex} onSnapToItem={onSnapToItem} />
    </View>
  );
  show({ type: 'BottomSheet', title, card, buttons });
}

function CloseStrip() {
  const { Colors } = useTheme();
  return (
    <View style={styles.strip} pointerEvents="box-none">
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        eventName="business_goal_close"
        onPress={closeDialog}
        style={[styles.button, { backgroundColor: Colors.AccentColor }]}
      >
        <Icon name="times" size={24} color="DefaultBackground" />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'center' },
  strip: { height: 100, marginBottom: -24, alignItems: 'flex-end', justifyContent: 'flex-end', padding: 12, zIndex: 1 },
  button: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
