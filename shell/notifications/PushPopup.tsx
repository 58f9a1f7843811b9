import { StyleSheet, View } from 'react-native';
import type { PushPayload } from '#/platform/pushNotifications';
import { Image, Text } from '#/ui-kit/base';

/** What a notification says, inside the dialog that shows it. */
export function PushPopup({ title, body, imageUrl }: PushPayload) {
  return (
    <View style={styles.column}>
      {imageUrl ? <Image source={imageUrl} style={styles.picture} contentFit="contain" /> : null}
      <Text size="TextFieldSize" weight="500" align="center">
        {title}
      </Text>
      <Text size="TextFieldSize" weight="500" color="SecondaryTextColor" align="center">
        {body}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', marginTop: -50, marginBottom: 30, paddingHorizontal: 16, gap: 4 },
  picture: { width: 150, height: 150 },
});
