export interface SoundSource {
  address: string;
  headers?: Record<string, string>;
}

export interface Sound {
  /** Resolves once the sound has begun. If it rejects, open another sound to try again. */
  play(): Promise<void>;
  /** Also rewinds. */
  stop(): void;
  /** Frees the player: this sound can't play again. */
  release(): void;
}

/** Opens a sound. It is fetched when it is first played, because an audio element can't send the headers itself. */
export function openSound({ address, headers }: SoundSource, onEnd: () => void): Sound {
  const fetching = new AbortController();
  const player = new Audio();
  player.onended = onEnd;
  return {
    async play() {
      if (!player.src) {
        const answer = await fetch(address, { headers, signal: fetching.signal });
        if (!answer.ok) throw new Error(`Could not load the sound: status ${answer.status}`);
        player.src = URL.createObjectURL(await answer.blob());
      }
      await player.play();
    },
    stop() {
      player.pause();
      player.currentTime = 0;
    },
    release() {
      fetching.abort();
      player.pause();
      player.onended = null;
      URL.revokeObjectURL(player.src);
    },
  };
}
