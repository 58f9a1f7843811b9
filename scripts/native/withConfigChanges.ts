import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

// A new language always counts as a change of `layoutDirection`, too.
const handledChanges = 'colorMode|fontScale|fontWeightAdjustment|layoutDirection|locale|navigation|touchscreen';

/**
 * Android restarts the activity when the user changes the font size or the language, or connects a keyboard. That would
 * restart the app, even during a duel. React Native can handle these changes itself.
 */
const withConfigChanges: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    activity['android:configChanges'] += `|${handledChanges}`;
    return project;
  });

export default withConfigChanges;
