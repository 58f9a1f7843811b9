import type { MostValuablePartyGroup, PagedResult } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from './systemConst';

type Table = PagedResult<MostValuablePartyGroup> | null | undefined;

/** Whether nobody has been told of this table of the month's best yet; notes that they are now. */
export async function isNewTable(table: Table): Promise<boolean> {
  const count = table?.TotalRecordCount ?? 0;
  const month = table?.Data?.[0]?.MostValuableParties?.[0]?.BeginTime ?? '';
  try {
    await keyValueStore.set(systemConst.showTropy, String(count > 0));
    if (count <= 0) return false;
    const known = await keyValueStore.get(systemConst.MostValuableParties);
    await keyValueStore.set(systemConst.MostValuableParties, String(count));
    const knownMonth = await keyValueStore.get(systemConst.MostValuableMonth);
    await keyValueStore.set(systemConst.MostValuableMonth, month);
    // Two months may have as many groups. Whoever was told before months were noted hears of the next one.
    if (known && Number(known) === count && (knownMonth ?? month) === month) return false;
    await keyValueStore.set(systemConst.IsShowAnimation, 'false');
    await keyValueStore.set(systemConst.IsClickOnBestButton, 'false');
    return true;
  } catch {
    return false;
  }
}
