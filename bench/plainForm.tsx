import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Text, TextInput, View } from 'react-native';

// What the libraries alone take for a page with a form: none of the application's can be faster.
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
