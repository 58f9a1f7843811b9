import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type ScrollViewInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage, Id, User } from '#/data/records';
import { screenReaderEnabled } from '#/platform/animationsEnabled';
import { currentAppState, onAppStateChange } from '#/platform/appState';
import { useAtomValue } from '#/platform/atom';
import { links } from '#/platform/links';
import { useScreenSize } from '#/platform/screen';
import { LightStatusBarIcons } from '#/platform/statusBarStyle';
import { currentRoot } from '#/shell/routes/currentRoot';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Layer } from '#/ui-kit/base/Layer';
import { useDialogOpen } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { useBackPress } from '#/ui-kit/useBackPress';
import { useLatest } from '#/ui-kit/useLatest';
import { Announce } from '#/ui-kit/widgets/Announce';
import { DotsIndicator } from '#/ui-kit/widgets/DotsIndicator';
import { useWindowInsets } from '#/ui-kit/widgets/SafeAreaBottom';
import { StoryTimer } from '#/ui-kit/widgets/StoryTimer';
import { StoryArticle } from './StoryArticle';
import { StoryMedia } from './StoryMedia';
import { defaultMs, hasMedia } from './storyRules';

export interface StoryViewerAppearance {
  /** Shows the author if the story is by a colleague. */
  showUserInfo?: boolean;
  /** Shows only the progress bar of the open story. */
  showSingleProgress?: boolean;
  /** Shows each story as an article. */
  showOnePage?: boolean;
  /** How long a picture is shown, in ms. `customDuration` wins over `changeMilliSecond`. */
  customDuration?: number;
  changeMilliSecond?: number;
  topHeaderStyle?: StyleProp<ViewStyle>;
  fullScreenStyle?: StyleProp<ViewStyle>;
}

interface StoryViewerProps extends StoryViewerAppearance {
  stories: readonly Commessage[];
  openIndex: number;
  userInfo?: User | null;
  onOpen: (index: number) => void;
  onClose: () => void;
}

const maxWaitMs = 15_000;

