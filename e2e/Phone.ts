import { selectors, type Browser, type BrowserContext, type Locator, type Page, type Request } from 'playwright-core';
import type { TestPage } from '#/platform/testPage';
import { defaultPassword } from '#/server/world/people';
import { storeSession } from './storedSession';
import { signIn } from './signInMethods';

interface PhoneOptions {
  url: string;
  theme: string;
  width?: number;
  height?: number;
}

type Words = string | RegExp;
type Switch = 'brelliumOpen' | 'brelliumLink' | 'brelliumPush';

/** Times without an offset are local ones, so the back end of these phones runs in the same zone. */
export const timeZone = 'Europe/Istanbul';

// A closed drawer is drawn beside the screen, where nobody sees it. A row of tabs can be scrolled into sight.
// Methods, because the runner of "npm run screenshot" marks named functions with a helper that the page lacks.
const knowsReach = selectors.register('in-reach', () => ({
  isInReach(element: Element): boolean {
    const { left, right } = element.getBoundingClientRect();
    const middle = (left + right) / 2;
    // The page is no wider than a phone, also in a wide window.
    const page = document.body.getBoundingClientRect();
    if (middle >= page.left && middle <= page.right) {
      return true;
    }
    for (let around = element.parentElement; around; around = around.parentElement) {
      if (around.scrollWidth > around.clientWidth && /auto|scroll/.test(getComputedStyle(around).overflowX)) {
        return this.isInReach(around);
      }
    }
    return false;
  },
  queryAll(element: Element) {
    return this.isInReach(element) ? [element] : [];
  },
  query(element: Element) {
    return this.isInReach(element) ? element : null;
  },
}));

/** One person's phone: the application in a browser of its own, used through what can be seen. */
export class Phone {
  private constructor(
    readonly page: Page,
    readonly theme: string,
    private readonly context: BrowserContext,
    private readonly url: string,
    /** What the page complained about and no test expected. */
    readonly consoleErrors: string[] = [],
    private readonly expected: RegExp[] = [],
    private readonly pendingRequests = new Set<Request>(),
  ) {
    page.on('request', (request) => pendingRequests.add(request));
    page.on('requestfinished', (request) => pendingRequests.delete(request));
    page.on('requestfailed', (request) => pendingRequests.delete(request));
    page.on('console', (message) => message.type() === 'error' && this.note(message.text(), message.location().url));
    page.on('pageerror', (error) => this.note(error.stack ?? error.message));
  }

