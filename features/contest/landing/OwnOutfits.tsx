import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { compare } from '#/data/core';
import type { PagedResult, Post } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { momentOf } from '#/ui-kit/texts/dateText';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { PictureTile } from '../PictureTile';
import { pictureOf } from '../pictureOf';
import { TileGrid } from '../TileGrid';
import { useContestColor } from '../useContestColor';

/** `CreateTimeUtc asc` shows the newest outfits first, despite its name. */
export type DateOrder = 'CreateTimeUtc asc' | 'CreateTimeUtc desc';

interface Props {
  posts: PagedResult<Post> | null;
  order: DateOrder;
  isLoading?: boolean;
}

export function OwnOutfits({ posts, order, isLoading }: Props) {
  const { height } = useScreenSize();
  const color = useContestColor();
  const sorted = useMemo(() => {
    const direction = order === 'CreateTimeUtc asc' ? -1 : 1;
    return [...(posts?.Data ?? [])].sort((a, b) => direction * compare(momentOf(a.BeginTime), momentOf(b.BeginTime)));
  }, [posts, order]);
  const tileHeight = height * 0.26;
  return (
    <TileGrid
      items={sorted}
      page={posts}
      // They are sorted on the device, which needs all pages.
      loadsAllPages
      tileHeight={tileHeight}
      keyExtractor={({ PostId, PostUId }) => String(PostUId ?? PostId)}
      renderItem={({ item: post }) => <OwnOutfit post={post} height={tileHeight} />}
      isLoading={isLoading}
      style={sorted.length > 0 && [styles.panel, { backgroundColor: `${color}3A` }]}
      empty={
        <EmptyState
          svg={<EmptyPicture name="outfitContest" />}
          title="Paylaştığın Kombin Bulunmuyor"
          description="Kendi tarzınla ben varım demek için Moda Haftasına katıl!"
        />
      }
    />
  );
}

function OwnOutfit({ post, height }: { post: Post; height: number }) {
  const date = dateText(post.BeginTime, 'DD MMM, YYYY');
  return (
    <PictureTile
      picture={pictureOf(post)}
      above={
        <View style={styles.date}>
          <Icon outline="calendar" size={14} color="#FFFFFF" />
          <Text size="SmallSize" color="#FFFFFF">
            {date}
          </Text>
        </View>
      }
      below={
        <Text size="SmallSize" weight="600" color="#FFFFFF" numberOfLines={2}>
          {post.Description}
        </Text>
      }
      onPress={() => navigate('CombinationDetailList', { item: post, showVote: false, threshold: 4, showDetail: true })}
      style={{ height }}
    />
  );
}

const styles = StyleSheet.create({
  panel: { margin: 12, borderRadius: 16 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
