import { useDrawerStatus } from '@react-navigation/drawer';
import { useEffect, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { useSelector } from 'react-redux';
import { screenSize } from '#/platform/screen';
import { syncStore } from '#/platform/syncStore';
import { useDialogOpen } from '#/ui-kit/dialog';
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { tenant } from '#/ui-kit/theme';
import type { RootState } from '../rootStore';
import { systemConst } from '../systemConst';
import { requestTour } from './startTour';
import type { TourStep } from './tour';
import { tour } from './tour';

const isShort = () => screenSize().height < 700;

/** Brings the next thing into view: the home page is longer than the screen. */
function scrollTo(step: TourStep | null) {
  const { scrollRef } = systemConst;
  if (!step || !scrollRef) return;
  // The tile of the surveys is the last thing on the page.
  if (tenant.tour === 'surveys') scrollRef.scrollToEnd({ animated: false });
  if (tenant.tour !== 'home') return;
  const { zone } = step;
  if (zone >= 2 && zone <= 5) scrollRef.scrollToEnd();
  else if (zone === 9) {
    const y = Platform.OS === 'ios' ? (isShort() ? 240 : 80) : isShort() ? 270 : 200;
    scrollRef.scrollTo({ y, animated: false });
  } else if (zone === 10 && isShort()) scrollRef.scrollTo({ y: 80, animated: false });
  else scrollRef.scrollTo({ y: 0, animated: true });
}

function end() {
  if (tenant.tour === 'surveys') syncStore.set(systemConst.IsShowTooltip, 'true');
  requestTour(false);
  systemConst.showTour = false;
}

const isAtHome = () => ['Main', 'Index'].includes(activeRouteName() ?? '');

const readTour = ({ currentInfo }: RootState) => currentInfo;

/** Starts the guided tour once it is wanted and the home page is there, and follows its steps. */
export function ActivityTour() {
  const slice = useSelector(readTour);
  const canStart = useSyncExternalStore(tour.watch, tour.canStart, tour.canStart);
  // A message of the first seconds would lie over the tour.
  const isUnderDialog = useDialogOpen();
  // What the tour points at lies aside while the drawer is open.
  const isInPlace = useDrawerStatus() === 'closed';

  useEffect(() => {
    const cleanups = [
      tour.on('start', () => requestTour(false)),
      tour.on('stop', end),
      tour.on('stepChange', scrollTo),
      // An announcement that lay over the tour may lead away from the home page, or a message that was opened.
      navigationRef.addListener('state', () => !isAtHome() && tour.stop()),
    ];
    return () => cleanups.forEach((stop) => stop());
  }, []);

  useEffect(() => {
    if (!isInPlace) tour.stop();
  }, [isInPlace]);

  useEffect(() => {
    if (isUnderDialog || !slice.activeTour || !canStart || !isInPlace || !systemConst.showTour) return;
    // A request that finds another page open is used up.
    systemConst.showTour = false;
    if (isAtHome() && tenant.tour) tour.start();
  }, [slice, canStart, isInPlace, isUnderDialog]);

  return null;
}
