import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { sumOf } from '#/data/core';
import { maxFontScale, useScreenSize } from '#/platform/screen';
import { Lottie, type LottiePlayer } from '#/ui-kit/animations';
import { Text } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { combo, framesFor } from './combo';
import type { PlayState } from './playSlices';

const backButtonWidth = 48;
// Longer names need a second line, so they ignore the system's font size: two larger lines wouldn't fit the header.
const maxLineLength = 18;

interface Title {
  name: string;
  /** Null if answers earn no points. */
  score: number | null;
  /** Correct answers in a row, or null if they have no effect. */
  inARow: number | null;
}

/** Shows the name and score of the run in the header. */
export function useRunTitle() {
  const navigation = useNavigation();
  const name = useSelector(({ currentInfo }: PlayState) => currentInfo.formDetail?.Name ?? '');
  const score = useSelector(({ currentInfo: { formDetail, activeQuestionPrizes } }: PlayState) =>
    formDetail?.HasQuestionPrize ? sumOf((activeQuestionPrizes ?? []).map((one) => one.PrizeValue)) : null,
  );
  const inARow = useSelector(({ currentInfo: { formDetail, sequenceAnswerCount } }: PlayState) =>
    formDetail?.HasPowerUp && formDetail.FormPowerUps?.some((one) => one.PowerUpType === 'CMB')
      ? sequenceAnswerCount
      : null,
  );
  useLayoutEffect(() => {
    const headerRight = () => <RunTitle name={name} score={score} inARow={inARow} />;
    // Browsers and screen readers use `title`. The header shows the name on its right side.
    navigation.setOptions({ title: name, headerTitle: '', headerRight });
  }, [navigation, name, score, inARow]);
}

function RunTitle({ name, score, inARow }: Title) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const animation = useRef<LottiePlayer>(null);
  useEffect(() => {
    const frames = framesFor(inARow ?? 0);
    if (frames) animation.current?.play(...frames);
    else animation.current?.reset();
  }, [inARow]);
  const fill = Colors.SecondaryMenuBackground;
  return (
    <View style={[styles.row, { maxWidth: width - backButtonWidth }]}>
      <View style={styles.names}>
        <Text
          weight="700"
          numberOfLines={2}
          align="right"
          maxFontSizeMultiplier={name.length > maxLineLength ? 1 : maxFontScale}
        >
          {name}
        </Text>
        {/* A combo doubles the score, so without a score there is none to show. */}
        {inARow !== null && score !== null && (
          <Lottie ref={animation} source={combo} loop={false} style={styles.combo} />
        )}
      </View>
      {score !== null && (
        <View style={[styles.score, { backgroundColor: fill }]}>
          <Text size={13} weight="700" color={readableOn(fill, Colors.PrimaryInvertedColor)}>
            {`${t('score_title')}: ${score}`}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 10, paddingHorizontal: 16 },
  names: { flexShrink: 1 },
  combo: { height: 20, alignSelf: 'flex-end' },
  score: { borderRadius: 8, paddingHorizontal: 10, paddingVertical: 6 },
});
