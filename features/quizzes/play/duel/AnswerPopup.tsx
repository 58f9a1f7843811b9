import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useAtomValue } from '#/platform/atom';
import { Button, Icon, Text } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { StoryTimer } from '#/ui-kit/widgets/StoryTimer';
import { ToastHost } from '#/ui-kit/widgets/Toast';
import { isConnectionSilent } from '../duelHub';
import { openDuelResult } from './endings';
import { currentGame } from './game';

interface Props {
  /** Seconds of the question, and those that are left. */
  duration: number;
  remainingTime: number;
}

function giveUp() {
  closeDialog();
  openDuelResult(currentGame().formId, 'connectionLost');
}

/** Covers the question of a duel until the rival has answered, too. */
export function AnswerPopup({ duration, remainingTime }: Props) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const [status, setStatus] = useState('stop');
  const timer = useTimer();
  const isSilent = useAtomValue(isConnectionSilent);
  useEffect(() => timer.start(() => setStatus('active'), 100), [timer]);
  return (
    <View style={[styles.area, { width: width - 40, height: height * 0.8 }]}>
      <View style={[styles.card, { backgroundColor: Colors.DefaultBackground }]}>
        <View style={styles.row}>
          <View style={[styles.symbol, { backgroundColor: `${Colors.PrimaryColor}1A` }]}>
            <Icon outline="timer-outline" size={24} color="PrimaryColor" />
          </View>
          <Text text={isSilent ? 'duel_line_silent' : 'answer_popup_text'} size={16} weight="700" style={styles.text} />
        </View>
        {/* This can take long, and nothing else on the screen can be pressed. */}
        {isSilent && <Button text="dialog_cancel" variant="outline" onPress={giveUp} style={styles.button} />}
        <View style={styles.timer}>
          <StoryTimer
            status={status}
            totalTime={duration * 1000}
            remainingTime={remainingTime * 1000}
            activeColor={Colors.PrimaryColor}
            type="reverse"
            storyHeight={10}
          />
        </View>
      </View>
      <ToastHost bottom={100} isInDialog />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { justifyContent: 'center' },
  card: { borderRadius: 12, paddingTop: 16, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, marginBottom: 12 },
  symbol: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
  button: { marginHorizontal: 16, marginBottom: 12 },
  timer: { flexDirection: 'row' },
});
