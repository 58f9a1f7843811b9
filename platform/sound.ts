export interface SoundSource {
  address: string;
  headers?: Record<string, string>;
}

export interface Sound {
  /** Ends once the sound can be heard, and fails when it cannot: then another one has to be opened. */
  play(): Promise<void>;
  /** Goes back to the beginning. */
  stop(): void;
  /** For good. */
  release(): void;
}

/** A sound that is fetched when it is first played. A browser sends no headers for a player's own request. */
export function openSound({ address, headers }: SoundSource, onEnd: () => void): Sound {
  const fetching = new AbortController();
  const player = new Audio();
  player.onended = onEnd;
  return {
    async play() {
      if (!player.src) {
        const answer = await fetch(address, { headers, signal: fetching.signal });
        if (!answer.ok) throw new Error(`The sound could not be fetched: ${answer.status}`);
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
