import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommunicationAction } from '#/data/communication';
import { useScreenStore } from '#/data/core';
import type { Commessage } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { useScreenSize } from '#/platform/screen';
import { MottoCard } from '#/features/feed/mottos/MottoCard';
import { createCurrentUserMottoList, dotsHeight } from '#/features/feed/mottos/MottoList';
import { createCurrentUserAnnouncements } from '#/features/feed/stories/Announcements';
import { selfOnly } from '#/shell/manager/viewedPartyFilters';
import { currentRoot } from '#/shell/routes/currentRoot';
import { systemConst } from '#/shell/systemConst';
import { TourZone } from '#/shell/tour/TourZone';
import { useRetry } from '#/ui-kit/loadStatus';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useDeferredRender } from '#/ui-kit/useDeferredRender';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { useWindowInsets } from '#/ui-kit/widgets/SafeAreaBottom';
import type { HomeState } from '../homeSlices';
import { setAnnouncementOwner } from './announcementOwner';
import { EmptyMotto } from './EmptyMotto';
import { useNewAnnouncements } from './useNewAnnouncements';

const Mottos = createCurrentUserMottoList<HomeState>('currentInfo');
const Stories = createCurrentUserAnnouncements<HomeState>('currentInfo');

const announcementLoads = [
  myCommunicationAction.loadCurrentUserAnnouncements,
  myCommunicationAction.loadCurrentManagerUserAnnouncements,
];

const tourStep = 'Motto ve Duyurular:Motive edici mottolar ve yenilikleri haber veren duyurular bu alanda bulunur.';

const log = (event: 'showMotto' | 'openAnnouncement') => (message: Commessage | null) => {
  if (message) analytics.event(event, { commessageId: message.CommessageId });
};
const logMotto = log('showMotto');
const logAnnouncement = log('openAnnouncement');

/** Mottos or announcements, as chosen in the toolbar. The hidden section stays mounted and keeps its state. */
export function HomeMessages() {
  const activeIndex = useSelector(({ currentInfo }: HomeState) => currentInfo.activeIndex);
  const { tour } = useTenant();
  const hasAnnouncements = useDeferredRender(activeIndex !== 1);
  useNewAnnouncements();
  // Both sections are at the top of the screen, which may be scrolled down.
  useEffect(() => systemConst.scrollRef?.scrollTo({ y: 0, animated: true }), [activeIndex]);
  return (
    <>
      <TourZone zone={tour === 'home' ? 7 : -1} text={tourStep} style={activeIndex !== 0 && styles.hidden}>
        <MottoSection isShown={activeIndex === 0} />
      </TourZone>
      <View style={activeIndex !== 1 && styles.hidden}>{hasAnnouncements && <Announcements />}</View>
    </>
  );
}

/** Hidden mottos stand still, or analytics would count them as shown. */
function MottoSection({ isShown }: { isShown: boolean }) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const { hasTallMottos } = useTenant();
  const dots = {
    pageDotStyle: { width: 24, height: 6 },
    inActivePageDotStyle: { width: 6, height: 6 },
    inActivePageDotColor: `${Colors.SoftGray}8A`,
  };
  if (currentRoot !== 'T') {
    const height = (width - 24) / 3.3;
    return (
      <Mottos
        {...(currentRoot === 'V' && dots)}
        isPaused={!isShown}
        height={height + dotsHeight}
        pagination={styles.dots}
        renderEmptyState={() => <EmptyMotto height={height} />}
        onSnapToItem={logMotto}
      />
    );
  }
  const height = (width - 40) / (hasTallMottos ? 2 : 3.3);
  return (
    <Mottos
      {...dots}
      isPaused={!isShown}
      height={height + dotsHeight}
      pagination={styles.dots}
      renderMotto={(motto) => <MottoCard motto={motto} height={height} />}
      renderEmptyState={() => <EmptyMotto height={height} />}
      onSnapToItem={logMotto}
    />
  );
}

const owners = [
  { title: 'Bireysel', value: 1 },
  { title: 'Mağaza', value: 0 },
];

/** Chooses between personal and shop announcements. The server doesn't separate those of a viewed party. */
const OwnerMenu = selfOnly(function OwnerMenu() {
  const owner = useSelector(({ currentInfo }: HomeState) => currentInfo.announcementOwner);
  const store = useScreenStore<HomeState>();
  return (
    <SecondaryMenu
      items={owners}
      activeItemValue={owner ? 1 : 0}
      singleContainerStyle={styles.owners}
      onItemSelected={({ value }) => store.set(setAnnouncementOwner, value === 1)}
    />
  );
});

function Announcements() {
  const { top } = useWindowInsets();
  const { storyMs, splitsAnnouncements } = useTenant();
  const isEmpty = useSelector(({ currentInfo }: HomeState) => !currentInfo.announcements?.length);
  const retry = useRetry<HomeState>('currentInfo', announcementLoads);
  const isElectronics = currentRoot === 'V';
  return (
    <>
      {isElectronics && splitsAnnouncements && <OwnerMenu />}
      {isEmpty && retry ? (
        <LoadFailure onRetry={retry} isSmall />
      ) : (
        <Stories
          showEmptyItems
          showUserInfo={isElectronics && !splitsAnnouncements}
          customDuration={storyMs}
          topHeaderStyle={{ paddingTop: top }}
          onChangeAnnouncement={logAnnouncement}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  hidden: { display: 'none' },
  dots: { bottom: 0 },
  owners: { marginHorizontal: 16 },
});
