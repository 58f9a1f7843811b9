import { selectors, type Browser, type BrowserContext, type Locator, type Page, type Request } from 'playwright-core';
import type { TestHooks } from '#/platform/testHooks';
import { defaultPassword } from '#/server/world/people';
import { storeSession } from './storedSession';
import { signIn } from './signInMethods';
import { unknownRoute } from './unknownRoute';

interface PhoneOptions {
  url: string;
  theme: string;
  width?: number;
  height?: number;
}

type Words = string | RegExp;
/** Functions that the app offers to tests. */
type Hook = 'brelliumOpen' | 'brelliumLink' | 'brelliumPush';

/** Times without an offset are local ones, so the back end must run in this time zone, too. */
export const timeZone = 'Europe/Istanbul';

// Excludes the closed drawer, which is rendered beside the screen, but not tabs that can be scrolled into view. Uses
// methods, because "npm run screenshot" runs this file with tsx, which wraps named functions in `__name()`. Playwright
// evaluates selectors where the page's own `__name` doesn't exist.
const selectorReady = selectors.register('in-reach', () => ({
  isInReach(element: Element): boolean {
    const { left, right } = element.getBoundingClientRect();
    const middle = (left + right) / 2;
    // Even in a wide window, the app is only as wide as a phone.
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

/** One user's browser with the app. Finds things by what is visible. */
export class Phone {
  private endedRequests = 0;

  private constructor(
    readonly page: Page,
    readonly theme: string,
    private readonly context: BrowserContext,
    private readonly url: string,
    /** Errors that no test has allowed. */
    readonly consoleErrors: string[] = [],
    private readonly allowedErrors: RegExp[] = [],
    private readonly pendingRequests = new Set<Request>(),
  ) {
    page.on('request', (request) => pendingRequests.add(request));
    const end = (request: Request) => {
      this.endedRequests++;
      pendingRequests.delete(request);
    };
    page.on('requestfinished', end);
    page.on('requestfailed', end);
    page.on(
      'console',
      (message) => message.type() === 'error' && this.recordError(message.text(), message.location().url),
    );
    page.on('pageerror', (error) => this.recordError(error.stack ?? error.message));
  }

  static async create(browser: Browser, { url, theme, width = 390, height = 844 }: PhoneOptions): Promise<Phone> {
    await selectorReady;
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: 2,
      hasTouch: true,
      isMobile: true,
      locale: 'tr-TR',
      timezoneId: timeZone,
    });
    context.setDefaultTimeout(40_000);
    // "npm run screenshot" runs this file with tsx, which wraps named functions in `__name()`. The page lacks it.
    await context.addInitScript('globalThis.__name = (made) => made');
    // Keep the bundler from reloading the page when a file is saved.
    await context.routeWebSocket(/\/(hot|message)$/, () => undefined);
    return new Phone(await context.newPage(), theme, context, url);
  }

  /** Opens an empty second tab in the same browser. */
  async openTab(): Promise<Phone> {
    return new Phone(
      await this.context.newPage(),
      this.theme,
      this.context,
      this.url,
      this.consoleErrors,
      this.allowedErrors,
    );
  }

  async start(): Promise<void> {
    await this.page.goto(`${this.url}/${this.theme}/`);
  }

  /** Stores a session, as if the user had signed in and closed the app. */
  async storeSession(userName: string, password = defaultPassword): Promise<void> {
    await storeSession(this.page, { url: this.url, theme: this.theme, userName, password });
  }

  /** Opens the app for a user who has already signed in, and waits for the first screen. */
  async startAs(userName: string, password = defaultPassword): Promise<void> {
    await this.storeSession(userName, password);
    await this.start();
    await this.page.waitForURL(new RegExp(`/${this.theme}/[^/]+$`));
  }

  /** Signs in on the screen of tenants with user names. */
  signIn(userName: string, password = defaultPassword): Promise<void> {
    return signIn(this, userName, password);
  }

  /** Opens a screen by its route name. */
  async open(route: string, params?: object): Promise<void> {
    await this.call('brelliumOpen', route, params);
    // Each tab has its own stack.
    await this.page.waitForURL(new RegExp(`/${this.theme}/${route}(Stack)?$`)).catch((cause: Error) => {
      throw unknownRoute(route, cause);
    });
  }

  /** Calls a hook of the page: opens a screen, or imitates a push message or a link from another app. */
  call<Name extends Hook>(
    name: Name,
    ...values: Parameters<Required<TestHooks>[Name]>
  ): Promise<ReturnType<Required<TestHooks>[Name]>> {
    type Hooks = Record<Hook, (...all: unknown[]) => never>;
    const call = ([to, given]: readonly [Hook, unknown[]]) => (globalThis as unknown as Hooks)[to](...given);
    return this.page.evaluate(call, [name, values] as const);
  }

  /** Waits until the URL ends with this route. */
  async waitForRoute(route: string): Promise<void> {
    await this.page.waitForURL(`**/${this.theme}/${route}`);
  }

  /** Finds something visible on the top screen by its text, label, placeholder or `eventName`. */
  find(words: Words): Locator {
    return this.findAll(words).first();
  }

  private findAll(words: Words): Locator {
    const exact = { exact: true };
    return (
      this.page
        .getByText(words, exact)
        // Whole screens and menus have labels, too, but are never meant.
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
    const element = this.find(words);
    await this.waitUntilStill(element, true);
    await element.click();
  }

  private waitUntilStill(locator: Locator, scrollsIntoView = false): Promise<void> {
    return locator.evaluate(async (element: Element & { scrollIntoViewIfNeeded?(): void }, scrollsIntoView) => {
      const place = () => {
        const { left, top } = element.getBoundingClientRect();
        return `${left} ${top}`;
      };
      const waitForRest = async () => {
        for (let frame = 0, still = 0, before = ''; frame < 60 && still < 4; frame++) {
          await new Promise(requestAnimationFrame);
          // Busy controls ignore presses.
          still = before === place() && !element.closest('[aria-busy=true]') ? still + 1 : 0;
          before = place();
        }
      };
      // Let transitions end first. Scrolling to an element that still slides in would also move what is around it.
      await waitForRest();
      if (!scrollsIntoView) return;
      const before = place();
      element.scrollIntoViewIfNeeded?.();
      // An element may grow when it comes into view, and a press must end on the element on which it began.
      if (place() !== before) await waitForRest();
    }, scrollsIntoView);
  }

  async type(field: Words, text: string): Promise<void> {
    // A label above the field may have the same text.
    await this.findAll(field).and(this.page.locator('input, textarea')).first().fill(text);
  }

  /** Waits until a page of a carousel is in view. `see` also finds the other pages, because users can swipe to them. */
  async seeCarouselPage(words: string): Promise<void> {
    await this.page.waitForFunction((text) => {
      const found = document.evaluate(`//*[text()="${text}"]`, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
      return Array.from({ length: found.snapshotLength }, (_, i) => found.snapshotItem(i) as Element).some((node) => {
        const { left, right, width } = node.getBoundingClientRect();
        return width > 0 && left >= 0 && right <= window.innerWidth;
      });
    }, words);
  }

  /** Swipes sideways at the height of these words, or up or down from there. */
  async swipe(to: 'left' | 'right' | 'up' | 'down', words: Words): Promise<void> {
    const element = await this.find(words).elementHandle();
    await element?.waitForElementState('stable');
    const box = await element?.boundingBox();
    const width = this.page.viewportSize()?.width ?? 390;
    const y = (box?.y ?? 0) + (box?.height ?? 0) / 2;
    const steps = [0, 1, 2, 3, 4, 5];
    // Move past the middle, so that the carousel turns even if a busy machine lets the finger stop. End slowly, because
    // a fast swipe turns two pages.
    const across = [0, 0.2, 0.35, 0.5, 0.58, 0.62];
    const paths = {
      left: across.map((share) => ({ x: width * (0.85 - share), y })),
      right: across.map((share) => ({ x: width * (0.1 + share), y })),
      up: steps.map((step) => ({ x: width / 2, y: y - step * 30 })),
      down: steps.map((step) => ({ x: width / 2, y: y + step * 30 })),
    };
    await this.moveFinger(paths[to]);
  }

  async drag(element: Locator, to: Locator): Promise<void> {
    await Promise.all([this.waitUntilStill(element), this.waitUntilStill(to)]);
    const [start, end] = await Promise.all([element.boundingBox(), to.boundingBox()]);
    if (!start || !end) throw new Error('The element to drag, or its target, is not visible.');
    const x = start.x + start.width / 2;
    const from = start.y + start.height / 2;
    const way = end.y + end.height / 2 - from;
    await this.moveFinger([0, 0.2, 0.4, 0.6, 0.8, 1].map((share) => ({ x, y: from + way * share })));
  }

  private async moveFinger([first, ...others]: { x: number; y: number }[]) {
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

  /** Waits until the home screen is complete. Its closed drawer is rendered last, also when another screen is open. */
  async waitForHome(): Promise<void> {
    await this.page.getByText(/^Sürüm Numarası/).waitFor({ state: 'attached' });
  }

  /**
   * Pauses the page's clock. However slow the machine is, the app's timers wait until `page.clock.runFor()` or
   * `resume()`. Use `find` meanwhile, because `press` waits for animations to end.
   */
  async pauseClock(): Promise<void> {
    // Playwright's clock can't cancel timers that started before it, and logs an error instead.
    this.allowConsoleError(/executing a cancelled action/);
    const now = await this.page.evaluate(() => {
      const now = Date.now();
      // Installed in a running page, Playwright's clock starts in 1970, and the app would think that the server is years
      // ahead. Playwright assigns its clock to `__pwClock`, so this setter can correct the time at once.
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

  /** Touches a control that has just appeared, too soon to be meant for it. The clock must be paused, and then resumes. */
  async touchTooSoon(words: Words): Promise<void> {
    const { x, y, width, height } = (await this.find(words).boundingBox())!;
    await this.page.clock.runFor(400);
    await this.page.touchscreen.tap(x + width / 2, y + height / 2);
    await this.page.clock.resume();
  }

  /** Waits until nothing is loading and the text stays the same. Tests wait for texts instead, where they can. */
  async settle(): Promise<void> {
    let before = '';
    for (let i = 0; i < 40; i++) {
      const text = await this.page.innerText('body').catch(() => '');
      // The last response may be the code of a screen, which only now sends its own requests.
      const now = `${this.endedRequests} ${text}`;
      if (text && now === before && this.pendingRequests.size === 0) {
        return;
      }
      before = now;
      await this.page.waitForTimeout(400);
    }
  }

  /** Sends a switch to the local back end: delay or fail requests, act as another user, move the clock. */
  async control(name: string, values: Record<string, string | number> = {}): Promise<unknown> {
    const query = new URLSearchParams(Object.entries(values).map(([key, value]) => [key, String(value)]));
    const answer = await fetch(`${this.url}/${this.theme}/_control/${name}?${query}`);
    if (!answer.ok) {
      throw new Error(`The back end refuses the switch "${name}": ${await answer.text()}`);
    }
    return answer.json();
  }

  /** For tests that provoke an error. */
  allowConsoleError(pattern: RegExp): void {
    this.allowedErrors.push(pattern);
    const others = this.consoleErrors.filter((error) => !pattern.test(error));
    this.consoleErrors.splice(0, Infinity, ...others);
  }

  /** Returns the open route and its text, for messages of failed tests. */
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

  private recordError(text: string, from = '') {
    const error = from ? `${text} (${from})` : text;
    if (!this.allowedErrors.some((pattern) => pattern.test(error))) {
      this.consoleErrors.push(error);
    }
  }
}
