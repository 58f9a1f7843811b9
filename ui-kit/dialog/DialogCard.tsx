import { type ReactNode, use, useEffect, useId, useRef } from 'react';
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
import { ReaderFocusContext } from '../base/ReaderFocusContext';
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
  /** Only for a dialog that replaces another. Screen readers say the layer's title when the layer opens, not later. */
  unspokenTitle?: string;
}

const unhide = (button?: DialogButton | null) => button && { ...button, isHidden: false };

/** The body of a dialog. If its content throws, the dialog's own buttons remain, so that the user can close it. */
export function DialogCard(props: DialogCardProps) {
  const { visible, canShow, type, buttonType, title, buttons } = props.state;
  const renderFailure = (content: ReactNode) => {
    const all = { positiveButton: unhide(buttons?.positiveButton), negativeButton: unhide(buttons?.negativeButton) };
    return <Card {...props} state={{ visible, canShow, type, buttonType, title, content, buttons: all }} />;
  };
  return (
    <ErrorBoundary resetKey={props.state} renderFallback={renderFailure}>
      <Card {...props} />
    </ErrorBoundary>
  );
}

function Card({ host, state, areRound, unspokenTitle }: DialogCardProps) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const card = useRef<ViewInstance>(null);
  const texts = useRef<ViewInstance>(null);
  const setReaderFocus = use(ReaderFocusContext);
  const isSheet = state.type === 'BottomSheet';
  // On a short screen, the text needs the space of an icon that is only decoration.
  const isShort = useIsShortScreen();
  const isTight = isShort && !state.imageUrl;
  const hasIcon = state.showIcon && !state.imageUrl && !isTight;

  // Browsers leave the focus behind the dialog, and don't announce a dialog that replaces another. So focus the card,
  // but not before the modal has stored the old focus, and not if the user has already reached a button.
  const isDrawn = useRef(false);
  useEffect(() => {
    const isReplaced = isDrawn.current;
    isDrawn.current = true;
    queueMicrotask(() => {
      if (isReplaced || !hasFocus(card.current)) moveFocusTo(card.current);
      // On phones, a screen reader's focus moves into a layer that opens. TalkBack would choose a button there, and read
      // that out instead of the text.
      if (texts.current) setReaderFocus?.(texts.current);
    });
  }, [state.title, state.message, state.content, setReaderFocus]);

  const id = useId();
  const ids = { message: `${id}message`, price: `${id}price`, content: `${id}content` };
  // When a view gets the focus, Firefox only reads its name and description. Chromium would also read what is inside, if
  // the view had no role.
  const spoken = Platform.OS === 'web' && {
    role: 'group' as const,
    'aria-label': unspokenTitle,
    'aria-describedby': Object.values(ids).join(' '),
  };

  if (state.onlyContent) {
    return (
      <View ref={card} tabIndex={-1} {...spoken} style={styles.content}>
        <View id={ids.content} style={styles.content}>
          {state.content}
        </View>
      </View>
    );
  }

  const ownStyles: Partial<DialogState> = state.useStyle ? state : {};
  const hasHeader =
    state.showIcon || !!state.imageUrl || !!state.title || !!state.message || !!state.valueInfos?.length;
  return (
    <View
      ref={card}
      tabIndex={-1}
      {...spoken}
      style={[
        styles.card,
        { width: Math.min(width * 0.9, 440), backgroundColor: Colors.DefaultBackground },
        isSheet && styles.sheet,
        ownStyles.backgroundStyle,
      ]}
    >
      {/* Browsers read the focused card. */}
      {Platform.OS !== 'web' && <Announce>{state.message}</Announce>}
      {state.header}
      {(hasIcon || !!state.imageUrl) && (
        <View
          pointerEvents="none"
          style={[
            styles.picture,
            !!state.imageUrl && { backgroundColor: Colors.DefaultBackground },
            ownStyles.iconBackgroundStyle,
          ]}
        >
          {hasIcon && <Disc iconType={state.iconType ?? 'info'} style={ownStyles.iconBackgroundStyle} />}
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
      {hasHeader ? (
        <ScrollView
          // If there is `content`, that scrolls instead of the title.
          style={[styles.texts, isTight && styles.tight, !!state.content && styles.whole]}
          contentContainerStyle={styles.textContent}
        >
          {!!(state.title || state.message) && (
            <View ref={texts} accessible style={styles.textGroup}>
              {!!state.title && (
                <Text size="TextFieldSize" weight="700" align="center" role="heading" style={ownStyles.textStyle}>
                  {state.title}
                </Text>
              )}
              {!!state.message && (
                <Text
                  id={ids.message}
                  testID="dialog_text"
                  size={12}
                  color="SecondaryTextColor"
                  align="center"
                  style={[styles.message, ownStyles.textStyle]}
                >
                  {state.message}
                </Text>
              )}
            </View>
          )}
        </ScrollView>
      ) : (
        <View style={styles.edge} />
      )}
      {/* A price stays visible below a long text. */}
      {!!state.valueInfos?.length && (
        <View id={ids.price} style={styles.price}>
          <Text size="TextFieldSize" weight="700" align="center" style={[styles.values, ownStyles.textStyle]}>
            {state.valueInfoText}
          </Text>
          <ScoreList scoreInfos={state.valueInfos} containerStyle={styles.scores} />
        </View>
      )}
      {!!state.content && (
        <View id={ids.content} style={[styles.content, isShort && styles.scrolling]}>
          {state.content}
        </View>
      )}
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
  // Space for the picture, even if there is none.
  texts: { flexGrow: 0, flexShrink: 1, marginTop: 65, minWidth: 180 },
  tight: { marginTop: 20 },
  whole: { flexShrink: 0 },
  textContent: { paddingHorizontal: 20, paddingBottom: 8, alignItems: 'center' },
  textGroup: { alignItems: 'center' },
  // The line height is smaller than the letters, so phones would cut off the descenders of the last line.
  message: { marginTop: 8, lineHeight: 14, overflow: 'visible' },
  values: { marginTop: 16 },
  price: { alignItems: 'center', paddingHorizontal: 20, paddingBottom: 8 },
  scores: { width: '80%', marginTop: 8 },
  content: { flexShrink: 1 },
  // Only browser windows can be this short: on phones, the app stays in portrait.
  scrolling: Platform.select({ web: { overflow: 'auto' } as object, default: {} }),
  foot: { height: 20 },
});
