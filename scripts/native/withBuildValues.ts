import { readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { type ConfigPlugin, withAppBuildGradle, withDangerousMod } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const buildValues = () =>
  Object.entries({ APP_THEME: '', ...process.env }).filter(([name]) => /^(APP_THEME$|EXPO_PUBLIC_)/.test(name));

const inShell = (text = '') => `'${text.replaceAll("'", `'\\''`)}'`;

/**
 * Saves the tenant and the settings in the native projects. Gradle and Xcode build the JavaScript bundle later, when
 * other environment variables may be set.
 */
const withBuildValues: ConfigPlugin = (config) => {
  const withFile = withDangerousMod(config, [
    'android',
    async (project) => {
      const file = path.join(project.modRequest.platformProjectRoot, 'buildValues.js');
      const values = JSON.stringify(Object.fromEntries(buildValues()), null, 2);
      await writeFile(file, `Object.assign(process.env, ${values});\n`);
      return project;
    },
  ]);
  const withAndroid = withAppBuildGradle(withFile, (project) => {
    const { modResults } = project;
    const node = `nodeExecutableAndArgs = ["node", "--require", new File(rootDir, "buildValues.js").absolutePath]`;
    modResults.contents = replaceText(modResults.contents, '\nreact {\n', `\nreact {\n    ${node}\n`);
    return project;
  });
  return withDangerousMod(withAndroid, [
    'ios',
    async (project) => {
      const file = path.join(project.modRequest.platformProjectRoot, '.xcode.env');
      const values = buildValues().map(([name, value]) => `export ${name}=${inShell(value)}\n`);
      await writeFile(file, `${await readFile(file, 'utf8')}\n${values.join('')}`);
      return project;
    },
  ]);
};

export default withBuildValues;
