/** What a page can do to what people see. The kit adds it, which knows windows and other pages: `ui-kit/page.ts`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- its members are declared there
export interface PageActions {}

export type Page = OpenPage & PageActions;

let session = 0;

/** Whoever was signed in is not any more: their pages do and send nothing from now on. */
export function endPages(): void {
  session++;
}

/** One opening of a page. */
export class OpenPage {
  private readonly session = session;
  private isClosed = false;

  /** The session in which it was opened has ended. */
  isOver(): boolean {
    return this.session !== session;
  }

  /** Whether people see it: asked anew each time, since anything may have happened during a pause. */
  isInFront(): boolean {
    return !this.isClosed && !this.isOver();
  }

  close(): void {
    this.isClosed = true;
  }
}

let make: (key?: string) => OpenPage = () => new OpenPage();

export function makePagesWith(maker: typeof make): void {
  make = maker;
}

/** The page of a route that is just opened. */
export const openPage = (key: string | undefined): Page => make(key) as Page;

/** For a press outside of any store. Take it before the first pause. */
export const pageInFront = (): Page => make() as Page;
