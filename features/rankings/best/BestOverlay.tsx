import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { MostValuablePartyGroup } from '#/data/records';
import type { RootState } from '#/shell/rootStore';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import { useTenant } from '#/ui-kit/theme';

const useBestTable = lazyHook(async () => (await import('./BestTable')).BestTable);

type Groups = readonly MostValuablePartyGroup[];

interface Props {
  /** Of which table somebody has seen the beginning of the introduction, and not its end. */
  begun: Groups | null;
  onBegun: (groups: Groups | null) => void;
}

function Table({ begun, onBegun }: Props) {
  const table = useSelector(({ currentInfo }: RootState) => currentInfo.mostValuableParties);
  const BestTable = useBestTable();
  // Opened before it has arrived, a new table would not be introduced.
  return BestTable && table?.Data && <BestTable groups={table.Data} isBegun={begun === table.Data} onBegun={onBegun} />;
}

/** The month's best, over all pages of the firm that looks for them. */
export function BestOverlay() {
  const { ranksMonthsBest } = useTenant();
  const isOpen = useSelector(({ currentInfo }: RootState) => currentInfo.showBest);
  const [begun, setBegun] = useState<Groups | null>(null);
  return ranksMonthsBest && isOpen && <Table begun={begun} onBegun={setBegun} />;
}
