import { useSelector } from 'react-redux';
import type { RootState } from '#/shell/rootStore';
import { loadedLater } from '#/ui-kit/base/loadedLater';
import { useTenant } from '#/ui-kit/theme';

const useBestTable = loadedLater(async () => (await import('./BestTable')).BestTable);

function Table() {
  const table = useSelector(({ currentInfo }: RootState) => currentInfo.mostValuableParties);
  const BestTable = useBestTable();
  // Opened before it has arrived, a new table would not be introduced.
  return BestTable && table?.Data && <BestTable groups={table.Data} />;
}

/** The month's best, over all pages of the firm that looks for them. */
export function BestOverlay() {
  const { ranksMonthsBest } = useTenant();
  const isOpen = useSelector(({ currentInfo }: RootState) => currentInfo.showBest);
  return ranksMonthsBest && isOpen && <Table />;
}
