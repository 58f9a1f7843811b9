import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import type { StoryPageProps } from './StoryMedia';
import { StoryPicture } from './StoryPicture';

/** A story as a white page with picture, title and text. Touching it pauses the story. */
export function StoryArticle({
  story,
  onHold,
  style,
  children,
  ref,
}: StoryPageProps & { style?: StyleProp<ViewStyle> }) {
  const { height } = useScreenSize();
  return (
    <ScrollView
      ref={ref}
      onTouchStart={() => onHold(true)}
      onTouchEnd={() => onHold(false)}
      // Android sends no touch end once a touch has become a scroll.
      onScrollEndDrag={() => onHold(false)}
      style={styles.page}
      contentContainerStyle={[styles.content, style]}
    >
      {story.MediaType === 'IMG' && <StoryPicture story={story} style={[styles.picture, { height: height * 0.6 }]} />}
      <Text size="HeaderHugeSize" color="PrimaryDarkColor" style={styles.title}>
        {story.Name}
      </Text>
      <HtmlView html={story.Description} gap={0} style={styles.text} />
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: '#FFFFFF' },
  content: { paddingBottom: 100 },
  picture: { width: '100%', backgroundColor: '#000000' },
  title: { margin: 16 },
  text: { marginHorizontal: 16 },
});
