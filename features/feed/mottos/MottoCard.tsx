import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusedScreen } from '#/data/core';
import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { Image, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';

interface MottoCardProps {
  motto: Commessage;
  height: number;
  style?: StyleProp<ViewStyle>;
}

/** Shows a web page in the app if the device has nothing else to open it. */
async function openLink(link: string) {
  const screen = focusedScreen();
  const isOpen = await links.open(link);
  if (!isOpen && /^https?:/i.test(link)) screen.navigate('WebPage', { url: link });
}

/** A banner, which may have a link. */
export function MottoCard({ motto: { Name, MediaUrl, ActionLink }, height, style }: MottoCardProps) {
  const { Elevation } = useTheme();
  return (
    <Touchable
      aria-label={Name}
      eventName="mottoPm.Slider"
      role={ActionLink ? 'link' : 'image'}
      tabIndex={ActionLink ? 0 : -1}
      activeOpacity={ActionLink ? 0.7 : 1}
      onPress={ActionLink ? () => openLink(ActionLink) : undefined}
      style={[styles.card, Elevation.Level8, style]}
    >
      <Image
        source={MediaUrl}
        mode="mobile"
        // Otherwise, browsers only load the next banner when it slides in.
        priority="high"
        placeholder={MediaUrl ? undefined : <View />}
        style={[styles.picture, { height }]}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 6, marginHorizontal: 20, borderRadius: 8, backgroundColor: '#FFFFFF' },
  picture: { width: '100%', borderRadius: 8 },
});
