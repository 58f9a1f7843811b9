interface Credentials {
  username: string;
  password: string;
}

let pending: Credentials | null = null;

/** Passes an expired password to the screen that replaces it, so that it doesn't become a route parameter. */
export const expiredPassword = {
  handOver(credentials: Credentials): void {
    pending = credentials;
  },
  take(): Credentials | null {
    const credentials = pending;
    pending = null;
    return credentials;
  },
};
