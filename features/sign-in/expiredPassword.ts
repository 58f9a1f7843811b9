interface Credentials {
  username: string;
  password: string;
}

let waiting: Credentials | null = null;

/** Takes a password that must be changed to the screen where that happens, past the page's address and history. */
export const expiredPassword = {
  handOver(credentials: Credentials): void {
    waiting = credentials;
  },
  take(): Credentials | null {
    const taken = waiting;
    waiting = null;
    return taken;
  },
};
