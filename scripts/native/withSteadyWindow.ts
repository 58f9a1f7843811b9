import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

// For Android, another language is written in another direction, too, whichever it is.
const followed = 'colorMode|fontScale|fontWeightAdjustment|layoutDirection|locale|navigation|touchscreen';

/**
 * Android makes another window for whoever chooses larger letters or another language, or connects a keyboard: the
 * application would begin anew, also in the middle of a duel. React Native can follow all of it where it stands.
 */
const withSteadyWindow: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    window['android:configChanges'] += `|${followed}`;
    return project;
  });

export default withSteadyWindow;
