import { type ConfigPlugin, withAppDelegate, withInfoPlist } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const ownWindow = `
#if os(iOS) || os(tvOS)
    window = UIWindow(frame: UIScreen.main.bounds)
    factory.startReactNative(
      withModuleName: "main",
      in: window,
      launchOptions: launchOptions)
#endif
`;

/**
 * From iOS 27 on, an application has to let the system make its scene, or ends at once. Expo brings what answers to
 * that, but its template doesn't use it before version 58, which makes this plugin superfluous.
 */
const withScenes: ConfigPlugin = (config) => {
  const withManifest = withInfoPlist(config, (project) => {
    project.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: {
        UIWindowSceneSessionRoleApplication: [
          { UISceneConfigurationName: 'Default Configuration', UISceneDelegateClassName: 'EXExpoAppSceneDelegate' },
        ],
      },
    };
    return project;
  });
  return withAppDelegate(withManifest, (project) => {
    const { modResults } = project;
    const provider = replaceText(
      modResults.contents,
      'class AppDelegate: ExpoAppDelegate {',
      'class AppDelegate: ExpoAppDelegate, ExpoReactNativeFactoryProvider {',
    );
    // The scene makes the window. A second one would start the script twice.
    modResults.contents = replaceText(provider, ownWindow, '');
    return project;
  });
};

export default withScenes;
