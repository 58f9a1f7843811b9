/*
 * Connects the main toolbar to the `currentInfo` slice. The active index is read from the state,
 * and a click writes the new one with `setActiveIndex`, so the toolbar changes only by way of the
 * store.
 */
import { useSelector } from 'react-redux';
import { myCommunicationAction } from '#/data/communication';
import { useScreenStore } from '#/data/core';
import { createCurrentUserToolbar, type IMainToolbarProps } from '#/ui-kit/toolbar/MainToolbar';
import type { HomeState } from '../homeSlices';

const Toolbar = createCurrentUserToolbar<HomeState>('currentInfo');

interface Props {
  navigation: IMainToolbarProps['navigation'];
  /**
   * Passed on as 'true' or null instead of a boolean.
   */
  hasUnread: boolean;
}

/** The toolbar of root E. */
export function EntryToolbar({ navigation, hasUnread }: Props) {
  // Can be unset, in which case the first button is the active one.
  const activeIndex = useSelector(({ currentInfo }: HomeState) => currentInfo.activeIndex);
  const store = useScreenStore<HomeState>();
  return (
    <Toolbar
      navigation={navigation}
      hasUnread={hasUnread ? 'true' : null}
      activeIndex={activeIndex ?? 0}
      onButtonClick={(index) => store.set(myCommunicationAction.setActiveIndex, index)}
    />
  );
}
