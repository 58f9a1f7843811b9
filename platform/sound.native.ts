import { type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { Platform } from 'react-native';
import { onAppStateChange } from './appState';
import type { Sound, SoundSource } from './sound';

export type { Sound, SoundSource } from './sound';

/** Also heard while the phone is switched to silent: somebody has pressed a button to hear it. */
export function openSound({ address, headers }: SoundSource, onEnd: () => void): Sound {
  const player = createAudioPlayer({ uri: address, headers });
  let isHeard = false;
  let failure: string | null = null;
  /** What waits for the first tone. */
  let goOn: (() => void) | null = null;
  let isAway = false;

  // During a phone call, Android lets no other sound begin, and Expo reports no error.
  const checkStart = () => {
    const isRefused = Platform.OS === 'android' && !isAway && player.isLoaded && !player.playing;
    if (isRefused) failure ??= 'Android refuses to play a sound now';
  };
  const start = () => {
    player.play();
    checkStart();
  };
  // A player stays where the sound has ended.
  const stop = () => {
    player.pause();
    void player.seekTo(0);
  };
  const listener = player.addListener(
    'playbackStatusUpdate',
    ({ didJustFinish, playing, isLoaded, error }: AudioStatus) => {
      failure = error ?? failure;
      isHeard ||= didJustFinish || (playing && isLoaded);
      if (goOn && !isHeard) checkStart();
      if (isHeard || failure) goOn?.();
      if (!didJustFinish) return;
      stop();
      // A short one has ended before anybody knows that it has begun.
      setTimeout(onEnd, 0);
    },
  );
  // The phone halts what can be heard while somebody is elsewhere. What is still on its way would begin there.
  const stopFollowing = onAppStateChange((state) => {
    isAway = state !== 'active';
    if (!goOn || isHeard) return;
    if (isAway) return player.pause();
    start();
    if (failure) goOn();
  });
  return {
    async play() {
      // Music that is on pauses meanwhile.
      await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
      start();
      if (!isHeard && !failure) await new Promise<void>((resolve) => (goOn = resolve));
      if (failure) throw new Error(failure);
    },
    stop,
    release() {
      listener.remove();
      stopFollowing();
      // It would go on, and nobody could stop it any more.
      player.pause();
      player.remove();
      player.release();
    },
  };
}
