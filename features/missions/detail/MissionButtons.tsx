import { StyleSheet, View } from 'react-native';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Drawing, type DrawingName } from '#/ui-kit/pictures/Drawing';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { tenant, useTheme } from '#/ui-kit/theme';
import { activePrizes, type MissionSlice } from '../levels/missionLevels';

/** The tabs of a mission with their indexes. */
export const missionTabs = { tasks: 0, leaderboard: 1, prizes: 2 } as const;

interface Tab {
  text: TextKey;
  eventName: string;
  drawing: DrawingName;
}

const tabs: Record<keyof typeof missionTabs, Tab> = {
  tasks: { text: 'missions_tab_tasks', eventName: 'mission_detail_tasks', drawing: 'medal' },
  leaderboard: { text: 'missions_tab_leaderboard', eventName: 'mission_detail_leaderboard', drawing: 'ranking' },
  prizes: { text: 'missions_tab_prizes', eventName: 'mission_detail_prize', drawing: 'cup' },
};

interface DrawnTab<Value> extends Omit<Tab, 'text'> {
  value: Value;
  title: string;
  isDisabled?: boolean;
}

interface TabRowProps<Value> {
  tabs: readonly DrawnTab<Value>[];
  active: Value;
  onPress: (value: Value) => void;
}

/** Tabs of equal width. */
export function TabRow<Value extends string | number>({ tabs: all, active, onPress }: TabRowProps<Value>) {
  const { Colors, Elevation } = useTheme();
  // Shrink the text on small phones and at a large font scale, or the longest word would break.
  const widestLetters = useScreenSize().width / 30 / useFontScale();
  const border = Colors.PrimaryLinearGradientStartColor;
  return (
    <View role="tablist" style={styles.row}>
      {all.map(({ value, title, eventName, drawing, isDisabled }) => {
        const isActive = value === active;
        const textColor = isActive ? Colors.TabTextBackground : Colors.PrimaryDarkColor;
        return (
          <Touchable
            key={value}
            eventName={eventName}
            role="tab"
            aria-selected={isActive}
            disabled={isDisabled}
            onPress={() => onPress(value)}
            style={[
              styles.tab,
              Elevation.Level1,
              { backgroundColor: isActive ? Colors.TabBackground : Colors.LightGray },
              isActive && !!border && { borderWidth: 2, borderColor: border },
            ]}
          >
            <View style={[styles.face, isDisabled && styles.disabled]}>
              <Drawing name={drawing} size={24} fill={textColor} isFilled={isActive} />
              <Text
                size={Math.min(12, widestLetters)}
                weight={isActive ? '600' : '400'}
                color={textColor}
                align="center"
                numberOfLines={2}
                style={styles.label}
              >
                {title}
              </Text>
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

interface MissionTabRowProps {
  names: readonly (keyof typeof missionTabs)[];
  active: keyof typeof missionTabs;
  onPress: (name: keyof typeof missionTabs) => void;
}

export function MissionTabRow({ names, active, onPress }: MissionTabRowProps) {
  useLanguage();
  const drawn = names.map((name) => ({ ...tabs[name], value: name, title: t(tabs[name].text) }));
  return <TabRow tabs={drawn} active={active} onPress={onPress} />;
}

export interface MissionButtonsProps {
  /** One of `missionTabs`. */
  index: number;
  onPressToTab: (index: number) => void;
  hidesPrizes?: boolean;
}

/** Switches between a mission's tasks, its ranking and its prizes. */
export function MissionButtons({ index, onPressToTab, hidesPrizes }: MissionButtonsProps) {
  const all = ['tasks', 'leaderboard', 'prizes'] as const;
  const active = all.find((name) => missionTabs[name] === index) ?? 'tasks';
  // Keep the prizes tab while it is active, even if the user chooses a level without prizes.
  const names = all.filter((name) => name !== 'prizes' || !hidesPrizes || name === active);
  return <MissionTabRow names={names} active={active} onPress={(name) => onPressToTab(missionTabs[name])} />;
}

export const createMissionButtons = connectSlice(MissionButtons, (slice: MissionSlice) => ({
  hidesPrizes: tenant.hidesEmptyPrizes && activePrizes(slice).length === 0,
}));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, paddingVertical: 10 },
  tab: {
    flex: 1,
    minHeight: 60,
    justifyContent: 'center',
    borderRadius: 4,
    padding: 4,
    shadowColor: '#999',
  },
  face: { alignItems: 'center', gap: 2 },
  disabled: { opacity: 0.4 },
  label: { lineHeight: 16 },
});
