import { StyleSheet } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';

interface RadioRowProps {
  title: string;
  isChecked: boolean;
  onPress: () => void;
}

export const RadioRow = ({ title, isChecked, onPress }: RadioRowProps) => (
  <Touchable role="radio" aria-checked={isChecked} onPress={onPress} style={styles.row}>
    <Text>{title}</Text>
    {isChecked ? (
      <Icon outline="radiobox-marked" size={22} color="PrimaryColor" />
    ) : (
      <Icon outline="radiobox-blank" size={22} color="SecondaryColor" />
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 44 },
});
