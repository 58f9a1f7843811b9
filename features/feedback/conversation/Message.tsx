import { ScrollView, StyleSheet, View } from 'react-native';
import type { Post } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { ExpandableImage } from '#/ui-kit/widgets/ExpandableImage';
import { StateBadge } from '../StateBadge';
import { ticketState } from '../ticketStates';

const ownBackground = '#F2F8FB';

/** The tenant's messages have the color of the ticket's state until the ticket is completed. */
export function Message({ post, status }: { post: Post; status: string | undefined }) {
  useLanguage();
  const isFromTenant = post.ReporterType === 'SYS';
  const { text, color } = ticketState(status);
  const isHighlighted = isFromTenant && !!text && status !== 'CMP';
  const tint = `${color}0A`;
  return (
    <View style={[styles.card, { backgroundColor: isFromTenant ? (isHighlighted ? tint : undefined) : ownBackground }]}>
      <View style={styles.author}>
        <UserImage size={30} imageUrl={isFromTenant ? null : post.Party?.ImageUrl} />
        <Text weight="700" style={styles.name}>
          {isFromTenant ? 'Admin' : post.Party?.Name}
        </Text>
        {isHighlighted && <StateBadge text={text} color={color} background={tint} />}
      </View>
      <Text>{post.Description}</Text>
      {!!post.PostMedias?.length && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.pictures}>
          {post.PostMedias.map(({ MediaUrl }, index) => (
            <ExpandableImage
              aria-label={`${t('photo')} ${index + 1}`}
              key={index}
              eventName={`photo_${index + 1}`}
              source={MediaUrl}
              isPrivate
              style={styles.picture}
            />
          ))}
        </ScrollView>
      )}
      <Text size="SmallSize" color="SecondaryTextColor" align="right">
        {dateText(post.BeginTime, 'DD.MM.YY • dddd')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 14, borderRadius: 12 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  pictures: { gap: 8 },
  picture: { width: 88, height: 88, borderRadius: 8, borderWidth: 1, borderStyle: 'dashed' },
});
