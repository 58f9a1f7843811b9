import { type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Chapter } from '#/data/records';
import { Lottie } from '#/ui-kit/animations';
import { Image, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import type { PageOffset } from '#/ui-kit/widgets/Carousel';
import { lockAnimation } from './lockAnimation';
import { progressOf } from './progressOf';

interface ChapterCardProps {
  chapter: Chapter;
  /** Cards beside the middle one are smaller and paler. */
  offset: PageOffset;
  isFirst: boolean;
  isLocked: boolean;
  onPress: () => void;
  onPressLock: () => void;
}

export function ChapterCard({ chapter, offset, isFirst, isLocked, onPress, onPressLock }: ChapterCardProps) {
  const { Colors, Elevation } = useTheme();
  const { hidesChapterScores, journeyProgress, darkensLaterChapters } = useTenant();
  const { ChapterId, Name, MediaType, MediaUrl, EarnedScores } = chapter;
  const aside = (least: number) =>
    offset.interpolate({ inputRange: [-1, 0, 1], outputRange: [least, 1, least], extrapolate: 'clamp' });
  const background = !MediaType || MediaType === 'IMG' ? '#FFFFFF' : MediaType;
  return (
    <Animated.View style={[styles.place, { transform: [{ scale: aside(0.7) }] }]}>
      <View style={[styles.raised, Elevation.Level4, { backgroundColor: background }]}>
        <Touchable eventName={`chapter_${ChapterId}`} activeOpacity={0.95} onPress={onPress} style={styles.card}>
          {/* Only the picture gets paler: the texts stay readable. */}
          <Animated.View role="img" aria-label={Name} style={[StyleSheet.absoluteFill, { opacity: aside(0.6) }]}>
            <Image source={MediaUrl} placeholder={<View />} style={StyleSheet.absoluteFill} />
          </Animated.View>
          {darkensLaterChapters && !isFirst && <View style={[StyleSheet.absoluteFill, styles.dark]} />}
          <View style={[styles.info, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
            {!hidesChapterScores && !!EarnedScores?.length && (
              <>
                <Column title={t('score_title')}>
                  <ValueInfos
                    valueInfos={EarnedScores}
                    isNullable={false}
                    fontSize={10}
                    textStyle={{ fontWeight: '700', color: Colors.PrimaryTextColor }}
                  />
                </Column>
                <View style={[styles.divider, { backgroundColor: Colors.GrayBackground }]} />
              </>
            )}
            <Column title={journeyProgress ?? t('quiz_title')}>
              <Text weight="700">{`%${progressOf(chapter)}`}</Text>
            </Column>
          </View>
        </Touchable>
        {isLocked && (
          <Touchable
            aria-label={t('journey_mission_lock_title')}
            labelSuffix={Name}
            eventName={`chapter_lock_${ChapterId}`}
            onPress={onPressLock}
            style={styles.lock}
          >
            <Lottie source={lockAnimation} autoPlay style={styles.animation} />
          </Touchable>
        )}
      </View>
    </Animated.View>
  );
}

function Column({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.column}>
      <Text size="SmallSize" color="SecondaryTextColor" numberOfLines={1}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, paddingTop: 12, paddingBottom: 24 },
  raised: { flex: 1, borderRadius: 12, shadowColor: '#000000', shadowOpacity: 0.3, shadowRadius: 12, elevation: 12 },
  card: { flex: 1, borderRadius: 12, overflow: 'hidden' },
  info: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    width: '85%',
    height: 60,
    borderRadius: 6,
  },
  column: { flex: 1, alignItems: 'center', gap: 2 },
  divider: { width: 1, height: 36 },
  dark: { backgroundColor: '#00000099' },
  lock: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: 160,
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
  },
  animation: { width: 110 },
});
