import { type ReactNode, useEffect, useRef } from 'react';
import {
  Platform,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { hasFocus, moveFocusTo } from '#/platform/focus';
import { useScreenSize } from '#/platform/screen';
import { ErrorBoundary } from '../ErrorBoundary';
import { Icon, Image, ServerIcon, type SolidIconName, Text } from '../base';
import { readableOn, useTenant, useTheme, visibleOn } from '../theme';
import { useIsShortScreen } from '../useIsShortScreen';
import { ScoreList } from '../values/ScoreList';
import { Announce } from '../widgets/Announce';
import { DialogButtonRow } from './DialogButtonRow';
import type { DialogButton, DialogHost, DialogIconType, DialogState } from './DialogHost';

export interface DialogCardProps {
  host: DialogHost;
  state: DialogState;
  areRound?: boolean;
}

const shown = (button?: DialogButton | null) => button && { ...button, isHidden: false };

/** The body of a dialog. What can't be drawn may have had the only way out, so the dialog's own buttons take its place. */
export function DialogCard(props: DialogCardProps) {
  const { visible, canShow, type, buttonType, title, buttons } = props.state;
  const renderFailure = (content: ReactNode) => {
    const all = { positiveButton: shown(buttons?.positiveButton), negativeButton: shown(buttons?.negativeButton) };
    return <Card {...props} state={{ visible, canShow, type, buttonType, title, content, buttons: all }} />;
  };
  return (
    <ErrorBoundary resetKey={props.state} renderFallback={renderFailure}>
      <Card {...props} />
    </ErrorBoundary>
  );
}

/** A picture over its upper edge, the texts, what the caller adds, and the buttons. */
function Card({ host, state, areRound }: DialogCardProps) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const card = useRef<ViewInstance>(null);
  const isSheet = state.type === 'BottomSheet';
  // In a low window the words need the room that a mere sign would take.
  const isLow = useIsShortScreen();
  const isTight = isLow && !state.imageUrl;
  const hasSign = state.showIcon && !state.imageUrl && !isTight;

  // A browser leaves the focus behind the dialog, and a dialog that takes another's place would go unheard. The
  // window around it first notes where the focus was, to give it back in the end. Whoever is quicker than that has
  // reached a button already, and presses it.
  const isDrawn = useRef(false);
  useEffect(() => {
    const isReplaced = isDrawn.current;
    isDrawn.current = true;
    queueMicrotask(() => {
      if (isReplaced || !hasFocus(card.current)) moveFocusTo(card.current);
    });
  }, [state.title, state.message, state.content]);

  if (state.onlyContent) {
    return (
      <View ref={card} tabIndex={-1} style={styles.content}>
        {state.content}
      </View>
    );
  }

  const own: Partial<DialogState> = state.useStyle ? state : {};
  const hasHead = state.showIcon || !!state.imageUrl || !!state.title || !!state.message || !!state.valueInfos?.length;
  return (
    <View
      ref={card}
      tabIndex={-1}
      style={[
        styles.card,
        { width: Math.min(width * 0.9, 440), backgroundColor: Colors.DefaultBackground },
        isSheet && styles.sheet,
        own.backgroundStyle,
      ]}
    >
      {/* A browser reads the card, which has the focus. */}
      {Platform.OS !== 'web' && <Announce>{state.message}</Announce>}
      {state.header}
      {(hasSign || !!state.imageUrl) && (
        <View
          pointerEvents="none"
          style={[
            styles.picture,
            !!state.imageUrl && { backgroundColor: Colors.DefaultBackground },
            own.iconBackgroundStyle,
          ]}
        >
          {hasSign && <Disc iconType={state.iconType ?? 'info'} style={own.iconBackgroundStyle} />}
          {!!state.imageUrl && (
            <Image source={state.imageUrl} contentFit="contain" style={styles.image} placeholder={<View />} />
          )}
          {(state.cornerCount ?? 0) > 1 && (
            <View
              style={[styles.badge, { backgroundColor: Colors.PrimaryColor, borderColor: Colors.DefaultBackground }]}
            >
              <Text size="SmallSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.DefaultBackground)}>
                {state.cornerCount}
              </Text>
            </View>
          )}
        </View>
      )}
      {hasHead ? (
        <ScrollView
          // A title stays whole above what scrolls by itself.
          style={[styles.texts, isTight && styles.tight, !!state.content && styles.whole]}
          contentContainerStyle={styles.textContent}
        >
          {!!state.title && (
            <Text size="TextFieldSize" weight="700" align="center" role="heading" style={own.textStyle}>
              {state.title}
            </Text>
          )}
          {!!state.message && (
            <Text
              testID="dialog_text"
              size={12}
              color="SecondaryTextColor"
              align="center"
              style={[styles.message, own.textStyle]}
            >
              {state.message}
            </Text>
          )}
        </ScrollView>
      ) : (
        <View style={styles.edge} />
      )}
      {/* Also below a long text, a price stays in sight. */}
      {!!state.valueInfos?.length && (
        <View style={styles.price}>
          <Text size="TextFieldSize" weight="700" align="center" style={[styles.values, own.textStyle]}>
            {state.valueInfoText}
          </Text>
          <ScoreList scoreInfos={state.valueInfos} containerStyle={styles.scores} />
        </View>
      )}
      {!!state.content && <View style={[styles.content, isLow && styles.scrolling]}>{state.content}</View>}
      {isSheet || state.buttonType === 'InContent' ? (
        <DialogButtonRow host={host} state={state} areRound={areRound} />
      ) : (
        <View style={styles.foot} />
      )}
    </View>
  );
}

