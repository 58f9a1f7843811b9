import { lazyHook } from '#/ui-kit/base/lazyHook';

const useBanner = lazyHook(async () => (await import('./DuelBanner')).DuelBanner);

export function DuelOverlay() {
  const DuelBanner = useBanner();
  return DuelBanner && <DuelBanner />;
}
