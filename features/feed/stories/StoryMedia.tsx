import { useEffect, useRef } from 'react';
import { type GestureResponderEvent, ScrollView, StyleSheet, View } from 'react-native';
import type { Commessage } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, pictureAddress } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { useLatest } from '#/ui-kit/useLatest';
import { useTimer } from '#/ui-kit/useTimer';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import type { WebFrameHandle } from '#/ui-kit/web/WebFrameProps';
import { StoryPicture } from './StoryPicture';
import { isOver, isReadAt, defaultMs, videoMs, videoPage } from './storyRules';

export interface StoryPageProps {
  story: Commessage;
  isHeld: boolean;
  onHold: (isHeld: boolean) => void;
  /** Called with the duration in ms when the video has loaded, or with a default if that takes too long. */
  onVideoTime: (ms: number) => void;
  /** Called after scrolling. True if the user has scrolled far enough to read, which pauses the story. */
  onRead: (isRead: boolean) => void;
  /** Called when the story has ended or can't be shown. */
  onOver: () => void;
  onClose: () => void;
}

const swipeToClose = 250;
const smallestDrag = 10;

/** A story with a picture, a video or a text. Touching it pauses the story, and a long swipe up closes the viewer. */
export function StoryMedia({ story, isHeld, onHold, onVideoTime, onRead, onOver, onClose }: StoryPageProps) {
  const { height } = useScreenSize();
  const start = useRef({ x: 0, y: 0 });
  const press = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    start.current = { x: pageX, y: pageY };
    onHold(true);
  };
  const release = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const up = start.current.y - pageY;
    const way = Math.hypot(pageX - start.current.x, up);
    if (up >= swipeToClose) onClose();
    // After a drag, the story stays paused until the next tap.
    else if (way < smallestDrag) onHold(false);
  };
  const finger = {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: press,
    onResponderRelease: release,
  };
  const isVideo = story.MediaType === 'VID';
  const hasWords = !isVideo && !(story.MediaType === 'IMG' && story.MediaUrl);
  return (
    <ScrollView
      scrollEnabled={(story.Name?.length ?? 0) > 1}
      snapToInterval={height}
      disableIntervalMomentum
      bounces={false}
      showsVerticalScrollIndicator={false}
      onMomentumScrollEnd={({ nativeEvent }) => onRead(isReadAt(nativeEvent.contentOffset.y, height))}
      style={StyleSheet.absoluteFill}
      contentContainerStyle={{ minHeight: height }}
    >
      {hasWords ? (
        // Wraps the text instead of covering it, so that its links can be pressed.
        <View {...finger} style={[styles.words, { minHeight: height }]}>
          <HtmlView html={story.Description} size="HeaderSize" textStyle={styles.white} />
        </View>
      ) : (
        <>
          {isVideo ? (
            <Video story={story} isHeld={isHeld} onTime={onVideoTime} onOver={onOver} />
          ) : (
            <Picture story={story} onOver={onOver} />
          )}
          <View {...finger} style={StyleSheet.absoluteFill} />
        </>
      )}
    </ScrollView>
  );
}

/** Shows the blurred thumbnail until the large picture has loaded, or if it never does. */
function Picture({ story, onOver }: Pick<StoryPageProps, 'story' | 'onOver'>) {
  const failures = useRef(0);
  const countFailure = () => {
    failures.current++;
    if (failures.current === 2) onOver();
  };
  const standIn = (
    <Image
      source={story.MediaUrl}
      mode="thumbnail"
      contentFit="contain"
      blurRadius={10}
      placeholder={<View />}
      onError={countFailure}
      style={StyleSheet.absoluteFill}
    />
  );
  return <StoryPicture story={story} placeholder={standIn} onError={countFailure} style={StyleSheet.absoluteFill} />;
}

interface VideoProps {
  story: Commessage;
  isHeld: boolean;
  onTime: (ms: number) => void;
  onOver: () => void;
}

const maxWaitMs = 15_000;

function Video({ story: { Name, MediaUrl }, isHeld, onTime, onOver }: VideoProps) {
  const frame = useRef<WebFrameHandle>(null);
  const latest = useLatest({ onTime, onOver });
  const patience = useTimer();
  useEffect(() => {
    if (MediaUrl) patience.start(() => latest.current.onTime(defaultMs), maxWaitMs);
    else latest.current.onOver();
  }, [MediaUrl, patience, latest]);

  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) frame.current?.run(isHeld ? 'story.pause()' : 'story.play()');
    isFirst.current = false;
  }, [isHeld]);

  const hear = (said: string) => {
    patience.stop();
    if (said === isOver) onOver();
    else onTime(videoMs(said));
  };
  if (!MediaUrl) return null;
  return (
    <WebFrame
      ref={frame}
      title={Name ?? ''}
      html={videoPage(pictureAddress(MediaUrl))}
      onMessage={hear}
      playsByItself
      scrollEnabled={false}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  // Keeps the text clear of the title and the buttons.
  words: { justifyContent: 'center', paddingVertical: 100, paddingHorizontal: '15%' },
  white: { color: '#FFFFFF', textAlign: 'center' },
});
