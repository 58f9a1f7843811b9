import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Commessage } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';

interface Props extends Partial<Pick<Commessage, 'MediaUrl' | 'Name' | 'Description'>> {
  gotToAnnouncements?: () => void;
}

export function AnnouncementPopup({ MediaUrl, Name, Description, gotToAnnouncements }: Props) {
  const { Colors } = useTheme();
  const width = useScreenSize().width * 0.85;
  const isShortScreen = useIsShortScreen();
  const text = plainTextOf(Description);
  const openAnnouncements = () => {
    closeDialog();
    gotToAnnouncements?.();
  };
  const picture = MediaUrl ? (
    <Image source={MediaUrl} contentFit="contain" style={styles.picture} />
  ) : (
    <Picture name="adventure" width={width * 0.9} height={width * 0.9} />
  );
  return (
    <View style={[styles.card, { width, backgroundColor: Colors.DefaultBackground }]}>
      <ScrollView style={styles.news} contentContainerStyle={styles.words}>
        {!isShortScreen && picture}
        {!!Name && (
          <Text size="HeaderBigSize" weight="700" align="center">
            {Name}
          </Text>
        )}
        {!!text && <Text align="center">{text}</Text>}
        {isShortScreen && picture}
      </ScrollView>
      <Touchable eventName="go_to_announcements" onPress={openAnnouncements} style={styles.button}>
        <LinearGradient colors={['#CCE6FF', '#0084FF']} style={StyleSheet.absoluteFill} />
        <Text text="go_to_announcements" weight="700" color="#0B2239" />
        <Icon outline="arrow-right" size={20} color="#0B2239" />
      </Touchable>
      <Touchable hitSlop={10} onPress={closeDialog}>
        <Text text="dialog_close_lowercase" color="SecondaryTextColor" />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  // Shrinks, so that long announcements scroll and the buttons stay visible.
  card: { flexShrink: 1, alignSelf: 'center', alignItems: 'center', gap: 12, borderRadius: 12, padding: 16 },
  news: { flexGrow: 0, alignSelf: 'stretch' },
  words: { alignItems: 'center', gap: 12 },
  picture: { width: '100%', aspectRatio: 1 },
  button: {
    minWidth: '80%',
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 24,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
});
