import { SafeAreaProviderCompat } from '@react-navigation/elements';
import type {
  ParamListBase,
  StackActionHelpers,
  StackNavigationState,
  StackRouterOptions,
} from '@react-navigation/native';
import {
  createNavigatorFactory,
  NavigationProvider,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import type {
  createNativeStackNavigator,
  NativeStackHeaderProps,
  NativeStackNavigationEventMap,
  NativeStackNavigationOptions,
  NativeStackNavigatorProps,
} from '@react-navigation/native-stack';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hiddenStyle } from '#/ui-kit/base/inertWhen';
import { useScreenAnnouncement } from './useScreenAnnouncement';

interface StackScreenProps extends Pick<NativeStackHeaderProps, 'route' | 'back'> {
  descriptor: { options: NativeStackNavigationOptions; navigation: unknown; render(): ReactNode };
  isOpen: boolean;
}

const StackScreen = memo(function StackScreen({ route, back, descriptor, isOpen }: StackScreenProps) {
  const { title, header, headerShown, headerTransparent, contentStyle } = descriptor.options;
  const focus = useScreenAnnouncement(isOpen, title);
  const navigation = descriptor.navigation as NativeStackHeaderProps['navigation'];
  const content = <View style={[styles.content, contentStyle]}>{descriptor.render()}</View>;
  return (
    // "Main" only contains the tabs, which announce themselves.
    <View
      {...(route.name !== 'Main' && focus)}
      aria-hidden={!isOpen}
      style={[StyleSheet.absoluteFill, !isOpen && hiddenStyle]}
    >
      {headerShown === false ? (
        content
      ) : (
        // `Header` reads the size of the screen from this provider.
        <SafeAreaProviderCompat>
          <NavigationProvider route={route} navigation={navigation}>
            <View style={[styles.header, headerTransparent && styles.overlaid]}>
              {header?.({ back, options: descriptor.options, route, navigation })}
            </View>
          </NavigationProvider>
          {content}
        </SafeAreaProviderCompat>
      )}
    </View>
  );
});

const unnamedScreen = { title: undefined, href: undefined };

/**
 * Full-screen routes on top of each other, with only the top one visible. Browsers need no transitions or gestures, and
 * the native stack would add both to every start.
 */
function ScreenStack({ id, initialRouteName, children, screenListeners, screenOptions }: NativeStackNavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, { id, initialRouteName, children, screenListeners, screenOptions });
  return render(
    <View style={styles.stack}>
      {state.routes.map((route, index) => {
        const descriptor = descriptors[route.key];
        const back = index > 0 ? unnamedScreen : undefined;
        return (
          descriptor && <StackScreen key={route.key} {...{ route, back, descriptor }} isOpen={index === state.index} />
        );
      })}
    </View>,
  );
}

export const createScreenStack = createNavigatorFactory(ScreenStack) as unknown as typeof createNativeStackNavigator;

const styles = StyleSheet.create({
  stack: { flex: 1 },
  header: { zIndex: 1 },
  overlaid: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
