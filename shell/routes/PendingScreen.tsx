import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import { Text } from '#/ui-kit/base';

/** Stands in for a screen that is still to come. */
export function PendingScreen() {
  const { name } = useRoute();
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text role="heading">{name}</Text>
    </View>
  );
}
