import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Sound, SoundSource } from './sound';

export type { Sound, SoundSource } from './sound';

/** Also heard while the phone is switched to silent: somebody has pressed a button to hear it. */
export function openSound({ address, headers }: SoundSource, onEnd: () => void): Sound {
  const player = createAudioPlayer({ uri: address, headers });
  const listener = player.addListener('playbackStatusUpdate', ({ didJustFinish }) => didJustFinish && onEnd());
  return {
    async play() {
      await setAudioModeAsync({ playsInSilentMode: true });
      player.play();
    },
    stop() {
      player.pause();
      void player.seekTo(0);
    },
    release() {
      listener.remove();
      player.remove();
    },
  };
}
