import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { MostValuablePartyGroup } from '#/data/records';
import type { RootState } from '#/shell/rootStore';
import { useIsHomeFocused } from '#/shell/routes/useIsHomeFocused';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import { useTenant } from '#/ui-kit/theme';

const useBestTable = lazyHook(async () => (await import('./BestTable')).BestTable);

type Groups = readonly MostValuablePartyGroup[];

interface Props {
  /** The table whose introduction the user has started, but not finished. */
  introducing: Groups | null;
  onIntroducing: (groups: Groups | null) => void;
}

function Table({ introducing, onIntroducing }: Props) {
  const table = useSelector(({ currentInfo }: RootState) => currentInfo.mostValuableParties);
  const BestTable = useBestTable();
  // Wait for the data: without groups, `BestTable` would skip the introduction of a new table.
  return (
    BestTable &&
    table?.Data && (
      <BestTable groups={table.Data} wasInterrupted={introducing === table.Data} onIntroducing={onIntroducing} />
    )
  );
}

/** Shows the month's best above the home screen, in tenants that rank them. */
export function BestOverlay() {
  const { ranksMonthsBest } = useTenant();
  const isHomeFocused = useIsHomeFocused();
  const isOpen = useSelector(({ currentInfo }: RootState) => currentInfo.showBest) && isHomeFocused;
  const [introducing, setIntroducing] = useState<Groups | null>(null);
  return ranksMonthsBest && isOpen && <Table introducing={introducing} onIntroducing={setIntroducing} />;
}
