import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { ErrorBoundary } from '../ErrorBoundary';
import { Text } from '../base';
import { useTheme } from '../theme';
import { useIsKeyboardOpen } from '../useIsKeyboardOpen';
import { useIsShortScreen } from '../useIsShortScreen';
import { ScoreList } from '../values/ScoreList';
import { Announce } from '../widgets/Announce';
import { DialogButtonRow } from './DialogButtonRow';
import type { DialogButton, DialogHost, DialogState } from './DialogHost';
import { DialogPicture } from './DialogPicture';
import { useSpokenDialog } from './useSpokenDialog';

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
  const { cardProps, texts, ids } = useSpokenDialog(state, unspokenTitle);
  const isSheet = state.type === 'BottomSheet';
  const isShort = useIsShortScreen();
  const isKeyboardOpen = useIsKeyboardOpen();
  // On a short screen or above a keyboard, the text needs the space of an icon that is only decoration.
  const isTight = (isShort || isKeyboardOpen) && !state.imageUrl;

  if (state.onlyContent) {
    return (
      <View {...cardProps} style={styles.content}>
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
      {...cardProps}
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
      {(!!state.imageUrl || (state.showIcon && !isTight)) && <DialogPicture state={state} />}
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

const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: 24 },
  sheet: { width: '100%', borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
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
