import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { MostValuablePartyGroup } from '#/data/records';
import type { RootState } from '#/shell/rootStore';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import { useTenant } from '#/ui-kit/theme';

const useBestTable = lazyHook(async () => (await import('./BestTable')).BestTable);

type Groups = readonly MostValuablePartyGroup[];

interface Props {
  /** The table whose introduction the user has started, but not finished. */
  begun: Groups | null;
  onBegun: (groups: Groups | null) => void;
}

function Table({ begun, onBegun }: Props) {
  const table = useSelector(({ currentInfo }: RootState) => currentInfo.mostValuableParties);
  const BestTable = useBestTable();
  // Wait for the data: without groups, `BestTable` would skip the introduction of a new table.
  return BestTable && table?.Data && <BestTable groups={table.Data} isBegun={begun === table.Data} onBegun={onBegun} />;
}

/** Shows the month's best above all screens, in tenants that rank them. */
export function BestOverlay() {
  const { ranksMonthsBest } = useTenant();
  const isOpen = useSelector(({ currentInfo }: RootState) => currentInfo.showBest);
  const [begun, setBegun] = useState<Groups | null>(null);
  return ranksMonthsBest && isOpen && <Table begun={begun} onBegun={setBegun} />;
}
