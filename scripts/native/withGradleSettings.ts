import { AndroidConfig, type ConfigPlugin, withGradleProperties } from 'expo/config-plugins';

const settings = {
  // Expo's default is too little memory for a release build.
  'org.gradle.jvmargs': '-Xmx4g -XX:MaxMetaspaceSize=2g',
  // R8 removes code that seems to be unused. Such a build has not been tried on a device yet.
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
