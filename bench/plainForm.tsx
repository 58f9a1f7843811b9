import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Text, TextInput, View } from 'react-native';

// Shows how long the libraries alone take for a screen with a form. The app can't be faster.
const Stack = createNativeStackNavigator<{ Form: undefined }>();

const Form = () => (
  <View>
    <TextInput autoFocus placeholder="Name" />
    <TextInput secureTextEntry placeholder="Password" />
    <Text>Plain</Text>
  </View>
);

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Form" component={Form} />
    </Stack.Navigator>
  </NavigationContainer>
));