/** Plays the stories one after another, on the full screen. */
export function StoryViewer(props: StoryViewerProps) {
  const { stories, openIndex, userInfo, onOpen, onClose, showOnePage } = props;
  const { width } = useScreenSize();
  const { bottom } = useWindowInsets();
  const story = stories[openIndex];
  const [isHeld, setHeld] = useState(false);
  /** The last story whose picture or video has loaded. */
  const [loaded, setLoaded] = useState<{ storyId?: Id; videoMs: number } | null>(null);
  // iOS keeps the app running in the background for a while. Stories must not go by unseen there, as they would count
  // as read.
  const isInBackground = useSyncExternalStore(onAppStateChange, currentAppState) !== 'active';
  const isUnderDialog = useDialogOpen();
  // The app can't know how long a screen reader needs for a story, so its users go on by themselves.
  const isReadAloud = useAtomValue(screenReaderEnabled);
  useBackPress(true, onClose);
  // A link would open its screen below the story.
  const close = useLatest(onClose);
  useEffect(() => links.listen(() => close.current()), [close]);

  const storyId = story?.CommessageId;
  const page = useRef<ScrollViewInstance>(null);
  useLayoutEffect(() => {
    setHeld(false);
    page.current?.scrollTo({ y: 0, animated: false });
  }, [storyId]);
  useEffect(() => {
    // The system sends no touch end when the user swipes the app away.
    if (isInBackground) setHeld(false);
  }, [isInBackground]);
  const videoMs = loaded?.storyId === storyId ? loaded?.videoMs : undefined;
  const isWaiting = !!story && hasMedia(story) && !showOnePage && videoMs === undefined;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setLoaded({ storyId, videoMs: defaultMs }), maxWaitMs);
    return () => clearTimeout(timer);
  }, [isWaiting, storyId]);
  if (!story) return null;

  const isPaused = isHeld || isInBackground || isUnderDialog;
  const isVideo = story.MediaType === 'VID' && !showOnePage;
  const pictureTime = props.customDuration || props.changeMilliSecond || defaultMs;
  const showNext = () => onOpen(openIndex + 1);
  // If the screen reader is turned off later, a video that has ended stays for as long as a picture.
  const endVideo = () => (isReadAloud ? setLoaded({ storyId, videoMs: 0 }) : showNext());
  // Only this root has the screen for it.
  const canEdit = currentRoot === 'V' && !!story.ReporterUserUId && story.ReporterUserUId === userInfo?.PartyUId;
  const edit = () => {
    onClose();
    navigate('CreateStory', { announcement: story });
  };
  const Page = showOnePage ? StoryArticle : StoryMedia;

  return (
    <Layer title={t('announcements')} visible animationType="fade" onRequestClose={onClose}>
      {!showOnePage && <LightStatusBarIcons />}
      <View testID="announcements" style={[StyleSheet.absoluteFill, styles.black]}>
        <Page
          ref={page}
          story={story}
          isPaused={isPaused}
          onHold={setHeld}
          onLoad={(videoMs) => setLoaded({ storyId, videoMs })}
          onEnd={endVideo}
          onClose={onClose}
          style={props.fullScreenStyle}
        >
          {/* A drag on these has to scroll the page. */}
          <Touchable
            aria-label={t('button_previous')}
            activeOpacity={1}
            onPress={() => onOpen(openIndex - 1)}
            style={[styles.side, { width: width / 7, left: 0 }]}
          />
          <Touchable
            aria-label={t('button_next')}
            activeOpacity={1}
            onPress={showNext}
            style={[styles.side, { width: width / 7, right: 0 }]}
          />
        </Page>
        {isWaiting && (
          <View pointerEvents="none" style={styles.dots}>
            <DotsIndicator color="#FFFFFF" />
          </View>
        )}
        <View style={[styles.head, !showOnePage && !hasMedia(story) && styles.black, props.topHeaderStyle]}>
          <View style={styles.row}>
            {stories.map(({ CommessageId }, index) => {
              if (props.showSingleProgress && index !== openIndex) return null;
              const isStopped = isPaused || isWaiting || isReadAloud;
              const status =
                index < openIndex ? 'complete' : index > openIndex ? 'inactive' : isStopped ? 'stop' : 'active';
              const time = (isVideo && index === openIndex && videoMs) || pictureTime;
              return <StoryTimer key={CommessageId} totalTime={time} status={status} onComplete={showNext} />;
            })}
          </View>
          <Title story={story} showUserInfo={props.showUserInfo} onClose={onClose} />
        </View>
        {canEdit && (
          <>
            <LinearGradient
              colors={['#00000000', '#000000']}
              pointerEvents="none"
              style={[styles.shade, { height: 100 + bottom }]}
            />
            <Touchable onPress={edit} style={[styles.edit, { bottom }]}>
              <Icon outline="pencil" size={24} color="#FFFFFF" />
              <Text color="#FFFFFF">Düzenle</Text>
            </Touchable>
          </>
        )}
        {!!story.ActionLink && <LinkButton address={story.ActionLink} showOnePage={showOnePage} />}
      </View>
    </Layer>
  );
}

interface TitleProps {
  story: Commessage;
  showUserInfo?: boolean;
  onClose: () => void;
}

function Title({ story: { Name, ReporterType, ReporterUser }, showUserInfo, onClose }: TitleProps) {
  const hasAuthor = showUserInfo && ReporterType === 'USR';
  return (
    <View style={styles.row}>
      {hasAuthor && <UserImage imageUrl={ReporterUser?.ImageUrl} size={32} />}
      {/* Announced, as stories change by themselves. */}
      <Announce>{[hasAuthor && ReporterUser?.Name, Name].filter(Boolean).join('. ')}</Announce>
      <View style={styles.names}>
        {hasAuthor && (
          <Text size="SmallSize" weight="700" color="#FFFFFF">
            {ReporterUser?.Name}
          </Text>
        )}
        <Text size="SmallSize" color="#FFFFFF">
          {Name}
        </Text>
      </View>
      <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={12} onPress={onClose}>
        <Icon outline="close" size={20} color="#FFFFFF" />
      </Touchable>
    </View>
  );
}

function LinkButton({ address, showOnePage }: { address: string; showOnePage?: boolean }) {
  const { bottom } = useWindowInsets();
  return (
    <Touchable role="link" onPress={() => links.open(address)} style={[styles.link, { bottom: 24 + bottom }]}>
      <Text weight="600" color="#000000">
        {showOnePage ? t('click') : 'Tıkla'}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  black: { backgroundColor: '#000000' },
  dots: { position: 'absolute', alignSelf: 'center', top: '50%' },
  side: { position: 'absolute', top: 0, bottom: 100 },
  head: { position: 'absolute', top: 0, left: 0, right: 0, padding: 12, gap: 8, backgroundColor: '#0000004D' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  names: { flex: 1 },
  link: {
    position: 'absolute',
    alignSelf: 'center',
    width: 100,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  edit: {
    position: 'absolute',
    right: 0,
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
