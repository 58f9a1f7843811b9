/** The stack of full-screen pages: phones have one of their own. */
export { createNativeStackNavigator as createScreenStack } from '@react-navigation/native-stack';
