interface Credentials {
  username: string;
  password: string;
}

let waiting: Credentials | null = null;

/** Passes an expired password to the screen that replaces it, so that it doesn't become a route parameter. */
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
