import { AndroidConfig, type ConfigPlugin, withAndroidStyles } from 'expo/config-plugins';

/** Xiaomi's phones turn the colours of all applications round in the dark, unless one says that it wants its own. */
const withOwnColors: ConfigPlugin = (config) =>
  withAndroidStyles(config, (project) => {
    project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:forceDarkAllowed',
      value: 'false',
      // Androids before the tenth don't know it.
      targetApi: '29',
    });
    return project;
  });

export default withOwnColors;
