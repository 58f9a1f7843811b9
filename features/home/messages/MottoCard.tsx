import { StyleSheet, View } from 'react-native';
import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { Image, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';

interface MottoCardProps {
  motto: Commessage;
  height: number;
}

/** Where the phone knows nothing to open a page with, the application shows it. */
async function follow(link: string) {
  const isOpen = await links.open(link);
  if (!isOpen && /^https?:/i.test(link)) navigate('WebPage', { url: link });
}

/** A banner; some of them lead somewhere. */
export function MottoCard({ motto: { MediaUrl, ActionLink }, height }: MottoCardProps) {
  const { Elevation } = useTheme();
  return (
    <Touchable
      label="mottoPm.Slider"
      role={ActionLink ? 'link' : 'none'}
      activeOpacity={ActionLink ? 0.7 : 1}
      onPress={ActionLink ? () => follow(ActionLink) : undefined}
      style={[styles.card, Elevation.Level8]}
    >
      <Image
        source={MediaUrl}
        mode="mobile"
        priority="high"
        // In a browser the next one would otherwise begin to load when it slides in.
        placeholder={MediaUrl ? undefined : <View />}
        style={[styles.picture, { height }]}
      />
    </Touchable>
  );
}

/** Greets people as long as there is no banner. */
export function EmptyMotto({ height }: { height: number }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.card, styles.empty, { height, borderColor: Colors.GrayBackground }]}>
      <View style={styles.words}>
        <Text text="motto_empty_title" size="HeaderSize" weight="600" numberOfLines={2} />
        <Text text="motto_empty_description" size="SmallSize" numberOfLines={4} />
      </View>
      <Picture name="welcome" width="30%" height="100%" />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 6, marginHorizontal: 20, borderRadius: 8, backgroundColor: '#FFFFFF' },
  picture: { width: '100%', borderRadius: 8 },
  empty: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius: 12, borderWidth: 1 },
  words: { flex: 1, gap: 4 },
});
