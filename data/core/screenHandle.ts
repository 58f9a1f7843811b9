/** Navigation and alerts. `ui-kit/screenHandle.ts` adds them, since this layer can't import them. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- its members are declared there
export interface ScreenActions {}

export type ScreenHandle = BaseScreenHandle & ScreenActions;

let session = 0;

/** Call this when a session ends: the handles of open screens then no longer navigate, show or send anything. */
export function expireScreenHandles(): void {
  session++;
}

export class BaseScreenHandle {
  private readonly session = session;
  private isClosed = false;

  hasSessionEnded(): boolean {
    return this.session !== session;
  }

  /** The user may leave during a pause, so check this after every `await`. */
  isFocused(): boolean {
    return !this.isClosed && !this.hasSessionEnded();
  }

  close(): void {
    this.isClosed = true;
  }
}

let createHandle: (key?: string) => BaseScreenHandle = () => new BaseScreenHandle();

export function setScreenHandleFactory(factory: typeof createHandle): void {
  createHandle = factory;
}

/** For the screen of a route that has just been opened. */
export const createScreenHandle = (key: string | undefined): ScreenHandle => createHandle(key) as ScreenHandle;

/** For presses outside of a store. Call it before the first `await`, while the screen is still focused. */
export const focusedScreen = (): ScreenHandle => createHandle() as ScreenHandle;
