import { useSelector } from 'react-redux';
import { useScreenStore } from '#/data/core';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { openPhotoSheet } from './photoSheet';
import type { ProfileState } from './profileStore';

/** Returns a function that opens the photo sheet, or undefined while a manager views a team or a member. */
export function usePhotoSheet(): (() => void) | undefined {
  const store = useScreenStore<ProfileState>();
  const user = useSelector(({ currentInfo }: ProfileState) => currentInfo.user);
  if (useViewedKind()) return undefined;
  return () => openPhotoSheet(store.in('currentInfo'), !!user?.ImageUrl);
}
