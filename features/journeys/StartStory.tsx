import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Story } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Button, Image, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate, navigateBack } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { PageDots } from '#/ui-kit/widgets/PageDots';

const slices = { currentInfo: { userStories: myMechanicReducer.stories } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Introduces a journey in a few pages before its first chapter. */
export class StartStory extends NativeLoader<ScreenProps<'StartStory'>> {
  override readonly store = store;

  override onOpen() {
    // Render at once: the stories may still be in the store from last time.
    this.changeStatus();
    void this.store.sendRequest(myMechanicAction.loadStories, 'journey');
  }

  override renderContent() {
    return <Stories />;
  }
}

interface StoryListProps {
  userStories: readonly Story[] | null;
  isLoading?: boolean;
}

function StoryList({ userStories, isLoading }: StoryListProps) {
  const stories = userStories ?? none;
  const { width, height } = useScreenSize();
  const [shown, setShown] = useState(0);
  const pages = useRef<CarouselHandle>(null);
  const retry = useErrorRetry();
  return (
    <View style={styles.screen}>
      {retry && !stories.length && <LoadFailure onRetry={retry} />}
      {isLoading && !userStories ? (
        <View style={[styles.pages, styles.story]}>
          <Skeleton width="50%" height={28} />
          <Skeleton width="70%" />
          <Skeleton height={width * 0.6} radius={0} />
          <View style={styles.foot} />
        </View>
      ) : (
        <Carousel
          ref={pages}
          items={stories}
          keyExtractor={({ StoryId }) => `sli_${StoryId}`}
          renderItem={({ item: story, index }) => (
            <StoryDetail item={story} isLastItem={index === stories.length - 1} />
          )}
          pageWidth={width}
          onSnap={setShown}
          style={styles.pages}
        />
      )}
      <PageDots
        count={stories.length}
        activeIndex={shown}
        onPress={(index) => pages.current?.scrollTo(index)}
        style={{ marginBottom: height * 0.1 }}
      />
    </View>
  );
}

function StoryDetail({ item: { Name, Description, MediaUrl }, isLastItem }: { item: Story; isLastItem: boolean }) {
  const { Colors, Text: Sizes } = useTheme();
  const { width } = useScreenSize();
  return (
    <ScrollView contentContainerStyle={styles.story}>
      <View style={styles.words}>
        <Text size={Sizes.HeaderSize + 8} weight="700" align="center" color={Colors.MainToolbarEnd}>
          {Name}
        </Text>
        <Text align="center">{Description}</Text>
      </View>
      <Image source={MediaUrl} contentFit="contain" placeholder={<View />} style={{ width, height: width * 0.6 }} />
      <View style={styles.foot}>{isLastItem && <StartButton />}</View>
    </ScrollView>
  );
}

function StartButton() {
  const { Colors } = useTheme();
  const start = () => {
    // Replace this screen, so that going back from the chapters skips it.
    navigateBack(1);
    navigate('Journies');
  };
  return (
    <Button
      text="quiz_journey_start_button"
      eventName="startStory"
      color={Colors.MainToolbarEnd}
      onPress={start}
      style={styles.start}
    />
  );
}

const none: readonly Story[] = [];

const Stories = connectSlice(StoryList, ['userStories'])<State>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: 48 },
  pages: { flex: 1 },
  story: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  words: { paddingHorizontal: 24, gap: 12 },
  foot: { alignSelf: 'stretch', height: 48, alignItems: 'center' },
  start: { width: '90%' },
});
