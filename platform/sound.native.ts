import { type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { Platform } from 'react-native';
import { onAppStateChange } from './appState';
import type { Sound, SoundSource } from './sound';

export type { Sound, SoundSource } from './sound';

/** Also plays in silent mode, since the user has pressed a button to hear the sound. */
export function openSound({ address, headers }: SoundSource, onEnd: () => void): Sound {
  const player = createAudioPlayer({ uri: address, headers });
  let hasStarted = false;
  /** Final: to try again, callers open another sound. */
  let failure: string | null = null;
  /** Set while `play` waits for the sound to begin or to fail. */
  let endWait: (() => void) | null = null;
  let isAway = false;

  // During a phone call, Android doesn't start other sounds, and Expo reports no error.
  const noteRefusal = () => {
    const isRefused = Platform.OS === 'android' && !isAway && player.isLoaded && !player.playing;
    if (isRefused) failure ??= 'Android refuses to play sounds now, for example during a call';
  };
  const start = () => {
    player.play();
    noteRefusal();
  };
  // At the end of a sound, the player doesn't rewind.
  const stop = () => {
    player.pause();
    void player.seekTo(0);
  };
  const listener = player.addListener(
    'playbackStatusUpdate',
    ({ didJustFinish, playing, isLoaded, error }: AudioStatus) => {
      failure = error ?? failure;
      hasStarted ||= didJustFinish || (playing && isLoaded);
      if (endWait && !hasStarted) noteRefusal();
      if (hasStarted || failure) endWait?.();
      if (!didJustFinish) return;
      stop();
      // A short sound may end before `play` has resolved, so wait for that.
      setTimeout(onEnd, 0);
    },
  );
  // Expo pauses a playing sound while the app is in the background, but one that is still loading would begin there.
  const stopFollowing = onAppStateChange((state) => {
    isAway = state !== 'active';
    if (!endWait || hasStarted) return;
    if (isAway) return player.pause();
    start();
    if (failure) endWait();
  });
  return {
    async play() {
      // Pauses the music of other apps.
      await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
      start();
      if (!hasStarted && !failure) await new Promise<void>((resolve) => (endWait = resolve));
      endWait = null;
      if (failure) throw new Error(failure);
    },
    stop,
    release() {
      listener.remove();
      stopFollowing();
      // A released player would go on playing.
      player.pause();
      // `remove` ends Expo's control of the player, and `release` frees it.
      player.remove();
      player.release();
    },
  };
}
