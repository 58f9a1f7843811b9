import { copyFile, mkdir } from 'node:fs/promises';
import path from 'node:path';
import { type ConfigPlugin, withDangerousMod, withMainApplication } from 'expo/config-plugins';
import { replaceText } from './replaceText';

/** Makes React Native and Expo use HttpClient.kt on Android. */
const withHttpClient: ConfigPlugin = (config) => {
  const withFile = withDangerousMod(config, [
    'android',
    async (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/java/app/brellium');
      await mkdir(folder, { recursive: true });
      await copyFile(path.join(__dirname, 'HttpClient.kt'), path.join(folder, 'HttpClient.kt'));
      return project;
    },
  ]);
  return withMainApplication(withFile, (project) => {
    const { modResults } = project;
    const start = '    loadReactNative(this)\n';
    modResults.contents = replaceText(modResults.contents, start, `    app.brellium.replaceHttpClient()\n${start}`);
    return project;
  });
};

export default withHttpClient;
