import { expect, test, vi } from 'vitest';
import type { AppStateName } from './appState';
import { openSound } from './sound.native';

/** Like a phone's player, this doesn't rewind at the end of a sound. */
class Player {
  time = 0;
  isLoaded = false;
  playing = false;
  calls: string[] = [];
  tell: (status: object) => void = () => undefined;
  addListener(_event: string, listener: (status: object) => void) {
    this.tell = listener;
    return { remove: () => undefined };
  }
  play() {
    this.calls.push(`play from ${this.time}`);
  }
  pause() {
    this.calls.push('pause');
  }
  remove() {}
  release() {
    this.calls.push('release');
  }
  async seekTo(time: number) {
    this.time = time;
  }
}

const player = vi.hoisted(() => ({ current: null as unknown as Player }));
vi.mock('react-native', () => ({ Platform: { OS: 'android' } }));
vi.mock('expo-audio', () => ({
  createAudioPlayer: () => (player.current = new Player()),
  setAudioModeAsync: async () => undefined,
}));

const phone = vi.hoisted(() => ({ move: (_state: AppStateName) => {} }));
vi.mock('./appState', () => ({
  onAppStateChange: (listener: typeof phone.move) => {
    phone.move = listener;
    return () => undefined;
  },
}));

const turn = () => new Promise((resolve) => setTimeout(resolve, 0));

test('plays a sound again after its end', async () => {
  const heard: string[] = [];
  const sound = openSound({ address: 'https://brellium.test/a.mp3' }, () => heard.push('end'));
  for (let i = 0; i < 2; i++) {
    const playing = sound.play().then(() => heard.push('begin'));
    await turn();
    player.current.time = 3;
    player.current.tell({ didJustFinish: true, playing: false, isLoaded: true });
    await playing;
    await turn();
  }
  sound.release();
  expect(player.current.calls).toEqual(['play from 0', 'pause', 'play from 0', 'pause', 'pause', 'release']);
  expect(heard).toEqual(['begin', 'end', 'begin', 'end']);
});

test('rejects if a sound cannot be loaded', async () => {
  const sound = openSound({ address: 'https://brellium.test/none.mp3' }, () => undefined);
  const failing = expect(sound.play()).rejects.toThrow('404');
  await turn();
  player.current.tell({ error: '404', playing: true, isLoaded: false });
  await failing;
});

test('starts a sound when the user is back if it was still loading when they left', async () => {
  const sound = openSound({ address: 'https://brellium.test/a.mp3' }, () => undefined);
  phone.move('active');
  const playing = sound.play();
  await turn();
  phone.move('background');
  phone.move('active');
  player.current.tell({ playing: true, isLoaded: true });
  await playing;
  phone.move('background');
  expect(player.current.calls).toEqual(['play from 0', 'pause', 'play from 0']);
});

test('rejects during a phone call on Android', async () => {
  const sound = openSound({ address: 'https://brellium.test/a.mp3' }, () => undefined);
  const failing = expect(sound.play()).rejects.toThrow('refuses');
  await turn();
  player.current.isLoaded = true;
  player.current.tell({ playing: false, isLoaded: true });
  await failing;
});
