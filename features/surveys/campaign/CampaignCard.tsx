import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useCallback, useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Form } from '#/data/records';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { supportsNativeDriver } from '#/ui-kit/base/supportsNativeDriver';
import { navigate } from '#/ui-kit/navigation';
import { dateText } from '#/ui-kit/texts';
import { useMotionSafeEffect } from '#/ui-kit/useMotionSafeEffect';

const shades = { first: ['#19224C00', '#070A15FF'], others: ['#19224C00', '#070A15B2'] } as const;

/** The campaign's main survey. Its name pulses over the picture. */
export function FirstCampaignCard({ form }: { form: Form }) {
  const scale = usePulse();
  return (
    <PictureCard form={form} shade={shades.first}>
      <Animated.View style={[styles.title, { transform: [{ scale }] }]}>
        <Text size="HeaderBigSize" weight="700" color="#FFFFFF" align="center" numberOfLines={3}>
          {form.Name}
        </Text>
      </Animated.View>
      <View style={styles.corner}>
        <Arrow />
      </View>
    </PictureCard>
  );
}

export function CampaignCard({ form }: { form: Form }) {
  const lastDay = dateText(form.EndTime, 'DD MMM, YYYY');
  return (
    <PictureCard form={form} shade={shades.others}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text size="HeaderSize" weight="700" color="#FFFFFF" numberOfLines={1}>
            {form.Name}
          </Text>
          <Text color="#FFFFFF" numberOfLines={1}>
            {form.Summary}
          </Text>
          {!!lastDay && (
            <View style={styles.date}>
              <Icon outline="calendar-blank-outline" size={16} color="#FFFFFF" />
              <Text size="SmallSize" color="#FFFFFF">
                {lastDay}
              </Text>
            </View>
          )}
        </View>
        <Arrow />
      </View>
    </PictureCard>
  );
}

interface PictureCardProps {
  form: Form;
  shade: readonly [string, string];
  children: ReactNode;
}

function PictureCard({ form, shade, children }: PictureCardProps) {
  const { FormId, FormUType, ImageUrl } = form;
  return (
    <Touchable
      eventName="showSurvey"
      eventParams={{ formId: FormId, formUType: FormUType }}
      activeOpacity={0.9}
      onPress={() => navigate('StartQuiz', { formInfo: form })}
      style={styles.card}
    >
      <Image source={ImageUrl} priority="high" style={StyleSheet.absoluteFill} />
      <LinearGradient colors={shade} style={StyleSheet.absoluteFill} />
      {children}
    </Touchable>
  );
}

function Arrow() {
  return (
    <View style={styles.arrow}>
      <Icon outline="arrow-right" size={20} color="#FFFFFF" />
    </View>
  );
}

const pulseMs = 2000;

/** Pulses between 1 and 1.5. */
function usePulse() {
  const [scale] = useState(() => new Animated.Value(1));
  const startPulse = useCallback(() => {
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: pulseMs, useNativeDriver: supportsNativeDriver });
    const pulse = Animated.loop(Animated.sequence([to(1.5), to(1)]));
    pulse.start();
    return () => {
      pulse.stop();
      scale.setValue(1);
    };
  }, [scale]);
  useMotionSafeEffect(startPulse);
  return scale;
}

/** Shared with the placeholder, which takes the same space. */
export const campaignCard: ViewStyle = { height: 200, marginBottom: 24 };

const styles = StyleSheet.create({
  card: { ...campaignCard, overflow: 'hidden', justifyContent: 'flex-end' },
  // Fills the card at its largest scale.
  title: { height: 160, width: '62%', alignSelf: 'center', justifyContent: 'center' },
  corner: { position: 'absolute', right: 16, bottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  words: { flex: 1, gap: 4 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrow: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF3A',
  },
});
