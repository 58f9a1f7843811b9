import { useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, ScrollView, StyleSheet, View } from 'react-native';
import type { Commessage } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, pictureAddress } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { useLatest } from '#/ui-kit/useLatest';
import { useTimer } from '#/ui-kit/useTimer';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import type { WebFrameHandle } from '#/ui-kit/web/WebFrameProps';
import { useWindowInsets } from '#/ui-kit/widgets/SafeAreaBottom';
import { StoryPicture } from './StoryPicture';
import { defaultMs, endMessage, errorMessage, isReadAt, videoMs, videoPage } from './storyRules';

export interface StoryPageProps {
  story: Commessage;
  isPaused: boolean;
  onHold: (isHeld: boolean) => void;
  /** Called with the duration of the video in ms: 0 if it can't be loaded, or a default if that takes too long. */
  onVideoTime: (ms: number) => void;
  /** Called after scrolling. True if the user has scrolled far enough to read, which pauses the story. */
  onRead: (isRead: boolean) => void;
  /** Called when the video has ended. */
  onEnd: () => void;
  onClose: () => void;
}

const swipeToClose = 250;
const minDrag = 10;

/**
 * A story with a picture or a video, or with its text if there is none or it can't be loaded. Touching it pauses the
 * story, and a long swipe up closes the viewer.
 */
export function StoryMedia({ story, isPaused, onHold, onVideoTime, onRead, onEnd, onClose }: StoryPageProps) {
  const { height } = useScreenSize();
  const { bottom } = useWindowInsets();
  const [hasFailed, setFailed] = useState(false);
  const start = useRef({ x: 0, y: 0 });
  const press = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    start.current = { x: pageX, y: pageY };
    onHold(true);
  };
  const release = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const up = start.current.y - pageY;
    const distance = Math.hypot(pageX - start.current.x, up);
    if (up >= swipeToClose) onClose();
    // After a drag, the story stays paused until the next tap.
    else if (distance < minDrag) onHold(false);
  };
  const touchHandlers = {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: press,
    onResponderRelease: release,
  };
  const showText = () => setFailed(true);
  const isVideo = story.MediaType === 'VID';
  const isText = hasFailed || (!isVideo && !(story.MediaType === 'IMG' && story.MediaUrl));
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
      {isText ? (
        // Wraps the text instead of covering it, so that its links can be pressed.
        <View {...touchHandlers} style={[styles.words, { minHeight: height, paddingBottom: 100 + bottom }]}>
          <HtmlView html={story.Description} size="HeaderSize" textStyle={styles.white} />
        </View>
      ) : (
        <>
          {isVideo ? (
            <Video story={story} isPaused={isPaused} onTime={onVideoTime} onEnd={onEnd} onError={showText} />
          ) : (
            <Picture story={story} onError={showText} />
          )}
          <View {...touchHandlers} style={StyleSheet.absoluteFill} />
        </>
      )}
    </ScrollView>
  );
}

/** Shows the blurred thumbnail until the large picture has loaded, or if it never does. Calls `onError` if both fail. */
function Picture({ story, onError }: { story: Commessage; onError: () => void }) {
  const failures = useRef(0);
  const countFailure = () => {
    failures.current++;
    if (failures.current === 2) onError();
  };
  const thumbnail = (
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
  return <StoryPicture story={story} placeholder={thumbnail} onError={countFailure} style={StyleSheet.absoluteFill} />;
}

interface VideoProps {
  story: Commessage;
  isPaused: boolean;
  onTime: (ms: number) => void;
  onEnd: () => void;
  onError: () => void;
}

const maxWaitMs = 15_000;

function Video({ story: { Name, MediaUrl }, isPaused, onTime, onEnd, onError }: VideoProps) {
  const frame = useRef<WebFrameHandle>(null);
  const latestOnTime = useLatest(onTime);
  const loadTimeout = useTimer();
  useEffect(() => {
    loadTimeout.start(() => latestOnTime.current(defaultMs), maxWaitMs);
  }, [loadTimeout, latestOnTime]);

  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) frame.current?.run(isPaused ? 'story.pause()' : 'story.play()');
    isFirst.current = false;
  }, [isPaused]);

  const onMessage = (message: string) => {
    loadTimeout.stop();
    if (message === endMessage) return onEnd();
    if (message !== errorMessage) return onTime(videoMs(message));
    onError();
    onTime(0);
  };
  return (
    <WebFrame
      ref={frame}
      title={Name ?? ''}
      html={videoPage(pictureAddress(MediaUrl ?? ''))}
      onMessage={onMessage}
      playsByItself
      scrollEnabled={false}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  // Keeps the text clear of the title and the buttons.
  words: { justifyContent: 'center', paddingTop: 100, paddingHorizontal: '15%' },
  white: { color: '#FFFFFF', textAlign: 'center' },
});
