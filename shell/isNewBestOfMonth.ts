import type { MostValuablePartyGroup, PagedResult } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from './systemConst';

type BestOfMonth = PagedResult<MostValuablePartyGroup> | null | undefined;

/** Returns whether this list of the month's best hasn't been announced yet, and marks it as announced. */
export async function isNewBestOfMonth(bestOfMonth: BestOfMonth): Promise<boolean> {
  const count = bestOfMonth?.TotalRecordCount ?? 0;
  const month = bestOfMonth?.Data?.[0]?.MostValuableParties?.[0]?.BeginTime ?? '';
  try {
    await keyValueStore.set(systemConst.showTropy, String(count > 0));
    if (count <= 0) return false;
    const storedCount = await keyValueStore.get(systemConst.MostValuableParties);
    await keyValueStore.set(systemConst.MostValuableParties, String(count));
    const storedMonth = await keyValueStore.get(systemConst.MostValuableMonth);
    await keyValueStore.set(systemConst.MostValuableMonth, month);
    // Two months can have the same number of groups, so the month counts, too. Older versions of the app didn't store
    // it.
    if (storedCount && Number(storedCount) === count && (storedMonth ?? month) === month) return false;
    await keyValueStore.set(systemConst.IsShowAnimation, 'false');
    await keyValueStore.set(systemConst.IsClickOnBestButton, 'false');
    return true;
  } catch {
    return false;
  }
}
