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
  /** The video is there and runs for so many ms. */
  onVideoTime: (ms: number) => void;
  /** A scroll has come to rest: far enough down, the story waits for its reader. */
  onRead: (isRead: boolean) => void;
  /** There is nothing to see, or nothing more. */
  onOver: () => void;
  onClose: () => void;
}

const swipeToClose = 250;
const smallestDrag = 10;

/** A picture or a video. A finger on it holds it, a long swipe upwards closes the stories. */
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
    // A story that was dragged stands still until the next plain press.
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
        // Links among them are pressed before the finger holds anything.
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

/** Until the large picture is there, and where it never comes, the small one stands in for it, blurred. */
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
  // Clear of the title above and the buttons at the bottom and the sides.
  words: { justifyContent: 'center', paddingVertical: 100, paddingHorizontal: '15%' },
  white: { color: '#FFFFFF', textAlign: 'center' },
});
