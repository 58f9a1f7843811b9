import { useDispatch, useSelector } from 'react-redux';
import { type ActionRecord, myCommunicationAction } from '#/data';
import { createCurrentUserToolbar, type IMainToolbarProps } from '#/ui-kit/toolbar/MainToolbar';
import type { HomeState } from '../homeSlices';

const Toolbar = createCurrentUserToolbar<HomeState>('currentInfo');

interface Props {
  navigation: IMainToolbarProps['navigation'];
  hasUnread: boolean;
}

/** The header of the entry shell, which is the kit's own. */
export function EntryToolbar({ navigation, hasUnread }: Props) {
  const activeIndex = useSelector(({ currentInfo }: HomeState) => currentInfo.activeIndex);
  const dispatch = useDispatch() as (record: ActionRecord) => void;
  return (
    <Toolbar
      navigation={navigation}
      hasUnread={hasUnread ? 'true' : null}
      activeIndex={activeIndex ?? 0}
      onButtonClick={(index) => dispatch(myCommunicationAction.setActiveIndex.triggerWithName('currentInfo', index))}
    />
  );
}
