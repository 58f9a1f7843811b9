/** The stack of full-screen routes. */
export { createNativeStackNavigator as createScreenStack } from '@react-navigation/native-stack';
