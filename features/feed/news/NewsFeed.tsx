import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { Image, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { SentTime } from '../SentTime';

export interface NewsFeedProps {
  /** Null renders a placeholder. */
  newsFeed: Commessage | null;
  containerStyle?: StyleProp<ViewStyle>;
}

export const NewsFeed = memo(function NewsFeed({ newsFeed, containerStyle }: NewsFeedProps) {
  const { Colors } = useTheme();
  const style = [styles.card, { borderBottomColor: Colors.GrayBackground }, containerStyle];
  if (!newsFeed) return <Placeholder style={style} />;

  const { MediaUrl, ReporterUser, Description, BeginTime, ActionLink } = newsFeed;
  return (
    <Touchable
      role={ActionLink ? 'link' : 'none'}
      // VoiceOver couldn't reach links in the text.
      accessible={!!ActionLink || !/<a\s/i.test(Description ?? '')}
      activeOpacity={1}
      onPress={ActionLink ? () => links.open(ActionLink) : undefined}
      style={style}
    >
      {!!MediaUrl && <Image source={MediaUrl} mode="mobile" contentFit="contain" style={styles.picture} />}
      <View style={styles.words}>
        <View style={styles.author}>
          <UserImage imageUrl={ReporterUser?.ImageUrl} size={24} />
          <Text weight="600" numberOfLines={1} style={styles.name}>
            {ReporterUser?.DisplayName || ReporterUser?.Name || ''}
          </Text>
        </View>
        <HtmlView html={Description} gap={0} style={styles.body} />
        <SentTime time={BeginTime} />
      </View>
    </Touchable>
  );
});

function Placeholder({ style }: { style: StyleProp<ViewStyle> }) {
  return (
    <View style={style}>
      <Skeleton width={90} height={90} radius={12} />
      <View style={styles.words}>
        <View style={styles.author}>
          <Skeleton width={24} height={24} radius={12} />
          <Skeleton width="50%" height={12} />
        </View>
        {[0, 1, 2, 3].map((line) => (
          <Skeleton key={line} height={10} />
        ))}
        <SentTime isPlaceholder />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1 },
  picture: { width: 90, height: 90, borderRadius: 12 },
  words: { flex: 1, gap: 6 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  body: { minHeight: 40 },
});
