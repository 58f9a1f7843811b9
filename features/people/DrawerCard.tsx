import { lazyHook } from '#/ui-kit/base/lazyHook';
import { useTenant } from '#/ui-kit/theme';

const useLevel = lazyHook(async () => (await import('./levels/DrawerLevel')).DrawerLevel);

function LevelCard() {
  const DrawerLevel = useLevel();
  return DrawerLevel && <DrawerLevel />;
}

export function DrawerCard() {
  const { hasSegmentLevels } = useTenant();
  return hasSegmentLevels && <LevelCard />;
}
