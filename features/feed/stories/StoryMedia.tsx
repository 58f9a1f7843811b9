import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import type { Commessage, Id } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, pictureAddress } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import type { WebFrameHandle } from '#/ui-kit/web/WebFrameProps';
import { useWindowInsets } from '#/ui-kit/widgets/SafeAreaBottom';
import { StoryPicture } from './StoryPicture';
import { endMessage, errorMessage, hasMedia, videoMs, videoPage } from './storyRules';

export interface StoryPageProps {
  story: Commessage;
  isPaused: boolean;
  onHold: (isHeld: boolean) => void;
  /** Called once there is something to see, with the duration in ms if it is a video, or else 0. */
  onLoad: (videoMs: number) => void;
  /** Called when the video has ended. */
  onEnd: () => void;
  onClose: () => void;
  /** Scrolls with the story. */
  children: ReactNode;
  ref: Ref<ScrollViewInstance>;
}

const swipeToClose = 250;
const minDrag = 10;

/**
 * A story with a picture or a video, or with its text if there is none or it can't be loaded. Touching it pauses the
 * story, and a long swipe up closes the viewer.
 */
export function StoryMedia({ story, isPaused, onHold, onLoad, onEnd, onClose, children, ref }: StoryPageProps) {
  const { height } = useScreenSize();
  const { bottom } = useWindowInsets();
  const storyId = story.CommessageId;
  const [failedId, setFailedId] = useState<Id | null | undefined>(null);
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
  const showText = () => {
    setFailedId(storyId);
    onLoad(0);
  };
  const isText = failedId === storyId || !hasMedia(story);
  const touchHandlers = {
    onStartShouldSetResponder: () => true,
    // Lets a drag scroll a long text.
    onResponderTerminationRequest: () => isText,
    onResponderGrant: press,
    onResponderRelease: release,
  };
  return (
    <ScrollView
      ref={ref}
      scrollEnabled={(story.Name?.length ?? 0) > 1}
      bounces={false}
      showsVerticalScrollIndicator={false}
      // The story stays paused until the next tap.
      onScrollBeginDrag={() => onHold(true)}
      style={StyleSheet.absoluteFill}
      contentContainerStyle={{ minHeight: height }}
    >
      {isText ? (
        // Wraps the text instead of covering it, so that its links can be pressed.
        <View {...touchHandlers} style={[styles.words, { minHeight: height, paddingBottom: 100 + bottom }]}>
          <HtmlView
            html={story.Description}
            size="HeaderSize"
            linkColor="#FFFFFF"
            backgroundColor="#000000"
            textStyle={styles.white}
          />
        </View>
      ) : (
        <>
          {story.MediaType === 'VID' ? (
            <Video key={storyId} story={story} isPaused={isPaused} onTime={onLoad} onEnd={onEnd} onError={showText} />
          ) : (
            <Picture key={storyId} story={story} onLoad={() => onLoad(0)} onError={showText} />
          )}
          <View {...touchHandlers} style={StyleSheet.absoluteFill} />
        </>
      )}
      {children}
    </ScrollView>
  );
}

interface PictureProps {
  story: Commessage;
  /** Called for each of the two pictures. */
  onLoad: () => void;
  /** Called if both fail. */
  onError: () => void;
}

/** Shows the blurred thumbnail until the large picture has loaded, or if it never does. */
function Picture({ story, onLoad, onError }: PictureProps) {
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
      onLoad={onLoad}
      onError={countFailure}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <StoryPicture
      story={story}
      placeholder={thumbnail}
      onLoad={onLoad}
      onError={countFailure}
      style={StyleSheet.absoluteFill}
    />
  );
}

interface VideoProps {
  story: Commessage;
  isPaused: boolean;
  onTime: (ms: number) => void;
  onEnd: () => void;
  onError: () => void;
}

function Video({ story: { Name, MediaUrl }, isPaused, onTime, onEnd, onError }: VideoProps) {
  const frame = useRef<WebFrameHandle>(null);
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) frame.current?.run(isPaused ? 'story.pause()' : 'story.ended || story.play()');
    isFirst.current = false;
  }, [isPaused]);

  const onMessage = (message: string) => {
    if (message === endMessage) return onEnd();
    if (message === errorMessage) return onError();
    onTime(videoMs(message));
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
