import { firstValueFrom } from 'rxjs';
import { myCommunicationApi } from '#/data/communication';
import type { PagedResult, Party } from '#/data/records';

/** A page of those who have voted for an outfit; null when it can't be loaded. */
export const loadVoters = (ReferenceKey: string, PageNumber: number): Promise<PagedResult<Party> | null> =>
  firstValueFrom(myCommunicationApi.getUserPostsFavoriteByReferenceKey({ ReferenceKey, PageNumber })).catch(() => null);
