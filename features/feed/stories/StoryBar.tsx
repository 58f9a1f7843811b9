import type { ReactNode } from 'react';
import {
  type ImageStyle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { Commessage, Id } from '#/data/records';
import { Image, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { emptySlots, isRead } from './storyRules';

export interface StoryBarAppearance {
  /** Adds empty slots after up to three stories. */
  showEmptyItems?: boolean;
  itemContainerStyle?: StyleProp<ViewStyle>;
  imageContainerStyle?: StyleProp<ViewStyle>;
  imagePreviewStyle?: StyleProp<ImageStyle>;
  previewTextStyle?: StyleProp<TextStyle>;
}

interface StoryBarProps extends StoryBarAppearance {
  stories: readonly Commessage[];
  readIds?: readonly Id[];
  firstItem?: ReactNode;
  isLoading?: boolean;
  onOpen: (index: number) => void;
}

export function StoryBar({ stories, readIds, firstItem, isLoading, onOpen, ...appearance }: StoryBarProps) {
  const { Colors } = useTheme();
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {firstItem}
      {stories.map((story, index) => (
        <Touchable
          key={story.CommessageId}
          eventName={`announcement_story_${index}`}
          activeOpacity={1}
          onPress={() => onOpen(index)}
          style={[styles.slot, appearance.itemContainerStyle]}
        >
          <Ring isRead={isRead(story, readIds)} style={appearance.imageContainerStyle}>
            <Image
              source={story.MediaUrl}
              mode="mobile"
              placeholder={!story.MediaUrl && <Picture name="adventure" size={52} />}
              style={[
                styles.preview,
                { borderColor: Colors.AnnouncementBorder, backgroundColor: Colors.GrayBackground },
                appearance.imagePreviewStyle,
              ]}
            />
          </Ring>
          <Text size="SmallSize" numberOfLines={1} style={appearance.previewTextStyle}>
            {story.Name}
          </Text>
        </Touchable>
      ))}
      {Array.from({ length: emptySlots(stories.length, appearance.showEmptyItems) }, (_, index) => (
        <View key={index} aria-hidden style={[styles.slot, appearance.itemContainerStyle]}>
          <Ring isRead style={appearance.imageContainerStyle}>
            {isLoading ? (
              <Skeleton height={60} radius={30} style={styles.empty} />
            ) : (
              <View style={[styles.empty, { backgroundColor: Colors.GrayBackground }]}>
                <Picture name="emptyList" size={34} />
              </View>
            )}
          </Ring>
          {/* Makes the slot as high as a story with its name. */}
          <Text size="SmallSize"> </Text>
        </View>
      ))}
    </ScrollView>
  );
}

function Ring({
  isRead: isStoryRead,
  style,
  children,
}: {
  isRead: boolean;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) {
  const { Colors } = useTheme();
  const border = isStoryRead ? styles.read : [styles.unread, { borderColor: Colors.PrimaryColor }];
  return <View style={[styles.ring, { backgroundColor: Colors.PrimaryDarkColor }, border, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  slot: { width: 100, margin: 4, alignItems: 'center', gap: 4 },
  ring: { borderRadius: 40 },
  unread: { borderWidth: 3, padding: 1 },
  read: { borderWidth: 1, padding: 3 },
  preview: { width: 60, height: 60, borderRadius: 30, borderWidth: 2 },
  empty: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
});
