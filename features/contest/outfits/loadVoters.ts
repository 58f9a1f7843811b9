import { firstValueFrom } from 'rxjs';
import { myCommunicationApi } from '#/data/communication';
import type { PagedResult, Party } from '#/data/records';

/** Returns a page of the users who have voted for an outfit, or null if the request fails. */
export const loadVoters = (ReferenceKey: string, PageNumber: number): Promise<PagedResult<Party> | null> =>
  firstValueFrom(myCommunicationApi.getUserPostsFavoriteByReferenceKey({ ReferenceKey, PageNumber })).catch(() => null);
