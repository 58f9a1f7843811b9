import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Platform, StyleSheet, View, type ViewInstance } from 'react-native';
import { moveFocusTo } from '#/platform/focus';
import { type Box, useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { landmark } from '#/ui-kit/base/landmark';
import { Path, Svg } from '#/ui-kit/base/svg';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useBackPress } from '#/ui-kit/useBackPress';
import { Announce } from '#/ui-kit/widgets/Announce';
import { tour } from './tour';

const cornerRadius = 16;
// Screens first scroll to the next step.
const measureDelayMs = 350;

const padding = 6;
const withPadding = ({ x, y, width, height }: Box): Box => ({
  x: x - padding,
  y: y - padding,
  width: width + 2 * padding,
  height: height + 2 * padding,
});

/** Returns a path that covers the screen except for the highlighted component. */
function backdropWith({ x, y, width, height }: Box, screen: { width: number; height: number }): string {
  const r = Math.min(cornerRadius, width / 2, height / 2);
  const hole =
    `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
    `h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}z`;
  return `M0 0h${screen.width}v${screen.height}h${-screen.width}z${hole}`;
}

/** The guided tour: darkens everything except one component, and explains it on a card. */
export function TourOverlay() {
  const step = useSyncExternalStore(tour.watch, tour.currentStep, tour.currentStep);
  const screen = useScreenSize();
  const [box, setBox] = useState<Box | null>(null);
  useBackPress(!!step, tour.stop);

  useEffect(() => {
    if (!step) return undefined;
    const timer = setTimeout(
      () => void step.measure().then((measured) => setBox(measured && withPadding(measured))),
      measureDelayMs,
    );
    return () => clearTimeout(timer);
  }, [step, screen.width, screen.height]);

  if (!step || !box) return null;
  const isInUpperHalf = box.y + box.height / 2 < screen.height / 2;
  const cardPosition = isInUpperHalf ? { top: box.y + box.height + 12 } : { bottom: screen.height - box.y + 12 };
  return (
    <View style={styles.layer}>
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        activeOpacity={1}
        onPress={tour.stop}
        style={StyleSheet.absoluteFill}
      >
        <Svg width={screen.width} height={screen.height}>
          <Path d={backdropWith(box, screen)} fill="#000000B0" fillRule="evenodd" />
        </Svg>
      </Touchable>
      <View style={[styles.cardArea, cardPosition]} pointerEvents="box-none">
        <TooltipComponent text={step.text} isFirstStep={tour.isFirst()} isLastStep={tour.isLast()} />
      </View>
    </View>
  );
}

interface TooltipProps {
  text: string;
  isFirstStep: boolean;
  isLastStep: boolean;
}

function TooltipComponent({ text, isFirstStep, isLastStep }: TooltipProps) {
  const { Colors } = useTheme();
  const hasOneStep = useTenant().tour === 'surveys';
  const card = useRef<ViewInstance>(null);
  // The card covers everything else, so it gets the focus.
  useEffect(() => moveFocusTo(card.current), []);
  const [title, body] = text.split(':');
  const color = (isDisabled: boolean) => (isDisabled ? Colors.SoftGray : Colors.PrimaryColor);
  return (
    <View
      ref={card}
      tabIndex={-1}
      {...landmark('dialog', title)}
      style={[styles.card, { backgroundColor: Colors.DefaultBackground }]}
    >
      {/* Browsers read the focused card at the first step. */}
      <Announce>{(Platform.OS !== 'web' || !isFirstStep) && [title, body].filter(Boolean).join('. ')}</Announce>
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        eventName="tour_close"
        onPress={tour.stop}
        style={styles.close}
      >
        <Icon outline="close" size={25} />
      </Touchable>
      <Text size={14} weight="700" align="center" style={styles.title}>
        {title}
      </Text>
      {body ? (
        <Text size={14} align="center">
          {body}
        </Text>
      ) : null}
      {hasOneStep ? (
        <View style={styles.spacer} />
      ) : (
        <View style={styles.arrows}>
          <Touchable
            aria-label={t('button_previous')}
            disabled={isFirstStep}
            onPress={tour.previous}
            style={styles.arrow}
          >
            <Icon outline="chevron-left" size={30} color={color(isFirstStep)} />
          </Touchable>
          <Touchable
            aria-label={t('button_next')}
            eventName="tour_next"
            disabled={isLastStep}
            onPress={tour.next}
            style={styles.arrow}
          >
            <Icon outline="chevron-right" size={30} color={color(isLastStep)} />
          </Touchable>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 50, ...(Platform.OS === 'android' && { elevation: 50 }) },
  cardArea: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  card: { width: '80%', padding: 12, borderRadius: 12 },
  close: {
    position: 'absolute',
    zIndex: 1,
    top: 2,
    right: 2,
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginBottom: 4, paddingHorizontal: 28 },
  spacer: { height: 10 },
  arrows: { flexDirection: 'row', justifyContent: 'space-between' },
  arrow: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
