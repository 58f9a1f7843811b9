import { useSelector, useStore } from 'react-redux';
import type { ScreenStore } from '#/data/core';
import { openPhotoSheet } from './photoSheet';
import type { ProfileState } from './profileStore';

/** What a press on the picture does; nothing while a manager looks at somebody else. */
export function usePhotoSheet(): (() => void) | undefined {
  const store = useStore() as unknown as ScreenStore;
  const { activeTeamUId, activeUserUId, user } = useSelector(({ currentInfo }: ProfileState) => currentInfo);
  if (activeTeamUId || activeUserUId) return undefined;
  return () => openPhotoSheet(store, !!user?.ImageUrl);
}
