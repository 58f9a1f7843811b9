import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { FormStartScreen } from '#/features/quizzes/start/FormStartScreen';
import { RoundBackButton } from '#/shell/navigation/RoundBackButton';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { inertWhen } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useBackPress } from '#/ui-kit/useBackPress';
import { expectChapter, showSheet } from './journeyActions';
import { isFilling, type JourneyState, shownForm } from './journeySlices';
import { chapterQuery, journeyStore } from './journeyStore';
import { createCurrentUserJourneyDetail } from './map/JourneyDetail';
import { JourneySheet } from './sheet/JourneySheet';
import { formReloadRequests } from './sheetEpics';
import { useJourney } from './useJourney';

const meta = { name: 'currentInfo' };

/** A chapter as a map of its missions, with a sheet for the chosen one. */
export class Journey extends FormStartScreen<ScreenProps<'Journey'>> {
  override readonly store = journeyStore;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const chapter = this.props.route.params?.storyInfo;
    this.props.navigation.setOptions({ title: chapter?.Name || t('navigation_journey') });
    if (chapter) void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
  }

  override onFocus() {
    const { sendRequest, dispatch, set } = this.store;
    const chapter = this.props.route.params?.storyInfo;
    const info = this.store.getState().currentInfo;
    const played = info.isSheetOpen ? formReloadRequests(info, meta) : [];
    const { isOutdated } = this;
    this.isOutdated = false;
    if (!chapter) return;
    if (!played.length) return void sendRequest(myMechanicAction.loadChapterDetail, chapterQuery(chapter));
    set(expectChapter, chapter);
    if (isOutdated) set(myMechanicAction.setActiveMissionTaskId, info.activeMissionTaskId);
    else played.forEach(dispatch);
  }

  override renderContent() {
    return <Chapter />;
  }
}

const Map = createCurrentUserJourneyDetail<JourneyState>('currentInfo');

function Chapter() {
  const { set } = useJourney();
  const hasPictures = useHasPictures();
  const isCovered = useSelector(({ currentInfo }: JourneyState) => currentInfo.isSheetOpen);
  useTitleColor(hasPictures);
  useBackFromForm();
  return (
    <View style={styles.screen}>
      <View {...inertWhen(isCovered)} style={styles.screen}>
        <Map
          onClickItem={({ MissionId }) => {
            set(myMechanicAction.setActiveMissionId, MissionId);
            set(showSheet, true);
          }}
        />
      </View>
      {/* Keeps the title readable, whatever scrolls below it. */}
      {hasPictures && <LinearGradient colors={['#00000099', '#00000000']} pointerEvents="none" style={styles.shade} />}
      <JourneySheet />
    </View>
  );
}

const useHasPictures = () =>
  useSelector(({ currentInfo }: JourneyState) => !!currentInfo.chapterDetail?.PartyMissions?.length);

/** Over the chapter's pictures, the title needs a light color. */
function useTitleColor(hasPictures: boolean) {
  const navigation = useNavigation();
  const { DefaultBackground: color } = useTheme().Colors;
  useLayoutEffect(() => {
    navigation.setOptions({ headerTitleStyle: hasPictures ? { color } : undefined });
  }, [navigation, hasPictures, color]);
}

/** While a form is open in the sheet, going back only closes the sheet. */
function useBackFromForm() {
  const navigation = useNavigation();
  const { set } = useJourney();
  const isFormOpen = useSelector(
    ({ currentInfo: info }: JourneyState) => info.isSheetOpen && (!!shownForm(info) || isFilling(info)),
  );
  const close = useCallback(() => set(showSheet, false), [set]);
  useBackPress(isFormOpen, close);
  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: isFormOpen ? () => <RoundBackButton onPress={close} /> : undefined,
      gestureEnabled: isFormOpen ? false : undefined,
    });
  }, [navigation, isFormOpen, close]);
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: 120 },
});
