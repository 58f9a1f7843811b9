import { lazyHook } from '#/ui-kit/base/lazyHook';

const useBanner = lazyHook(async () => (await import('./DuelBanner')).DuelBanner);

/** Tells of a duel that somebody has asked for, over whatever page is open. */
export function DuelOverlay() {
  const DuelBanner = useBanner();
  return DuelBanner && <DuelBanner />;
}
