import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { Text, type TextProps } from '#/ui-kit/base';

// Tall phones have room for larger text.
function sizesFor(height: number): { title: TextProps['size']; text: TextProps['size'] } {
  if (height > 700) return { title: 'HeaderHugeSize', text: 'TextFieldSize' };
  return height > 650 ? { title: 20, text: 12 } : { title: 'HeaderBigSize', text: 13 };
}

export function GameTitle({ children }: { children: string }) {
  const sizes = sizesFor(useScreenSize().height);
  return (
    <View style={styles.words}>
      <Text role="heading" size={sizes.title} weight="700" color="CombinationTitleColor" align="center">
        {children}
      </Text>
      <Text size={sizes.text} align="center">
        Tılsımlı Ürünle Daha Fazla Kazan
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ words: { gap: 6 } });
