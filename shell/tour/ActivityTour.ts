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

/** Scrolls the home screen to the next step of the tour. */
function scrollTo(step: TourStep | null) {
  const { scrollRef } = systemConst;
  if (!step || !scrollRef) return;
  // The survey tile is at the end of the screen.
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

function handleStop() {
  if (tenant.tour === 'surveys') syncStore.set(systemConst.IsShowTooltip, 'true');
  requestTour(false);
  systemConst.showTour = false;
}

const isAtHome = () => ['Main', 'Index'].includes(activeRouteName() ?? '');

const readTour = ({ currentInfo }: RootState) => currentInfo;

/** Starts the guided tour once it is requested and the home screen is ready, and follows its steps. */
export function ActivityTour() {
  const slice = useSelector(readTour);
  const canStart = useSyncExternalStore(tour.watch, tour.canStart, tour.canStart);
  // A dialog that opens after the start would cover the tour.
  const isDialogOpen = useDialogOpen();
  // The open drawer pushes the highlighted components aside.
  const isDrawerClosed = useDrawerStatus() === 'closed';

  useEffect(() => {
    const cleanups = [
      tour.on('start', () => requestTour(false)),
      tour.on('stop', handleStop),
      tour.on('stepChange', scrollTo),
      // An announcement or a notification can open another screen during the tour.
      navigationRef.addListener('state', () => !isAtHome() && tour.stop()),
    ];
    return () => cleanups.forEach((stop) => stop());
  }, []);

  useEffect(() => {
    if (!isDrawerClosed) tour.stop();
  }, [isDrawerClosed]);

  useEffect(() => {
    if (isDialogOpen || !slice.activeTour || !canStart || !isDrawerClosed || !systemConst.showTour) return;
    // A request while another screen is open is dropped.
    systemConst.showTour = false;
    if (isAtHome() && tenant.tour) tour.start();
  }, [slice, canStart, isDrawerClosed, isDialogOpen]);

  return null;
}