  static async open(browser: Browser, { url, theme, width = 390, height = 844 }: PhoneOptions): Promise<Phone> {
    await knowsReach;
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: 2,
      hasTouch: true,
      isMobile: true,
      locale: 'tr-TR',
      timezoneId: timeZone,
    });
    context.setDefaultTimeout(40_000);
    // The compiler wraps named functions in a call that only exists on its own side.
    await context.addInitScript('globalThis.__name = (made) => made');
    // A page served by the bundler must not reload under whoever uses it, because somebody saved a file.
    await context.routeWebSocket(/\/(hot|message)$/, () => undefined);
    return new Phone(await context.newPage(), theme, context, url);
  }

  /** A second page in the same browser, empty as yet. */
  async openTab(): Promise<Phone> {
    return new Phone(
      await this.context.newPage(),
      this.theme,
      this.context,
      this.url,
      this.consoleErrors,
      this.expected,
    );
  }

  async start(): Promise<void> {
    await this.page.goto(`${this.url}/${this.theme}/`);
  }

  /** Leaves the phone as somebody does who signed in and closed the application. */
  async storeSession(userName: string, password = defaultPassword): Promise<void> {
    await storeSession(this.page, { url: this.url, theme: this.theme, userName, password });
  }

  /** Opens the application as somebody who has signed in before, and waits for the page that this leads to. */
  async startAs(userName: string, password = defaultPassword): Promise<void> {
    await this.storeSession(userName, password);
    await this.start();
    await this.page.waitForURL(new RegExp(`/${this.theme}/[^/]+$`));
  }

  /** Fills in the sign-in page of firms with user names, and sends it. */
  signIn(userName: string, password = defaultPassword): Promise<void> {
    return signIn(this, userName, password);
  }

  /** Opens a page by its route name, without walking there. */
  async open(route: string, params?: object): Promise<void> {
    await this.call('brelliumOpen', route, params);
    // A tab's page lies in a stack of its own.
    await this.page.waitForURL(new RegExp(`/${this.theme}/${route}(Stack)?$`));
  }

  /** Does what the device or another application would do: a push message arrives, a link is opened. */
  call<Name extends Switch>(
    name: Name,
    ...values: Parameters<Required<TestPage>[Name]>
  ): Promise<ReturnType<Required<TestPage>[Name]>> {
    type Page = Record<Switch, (...all: unknown[]) => never>;
    const call = ([to, given]: readonly [Switch, unknown[]]) => (globalThis as unknown as Page)[to](...given);
    return this.page.evaluate(call, [name, values] as const);
  }

  /** Waits until the address names this page. */
  async waitForRoute(route: string): Promise<void> {
    await this.page.waitForURL(`**/${this.theme}/${route}`);
  }

  /** The visible thing with these words, read out or seen, or this label; screens below the top one do not count. */
  find(words: Words): Locator {
    return this.findAll(words).first();
  }

  private findAll(words: Words): Locator {
    const exact = { exact: true };
    return (
      this.page
        .getByText(words, exact)
        // A whole page or menu is named, too, and nobody means that.
        .or(this.page.getByLabel(words, exact).and(this.page.locator(':not(main, nav)')))
        .or(this.page.getByPlaceholder(words, exact))
        .or(this.page.getByTestId(words))
        .filter({ visible: true })
        .locator('in-reach=yes')
    );
  }

  async see(...all: Words[]): Promise<void> {
    for (const words of all) {
      await this.find(words).waitFor();
    }
  }

  async waitUntilGone(words: Words): Promise<void> {
    await this.find(words).waitFor({ state: 'hidden' });
  }

  async press(words: Words): Promise<void> {
    const thing = this.find(words);
    await this.rests(thing, true);
    await thing.click();
  }

  private rests(thing: Locator, isToBeSeen = false): Promise<void> {
    return thing.evaluate(async (element: Element & { scrollIntoViewIfNeeded?(): void }, isToBeSeen) => {
      const place = () => {
        const { left, top } = element.getBoundingClientRect();
        return `${left} ${top}`;
      };
      const rest = async () => {
        for (let frame = 0, still = 0, before = ''; frame < 60 && still < 4; frame++) {
          await new Promise(requestAnimationFrame);
          // A press on what is busy would be lost.
          still = before === place() && !element.closest('[aria-busy=true]') ? still + 1 : 0;
          before = place();
        }
      };
      // What still slides in would be scrolled into view, and everything around it with it.
      await rest();
      if (!isToBeSeen) return;
      const before = place();
      element.scrollIntoViewIfNeeded?.();
      // What comes into sight may grow, and a press that ends on something else than it began on is none.
      if (place() !== before) await rest();
    }, isToBeSeen);
  }

  async type(field: Words, text: string): Promise<void> {
    // Its title may say the same above it.
    await this.findAll(field).and(this.page.locator('input, textarea')).first().fill(text);
  }

  /** Waits until a page of a carousel has come into view. Its other pages count as seen: somebody can turn to them. */
  async seeCarouselPage(words: string): Promise<void> {
    await this.page.waitForFunction((text) => {
      const found = document.evaluate(`//*[text()="${text}"]`, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
      return Array.from({ length: found.snapshotLength }, (_, i) => found.snapshotItem(i) as Element).some((node) => {
        const { left, right, width } = node.getBoundingClientRect();
        return width > 0 && left >= 0 && right <= window.innerWidth;
      });
    }, words);
  }

  /** Draws a finger across the screen at the height of what shows these words, or up or down from there. */
  async swipe(to: 'left' | 'right' | 'up' | 'down', words: Words): Promise<void> {
    const thing = await this.find(words).elementHandle();
    await thing?.waitForElementState('stable');
    const box = await thing?.boundingBox();
    const width = this.page.viewportSize()?.width ?? 390;
    const y = (box?.y ?? 0) + (box?.height ?? 0) / 2;
    const steps = [0, 1, 2, 3, 4, 5];
    // Over the middle, from where a page turns also when a busy machine lets the finger stop; and slowly at the end,
    // because it would turn two pages for a fast one.
    const across = [0, 0.2, 0.35, 0.5, 0.58, 0.62];
    const ways = {
      left: across.map((share) => ({ x: width * (0.85 - share), y })),
      right: across.map((share) => ({ x: width * (0.1 + share), y })),
      up: steps.map((step) => ({ x: width / 2, y: y - step * 30 })),
      down: steps.map((step) => ({ x: width / 2, y: y + step * 30 })),
    };
    await this.draw(ways[to]);
  }

  /** Takes hold of one thing with a finger and lets it go where another one is. */
  async drag(thing: Locator, to: Locator): Promise<void> {
    await Promise.all([this.rests(thing), this.rests(to)]);
    const [start, end] = await Promise.all([thing.boundingBox(), to.boundingBox()]);
    if (!start || !end) throw new Error('What is to be dragged, or where to, cannot be seen.');
    const x = start.x + start.width / 2;
    const from = start.y + start.height / 2;
    const way = end.y + end.height / 2 - from;
    await this.draw([0, 0.2, 0.4, 0.6, 0.8, 1].map((share) => ({ x, y: from + way * share })));
  }

  private async draw([first, ...others]: { x: number; y: number }[]) {
    const finger = await this.page.context().newCDPSession(this.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', point?: { x: number; y: number }) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints: point ? [point] : [] });
    await touch('touchStart', first);
    for (const point of others) {
      await touch('touchMove', point);
      await this.page.waitForTimeout(16);
    }
    await touch('touchEnd');
    await finger.detach();
  }

  /** Waits for the home page to be there as a whole; its closed drawer comes last, also below another page. */
  async seeWholeHome(): Promise<void> {
    await this.page.getByText(/^Sürüm Numarası/).waitFor({ state: 'attached' });
  }

  /**
   * Holds the page's time: what the application does after a moment waits until "runFor" or "resume" of the page's
   * clock, however slow the machine is. Use "find" meanwhile, because "press" waits for movements to end.
   */
  async pauseClock(): Promise<void> {
    // What had begun to wait before can't be stopped by this clock any more, and only says so.
    this.allowConsoleError(/executing a cancelled action/);
    const now = await this.page.evaluate(() => {
      const now = Date.now();
      // Put into a page that runs already, this clock shows 1970 at first: the page would take the server for years ahead.
      let clock: { controller: { install(time: number): void } } | undefined;
      const set = (made: typeof clock) => {
        clock = made;
        made?.controller.install(now);
      };
      if (!('__pwClock' in globalThis)) Object.defineProperty(globalThis, '__pwClock', { get: () => clock, set });
      return now;
    });
    await this.page.clock.pauseAt(now + 1000);
  }

  /** Waits until nothing is loading and the words on the screen stay the same, for pictures. Tests await words. */
  async settle(): Promise<void> {
    let before = '';
    for (let i = 0; i < 40; i++) {
      const now = await this.page.innerText('body').catch(() => '');
      if (now && now === before && this.pendingRequests.size === 0) {
        return;
      }
      before = now;
      await this.page.waitForTimeout(400);
    }
  }

  /** The switches of the local back end: make a call fail or wait, answer as the other side, move the clock. */
  async control(name: string, values: Record<string, string | number> = {}): Promise<unknown> {
    const query = new URLSearchParams(Object.entries(values).map(([key, value]) => [key, String(value)]));
    const answer = await fetch(`${this.url}/${this.theme}/_control/${name}?${query}`);
    if (!answer.ok) {
      throw new Error(`The switch "${name}" refuses: ${await answer.text()}`);
    }
    return answer.json();
  }

  /** For tests that provoke a failure: the page may complain about it. */
  allowConsoleError(pattern: RegExp): void {
    this.expected.push(pattern);
    const others = this.consoleErrors.filter((complaint) => !pattern.test(complaint));
    this.consoleErrors.splice(0, Infinity, ...others);
  }

  /** Where somebody is and what can be read there, for reports of failures. */
  async describe(): Promise<string> {
    const text = await this.page.innerText('body').catch(() => '');
    return `Seen at ${new URL(this.page.url()).pathname}: ${text.replace(/\s+/g, ' ').slice(0, 600)}`;
  }

  async screenshot(file: string): Promise<void> {
    await this.page.screenshot({ path: file });
  }

  async close(): Promise<void> {
    await this.context.close();
  }

  private note(text: string, from = '') {
    const complaint = from ? `${text} (${from})` : text;
    if (!this.expected.some((pattern) => pattern.test(complaint))) {
      this.consoleErrors.push(complaint);
    }
  }
}
