import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

// A new language always counts as a change of `layoutDirection`, too.
const followed = 'colorMode|fontScale|fontWeightAdjustment|layoutDirection|locale|navigation|touchscreen';

/**
 * Android restarts the activity when the user changes the font size or the language, or connects a keyboard. That would
 * restart the app, even during a duel. React Native can handle these changes itself.
 */
const withSteadyWindow: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    window['android:configChanges'] += `|${followed}`;
    return project;
  });

export default withSteadyWindow;
