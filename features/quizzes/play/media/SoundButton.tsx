import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ajax } from '#/data/core';
import { openSound, type Sound } from '#/platform/sound';
import { Icon, Touchable } from '#/ui-kit/base';
import { pictureAddress } from '#/ui-kit/base/pictureAddress';
import { Lottie } from '#/ui-kit/animations';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { soundWaves } from './soundWaves';

/** Plays and stops a question's sound, between waves that move while it can be heard. */
export function SoundButton({ address }: { address: string }) {
  const { Colors } = useTheme();
  const [state, setState] = useState<'silent' | 'loading' | 'playing'>('silent');
  const sound = useRef<Sound>(null);
  useEffect(
    () => () => {
      sound.current?.release();
      sound.current = null;
    },
    [],
  );

  const rest = () => setState('silent');
  const press = async () => {
    if (state === 'playing') {
      sound.current?.stop();
      return rest();
    }
    const url = pictureAddress(address);
    const token = ajax.isOwnAddress(url) ? ajax.authorization : null;
    sound.current ??= openSound({ address: url, headers: token ? { Authorization: token } : undefined }, rest);
    setState('loading');
    try {
      await sound.current.play();
      setState('playing');
    } catch (error) {
      // The question has gone while its sound was on its way.
      if (!sound.current) return;
      console.warn('The sound cannot be played', error);
      rest();
      tell({ text: 'dialog_error_occurred' });
    }
  };

  const wave = <Lottie source={soundWaves} autoPlay={state === 'playing'} style={styles.wave} />;
  return (
    <View style={styles.area}>
      {wave}
      <Touchable
        aria-label={t(state === 'playing' ? 'quiz_sound_stop' : 'quiz_sound_play')}
        label={state === 'playing' ? 'stop_sound' : 'play_sound'}
        onPress={press}
        style={[styles.button, { backgroundColor: Colors.DefaultBackground }]}
      >
        <Icon outline={state === 'playing' ? 'stop' : 'play'} size={32} color="AccentColor" />
      </Touchable>
      {wave}
      <Loader fullSize={false} isLoading={state === 'loading'} backdropColor="transparent" />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  wave: { width: '34%' },
  button: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
});
