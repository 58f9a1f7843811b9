import { useSelector } from 'react-redux';
import type { RootState } from '#/shell/rootStore';
import { useIsHomeFocused } from '#/shell/routes/useIsHomeFocused';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import { useTenant } from '#/ui-kit/theme';

const useCampaignSheet = lazyHook(async () => (await import('./CampaignSheet')).CampaignSheet);

function Sheet() {
  const params = useSelector(({ currentInfo }: RootState) => currentInfo.params);
  const CampaignSheet = useCampaignSheet();
  return CampaignSheet && <CampaignSheet params={params} />;
}

/** Announces a new survey above the home screen, for tenants with survey campaigns. */
export function CampaignOverlay() {
  const { announcesSurveys } = useTenant();
  const isHomeFocused = useIsHomeFocused();
  const isOpen = useSelector(({ currentInfo }: RootState) => currentInfo.tooltip) && isHomeFocused;
  return announcesSurveys && isOpen && <Sheet />;
}
