import { StyleSheet } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';

interface RadioRowProps {
  title: string;
  isMarked: boolean;
  onPress: () => void;
}

export const RadioRow = ({ title, isMarked, onPress }: RadioRowProps) => (
  <Touchable role="radio" aria-checked={isMarked} onPress={onPress} style={styles.row}>
    <Text>{title}</Text>
    {isMarked ? (
      <Icon outline="radiobox-marked" size={22} color="PrimaryColor" />
    ) : (
      <Icon outline="radiobox-blank" size={22} color="SecondaryColor" />
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 44 },
});
