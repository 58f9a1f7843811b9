import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createScreenStore, NativeLoader, onSet, onSuccess, type EpicApi, type StateOf } from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { analytics } from '#/platform/analytics';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Button } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { createCurrentUserJournies } from './JourneyList';

const slices = {
  currentInfo: {
    activeStoryId: myMechanicReducer.activeStoryId,
    stories: myMechanicReducer.stories,
    chapters: myMechanicReducer.chapters,
    activeChapter: myMechanicReducer.chapterDetail,
  },
};
type State = StateOf<typeof slices>;

const openFirstStory = onSuccess(a.loadStories, (stories) => {
  const id = stories?.[0]?.StoryId;
  return id ? a.setActiveStoryId.trigger(id) : null;
});
const loadChapters = onSet(a.setActiveStoryId, (id) => (id ? a.loadChapters.trigger(id) : null));

/** Loads the current chapter, whose prizes appear when the user presses a locked one. */
const loadWaitingChapter = onSuccess(a.loadChapters, (chapters, { state }: EpicApi<State>) => {
  const waiting = chapters?.find(({ Status }) => Status === 'WTG');
  const StoryId = state.currentInfo.activeStoryId ?? '';
  return waiting && a.loadChapterDetail.trigger({ ChapterId: waiting.ChapterId, StoryId, Expand: 'Nodes' });
});

const store = createScreenStore(slices, [openFirstStory, loadChapters, loadWaitingChapter]);

/** Lists the chapters of a journey. */
export class Journies extends NativeLoader<ScreenProps<'Journies'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onFocus() {
    void this.store.sendRequest(a.loadStories, 'missions');
  }

  override renderContent() {
    return <Chapters />;
  }
}

// The chapters depend on the stories.
const ChapterList = createCurrentUserJournies<State>('currentInfo', [a.loadStories]);

function Chapters() {
  const { Colors } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <ChapterList
      hasNotch={top > 20}
      onSnapToItem={({ ChapterId }) => analytics.event('viewJourney', { chapterId: ChapterId })}
    >
      <Button
        title="LİDERLİK TABLOSU"
        color={Colors.MainToolbarStart || Colors.PrimaryColor}
        onPress={() => navigate('AllLeaderboard')}
        style={styles.button}
      />
    </ChapterList>
  );
}

const styles = StyleSheet.create({ button: { width: '90%', alignSelf: 'center', marginTop: 12 } });
