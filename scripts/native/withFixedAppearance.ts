import { type ConfigPlugin, withMainApplication } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const start = '    loadReactNative(this)\n';

// Without the first line, Android mirrors the app for users of Arabic, although its texts are Turkish or English.
// Without the second one, navigation buttons are white on light gray in dark mode: Expo only chooses light mode after
// the window has been created.
const settings = `    com.facebook.react.modules.i18nmanager.I18nUtil.instance.allowRTL(this, false)
    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)
`;

/** Makes the app look the same on Android phones in dark mode, and in languages that are written from right to left. */
const withFixedAppearance: ConfigPlugin = (config) =>
  withMainApplication(config, (project) => {
    const { modResults } = project;
    modResults.contents = replaceText(modResults.contents, start, settings + start);
    return project;
  });

export default withFixedAppearance;
