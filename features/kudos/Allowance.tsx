import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { KudosCondition } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { allowanceText } from './allowanceText';

interface Props {
  conditions: readonly KudosCondition[];
  style?: StyleProp<ViewStyle>;
}

/** Shows how many of today's kudos the user has sent. */
export function Allowance({ conditions, style }: Props) {
  const { Colors } = useTheme();
  return (
    <View
      style={[styles.box, { backgroundColor: Colors.DefaultBackground, borderColor: Colors.GrayBackground }, style]}
    >
      <Text size="SmallSize" weight="700" color="PrimaryDarkColor">
        {allowanceText(conditions)}
      </Text>
      <View style={styles.dot} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    minWidth: 36,
    borderWidth: 1,
    borderRadius: 6,
    paddingHorizontal: 8,
    paddingVertical: 4,
    alignItems: 'center',
  },
  dot: { position: 'absolute', top: -4, right: -4, width: 8, height: 8, borderRadius: 4, backgroundColor: '#DF2027' },
});
