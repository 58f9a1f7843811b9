/*
 * A round button that loads, plays and stops one sound. Its state runs from silent through loading
 * to playing, and back to silent on a stop, on a failure or when the sound calls `rest`. The sound
 * is opened on the first press, kept in a ref for later presses, and released when the button is
 * removed.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ajax, focusedScreen } from '#/data/core';
import { openSound, type Sound } from '#/platform/sound';
import { Icon, Touchable } from '#/ui-kit/base';
import { pictureAddress } from '#/ui-kit/base/pictureAddress';
import { Lottie } from '#/ui-kit/animations';
import { Picture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { soundWaves } from './soundWaves';

/** Plays and stops a question's sound, between waves that move while it plays. */
export function SoundButton({ address }: { address: string }) {
  const { Colors } = useTheme();
  const [state, setState] = useState<'silent' | 'loading' | 'playing'>('silent');
  // A ref, so that `press` sees the current value after its `await`. The sound isn't opened again
  // if `address` changes; `QuestionMedia` therefore uses the address as the key, which gives each
  // sound a new button.
  const sound = useRef<Sound>(null);
  useEffect(
    () => () => {
      sound.current?.release();
      // Null also tells a `press` that is still waiting that the button is gone, so it shows no
      // alert.
      sound.current = null;
    },
    [],
  );

  const rest = () => setState('silent');
  const press = async () => {
    // Taken before the `await`, because another screen may have the focus by the time loading
    // fails.
    const screen = focusedScreen();
    if (state === 'playing') {
      sound.current?.stop();
      return rest();
    }
    const url = pictureAddress(address);
    // Opens the sound only if none is kept. The authorization headers are set at this moment and
    // stay the same for later presses.
    sound.current ??= openSound({ address: url, headers: ajax.authorizationFor(url) }, rest);
    setState('loading');
    try {
      await sound.current.play();
      setState('playing');
    } catch (error) {
      // The question was closed while its sound was loading.
      if (!sound.current) return;
      console.warn('Could not play the sound', error);
      // The token may have expired. The next press opens the sound again, with the current one.
      sound.current.release();
      sound.current = null;
      rest();
      screen.showAlert({ text: 'dialog_error_occurred' });
    }
  };

  // One element used in two places: React mounts a separate animation for each, and both follow
  // the same state.
  const wave = <Lottie source={soundWaves} autoPlay={state === 'playing'} style={styles.wave} />;
  return (
    <View style={styles.area}>
      {wave}
      <Picture name="sound" width="30%" height="80%" />
      {wave}
      <Touchable
        aria-label={t(state === 'playing' ? 'quiz_sound_stop' : 'quiz_sound_play')}
        eventName={state === 'playing' ? 'stop_sound' : 'play_sound'}
        onPress={press}
        style={[styles.button, { backgroundColor: Colors.DefaultBackground, borderColor: Colors.AccentColor }]}
      >
        <Icon outline={state === 'playing' ? 'stop' : 'play'} size={20} color="AccentColor" />
      </Touchable>
      <Loader fullSize={false} isLoading={state === 'loading'} backdropColor="transparent" />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  wave: { width: '30%' },
  button: {
    position: 'absolute',
    bottom: 8,
    width: 32,
    height: 32,
    borderWidth: 2,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
