/*
 * Renders evaluations side by side in one card, each with its name, current values, previous
 * values and an arrow for growth or decline. The page hands its display options on to each figure
 * unchanged. A figure picks a readable colour and a font size that suits half the card, and offers
 * a badge that opens the summary in a dialog if there is enough text.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Evaluation } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { t } from '#/ui-kit/texts';
import { contrastOf, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { PageCard } from './PageCard';

export interface EvaluationOptions {
  hideEvaluationSummary?: boolean;
  /**
   * Takes precedence over the theme's colours and is used without the contrast check.
   */
  evaluationTextColor?: string;
}

interface EvaluationPageProps extends EvaluationOptions {
  evaluations: readonly Evaluation[];
  /** The other pages have no description, so this one needs no space for it. */
  hideNodeDetail?: boolean;
}

/** One or two evaluations with their values in this period and in the previous one. */
export const EvaluationPage = memo(function EvaluationPage(props: EvaluationPageProps) {
  // What is left in `options` goes to each figure. As the page is memoized, `evaluations` must be
  // a new array for a change to show.
  const { evaluations, hideNodeDetail, ...options } = props;
  return (
    <PageCard eventName="index_Home_Mission_Leaderboard" description={hideNodeDetail ? null : ''}>
      <View style={styles.pair}>
        {evaluations.map((evaluation, index) => (
          <EvaluationFigure key={evaluation.EvaluationUId} evaluation={evaluation} isSecond={index > 0} {...options} />
        ))}
      </View>
    </PageCard>
  );
});

interface EvaluationFigureProps extends EvaluationOptions {
  evaluation: Evaluation;
  /**
   * Moves the arrow from the left edge to the right one, and draws the dividing line between the
   * two figures.
   */
  isSecond: boolean;
}

// Shorter summaries are only empty markup.
const shortestSummary = 6;

function EvaluationFigure({ evaluation, isSecond, hideEvaluationSummary, evaluationTextColor }: EvaluationFigureProps) {
  const { Colors, Text: Sizes } = useTheme();
  const { width } = useScreenSize();
  // A `GrowingRate` of 0 counts like a missing one and shows no arrow. The `!!` in the markup
  // matters, because React Native can't render a bare 0 outside a text element.
  const { Name, GrowingRate, CurrentValueInfos, PreviousValueInfos, CurrentTransactionSummary: summary } = evaluation;
  // Some tenants' `TertiaryTextColor` is made for dark backgrounds and would be invisible here.
  const hasContrast = contrastOf(Colors.DefaultBackground, Colors.TertiaryTextColor) >= 3;
  // The tertiary colour needs a contrast of at least 3 against the default background, otherwise
  // the primary colour is used. The same colour goes to the number and, through `textStyle`, to
  // the rest of the values.
  const color = evaluationTextColor ?? (hasContrast ? Colors.TertiaryTextColor : Colors.PrimaryColor);
  // On a screen 390 wide, this gives 163 for each figure.
  const halfCard = (width - 64) / 2;
  return (
    <View style={styles.figure}>
      <View accessible style={styles.values}>
        {!!GrowingRate && (
          <View style={[styles.growth, isSecond ? { right: 0 } : { left: 0 }]}>
            {GrowingRate > 0 ? (
              <Icon name="arrow-up" size={18} color={Colors.ProgressEnd ?? Colors.Progress} />
            ) : (
              <Icon name="arrow-down" size={18} color={Colors.ProgressStart ?? Colors.ErrorColor} />
            )}
          </View>
        )}
        <View style={styles.name}>
          <Text
            size={Math.min(Sizes.TextFieldSize, width / 26)}
            weight="700"
            align="center"
            numberOfLines={2}
            adjustsFontSizeToFit
            minimumFontScale={0.75}
          >
            {Name}
          </Text>
        </View>
        <View style={[styles.current, isSecond && { borderLeftWidth: 0.5, borderLeftColor: Colors.SecondaryColor }]}>
          <ValueInfos
            valueInfos={CurrentValueInfos}
            useSeparator
            showDecimal
            textStyle={{ color, fontWeight: '700' }}
            renderValue={(text) => (
              <Text
                size={figureSize(text, halfCard)}
                weight="700"
                color={color}
                numberOfLines={1}
                maxFontSizeMultiplier={1}
              >
                {text}
              </Text>
            )}
          />
        </View>
        <Text size="SmallSize" align="center">
          Önceki Dönem
        </Text>
        <ValueInfos valueInfos={PreviousValueInfos} useSeparator showDecimal isNullable={false} fontSize={10} />
      </View>
      {!hideEvaluationSummary && (summary?.length ?? 0) >= shortestSummary && (
        <Touchable
          aria-label={t('dialog_info')}
          labelSuffix={Name}
          hitSlop={12}
          onPress={() => showSummary(Name, summary!)}
          style={[styles.badge, { backgroundColor: Colors.PrimaryColor }]}
        >
          <Icon name="info" size={10} color="PrimaryInvertedColor" />
        </Touchable>
      )}
    </View>
  );
}

/** Shrinks long numbers, so that they fit on one line with their unit. */
function figureSize(text: string, availableWidth: number): number {
  // With a width of 163, 8 characters give 179.3 / 8, rounded down to 22. Three characters would
  // give 59 and are held at 50, and 12 would give 14 and are raised to 20. At that lower limit the
  // text can be wider than its half. An empty text divides by zero, and the infinite result also
  // ends at 50.
  return Math.max(20, Math.min(50, Math.floor((1.1 * availableWidth) / text.length)));
}

/**
 * The badge appears only for a summary of at least `shortestSummary` characters, which is why the
 * caller can assert that it exists. The summary is markup and therefore goes through `HtmlView`
 * instead of a plain text.
 */
function showSummary(name: string | undefined, summary: string) {
  const content = <HtmlView html={summary} size="SmallSize" gap={0} style={styles.summary} />;
  show({ title: name, content, icon: 'info', buttons: { positiveButton: { text: 'Tamam' } } });
}

/**
 * `name` and `current` share the free height 5 to 7, whatever the length of the name, so the
 * numbers of both figures line up. The arrow and the badge are positioned absolutely and take no
 * space from them. The badge is only 20 wide, and its `hitSlop` of 12 on each side makes the touch
 * area 44.
 */
const styles = StyleSheet.create({
  pair: { flex: 1, flexDirection: 'row' },
  figure: { flex: 1 },
  values: { flex: 1, alignItems: 'center' },
  growth: { position: 'absolute', top: 24, zIndex: 1 },
  name: { flex: 5, justifyContent: 'center', paddingHorizontal: 20 },
  current: { alignSelf: 'stretch', flex: 7, alignItems: 'center', justifyContent: 'center' },
  summary: { paddingHorizontal: 20, paddingBottom: 8 },
  badge: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
