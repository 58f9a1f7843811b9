import { AndroidConfig, type ConfigPlugin, withGradleProperties } from 'expo/config-plugins';

const settings = {
  // Expo gives Gradle too little memory for a store build, which looks through all packages.
  'org.gradle.jvmargs': '-Xmx4g -XX:MaxMetaspaceSize=2g',
  // R8 would remove code that it finds unused. Nobody has tried such a build on a device yet.
  'android.enableMinifyInReleaseBuilds': 'false',
};

const withGradleSettings: ConfigPlugin = (config) =>
  withGradleProperties(config, (project) => {
    for (const [name, value] of Object.entries(settings)) {
      AndroidConfig.BuildProperties.updateAndroidBuildProperty(project.modResults, name, value);
    }
    return project;
  });

export default withGradleSettings;
