import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { myCommunicationAction } from '#/data/communication';
import { useScreenStore } from '#/data/core';
import { popUpAnnouncement } from '#/features/feed/popups/popUpAnnouncement';
import { managerChoice } from '#/shell/manager/managerChoice';
import { systemConst } from '#/shell/systemConst';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import type { HomeState } from '../homeSlices';
import { forgetNewAnnouncements } from './newAnnouncements';

/** Tells the user about new announcements as soon as the home screen, which shows them, is focused. */
export function useNewAnnouncements(): void {
  const store = useScreenStore<HomeState>();
  const found = useSelector(({ currentInfo }: HomeState) => currentInfo.newAnnouncements);
  const showFound = useCallback(() => {
    if (found) {
      store.set(forgetNewAnnouncements, null);
      popUpAnnouncement(found, () => {
        // A member's announcements don't include it.
        managerChoice.clear();
        store.set(myCommunicationAction.setActiveIndex, 1);
        systemConst.scrollRef?.scrollTo({ y: 0, animated: true });
      });
    }
    return () => undefined;
  }, [found, store]);
  useScreenFocusEffect(showFound);
}
