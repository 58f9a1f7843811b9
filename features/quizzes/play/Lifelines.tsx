import { ScrollView, StyleSheet, View } from 'react-native';
import { ILifelineType } from '#/data/form';
import type { FormLifeline, FormLifelineUsage } from '#/data/records';
import { Icon, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { usesLeft } from './lifelineRules';

const icons: Readonly<Record<string, OutlineIconName>> = {
  [ILifelineType.SkipQuestion]: 'skip-next',
  [ILifelineType.DoubleChoiceAnswer]: 'numeric-2-circle-outline',
  [ILifelineType.ExtraTime]: 'timer-plus-outline',
  [ILifelineType.Freeze]: 'snowflake',
  [ILifelineType.FiftyFiftyChance]: 'fraction-one-half',
  [ILifelineType.ChangeQuestion]: 'swap-horizontal',
};

interface Props {
  lifelines: readonly FormLifeline[];
  usage: FormLifelineUsage | null;
  isUsable: (lifeline: FormLifeline) => boolean;
  onUse: (lifeline: FormLifeline) => void;
}

/** What helps with a question, and how often it still does. */
export function Lifelines({ lifelines, usage, isUsable, onUse }: Props) {
  const { Colors } = useTheme();
  const ink = readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.list} contentContainerStyle={styles.row}>
      {lifelines.map((lifeline) => {
        const left = usesLeft(lifeline, usage);
        const icon = icons[lifeline.LifelineType ?? ''];
        const canUse = isUsable(lifeline);
        return (
          <Touchable
            key={lifeline.FormLifelineId}
            label={`lifeline_${lifeline.LifelineType}`}
            disabled={!canUse}
            onPress={() => onUse(lifeline)}
            style={[styles.lifeline, !canUse && styles.spent]}
          >
            <View style={[styles.circle, { backgroundColor: Colors.PrimaryColor }]}>
              {icon && <Icon outline={icon} size={24} color={ink} />}
            </View>
            {left > 0 && (
              <View style={[styles.badge, { backgroundColor: Colors.AccentColor }]}>
                <Text size={11} weight="700" color={readableOn(Colors.AccentColor, Colors.PrimaryInvertedColor)}>
                  {left}
                </Text>
              </View>
            )}
            <Text size={11} align="center" numberOfLines={2}>
              {lifeline.Name}
            </Text>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0 },
  row: { flexGrow: 1, justifyContent: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  lifeline: { width: 68, alignItems: 'center', gap: 4 },
  spent: { opacity: 0.5 },
  circle: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -2,
    right: 8,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
