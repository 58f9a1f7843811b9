import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Form } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { dateText } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';

interface PictureFormCardProps {
  form: Form;
  onPress?: (form: Form) => void;
}

const shade = '#07305E';

/** A form as a picture, for lists without cards of their own. */
export const PictureFormCard = memo(function PictureFormCard({ form, onPress }: PictureFormCardProps) {
  const { Colors, Text: Sizes } = useTheme();
  const { width } = useScreenSize();
  const { FormId, FormUType, Name, Summary, ImageUrl, BeginTime } = form;
  return (
    <Touchable
      eventName={`forms_${FormUType}_${FormId}`}
      activeOpacity={0.9}
      onPress={() => onPress?.(form)}
      style={[styles.card, { height: width * 0.4 }]}
    >
      <Image source={ImageUrl} mode="mobile" style={StyleSheet.absoluteFill} />
      <LinearGradient
        colors={[`${shade}DA`, `${shade}00`]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.words}>
        <Text size="HeaderSize" weight="700" numberOfLines={1} style={{ color: readableOn(shade, Colors.AccentColor) }}>
          {Name}
        </Text>
        <Text color="#FFFFFF" numberOfLines={3}>
          {Summary}
        </Text>
        <Text size="SmallSize" color="#FFFFFF">
          {dateText(BeginTime, 'DD MMM YYYY')}
        </Text>
      </View>
      <View style={styles.arrow}>
        <Icon outline="chevron-right" size={Sizes.HeaderHugeSize + 6} color="#FFFFFF" />
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 6, overflow: 'hidden' },
  words: { width: '70%', padding: 12, gap: 4 },
  arrow: { position: 'absolute', right: 6, bottom: 6 },
});
