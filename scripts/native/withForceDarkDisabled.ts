import { AndroidConfig, type ConfigPlugin, withAndroidStyles } from 'expo/config-plugins';

/** In dark mode, Xiaomi phones invert the colors of apps that don't forbid it. */
const withForceDarkDisabled: ConfigPlugin = (config) =>
  withAndroidStyles(config, (project) => {
    project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:forceDarkAllowed',
      value: 'false',
      // The attribute exists since Android 10.
      targetApi: '29',
    });
    return project;
  });

export default withForceDarkDisabled;
