import { ScrollView, StyleSheet, View } from 'react-native';
import type { FormLifeline, FormLifelineUsage } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { busyWhen } from '#/ui-kit/base/busyWhen';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { lifelineIcons } from '../lifelineIcons';
import { usesLeft } from './lifelineRules';

interface Props {
  lifelines: readonly FormLifeline[];
  usage: FormLifelineUsage | null;
  /** The question or the effect of a lifeline has only just appeared, so touches are ignored. */
  isClosed: boolean;
  isUsable: (lifeline: FormLifeline) => boolean;
  onUse: (lifeline: FormLifeline) => void;
}

/** The lifelines, and how often each can still be used. */
export function Lifelines({ lifelines, usage, isClosed, isUsable, onUse }: Props) {
  const { Colors } = useTheme();
  const textColor = readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor);
  return (
    <ScrollView
      horizontal
      {...busyWhen(isClosed)}
      pointerEvents={isClosed ? 'none' : 'auto'}
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.row}
    >
      {lifelines.map((lifeline) => {
        const left = usesLeft(lifeline, usage);
        const icon = lifelineIcons[lifeline.LifelineType ?? ''];
        const canUse = isUsable(lifeline);
        return (
          <Touchable
            key={lifeline.FormLifelineId}
            eventName={`lifeline_${lifeline.LifelineType}`}
            disabled={!canUse}
            onPress={() => onUse(lifeline)}
            style={[styles.lifeline, !canUse && styles.spent]}
          >
            <View style={[styles.circle, { backgroundColor: Colors.PrimaryColor }]}>
              {icon && <Icon outline={icon} size={24} color={textColor} />}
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