const kinds: Record<string, { icon: SolidIconName; disc: 'ErrorColor' | 'SoftGray' | 'ActiveGreen' | 'WaitingColor' }> =
  {
    error: { icon: 'times', disc: 'ErrorColor' },
    info: { icon: 'info', disc: 'SoftGray' },
    success: { icon: 'check', disc: 'ActiveGreen' },
    warning: { icon: 'exclamation', disc: 'WaitingColor' },
  };

function Disc({ iconType, style }: { iconType: DialogIconType; style?: StyleProp<ViewStyle> }) {
  const { Colors, Elevation } = useTheme();
  const isMild = useTenant().hasMildErrors && iconType === 'error';
  const kind = typeof iconType === 'string' ? kinds[isMild ? 'warning' : iconType] : undefined;
  const fill = kind ? Colors[kind.disc] : Colors.DefaultBackground;
  return (
    <View style={[styles.disc, Elevation.Level4, { backgroundColor: fill }, style]}>
      {kind ? (
        <Icon name={kind.icon} size={48} color={visibleOn(fill, Colors.DefaultBackground, Colors.PrimaryDarkColor)} />
      ) : typeof iconType === 'string' ? (
        <ServerIcon name={iconType} size={48} color={visibleOn(fill, Colors.PrimaryColor, Colors.PrimaryDarkColor)} />
      ) : (
        iconType
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: 24 },
  sheet: { width: '100%', borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  picture: {
    position: 'absolute',
    zIndex: 1,
    top: -60,
    alignSelf: 'center',
    width: 116,
    height: 116,
    borderRadius: 58,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { width: 100, height: 100, borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  image: { width: 100, height: 100 },
  badge: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    minWidth: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  edge: { height: 16 },
  // Room for the picture, kept also without one.
  texts: { flexGrow: 0, flexShrink: 1, marginTop: 65, minWidth: 180 },
  tight: { marginTop: 20 },
  whole: { flexShrink: 0 },
  textContent: { paddingHorizontal: 20, paddingBottom: 8, alignItems: 'center' },
  // Its lines are lower than its letters, and phones would cut off what hangs below the last one.
  message: { marginTop: 8, lineHeight: 14, overflow: 'visible' },
  values: { marginTop: 16 },
  price: { alignItems: 'center', paddingHorizontal: 20, paddingBottom: 8 },
  scores: { width: '80%', marginTop: 8 },
  content: { flexShrink: 1 },
  // Phones stand upright, so only browsers have low windows.
  scrolling: Platform.select({ web: { overflow: 'auto' } as object, default: {} }),
  foot: { height: 20 },
});
