/** What a page can do to what people see. The kit adds it, which knows windows and other pages: `ui-kit/screenHandle.ts`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- its members are declared there
export interface ScreenActions {}

export type ScreenHandle = BaseScreenHandle & ScreenActions;

let session = 0;

/** Whoever was signed in is not any more: their pages do and send nothing from now on. */
export function expireScreenHandles(): void {
  session++;
}

/** One opening of a page. */
export class BaseScreenHandle {
  private readonly session = session;
  private isClosed = false;

  /** The session in which it was opened has ended. */
  hasSessionEnded(): boolean {
    return this.session !== session;
  }

  /** Whether people see it: asked anew each time, since anything may have happened during a pause. */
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

/** The page of a route that is just opened. */
export const createScreenHandle = (key: string | undefined): ScreenHandle => createHandle(key) as ScreenHandle;

/** For a press outside of any store. Take it before the first pause. */
export const focusedScreen = (): ScreenHandle => createHandle() as ScreenHandle;
