import type { PagedResult, Topic } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { PictureTile } from '../PictureTile';
import { TileGrid } from '../TileGrid';

interface Props {
  topics: PagedResult<Topic> | null;
  isLoading?: boolean;
}

const tileHeight = 280;

export const PastContests = ({ topics, isLoading }: Props) => (
  <TileGrid
    items={topics?.Data}
    page={topics}
    tileHeight={tileHeight}
    keyExtractor={({ TopicId }) => String(TopicId)}
    renderItem={({ item: topic }) => (
      <PictureTile
        picture={topic.TopicMedias?.[0]?.MediaUrl}
        above={
          <Text size="SmallSize" weight="700" color="#FFFFFF" align="center">
            {topic.Name}
          </Text>
        }
        onPress={() => navigate('CombinationDetail', { item: topic })}
        style={{ height: tileHeight }}
      />
    )}
    isLoading={isLoading}
    empty={
      <EmptyState
        svg={<EmptyPicture name="cup" />}
        title="Henüz Tamamlanmış Bir Moda Haftası Görünmüyor"
        description="Devam eden Moda Haftalarına göz at!"
      />
    }
  />
);
