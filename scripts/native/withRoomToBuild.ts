import { AndroidConfig, type ConfigPlugin, withGradleProperties } from 'expo/config-plugins';

/** Expo gives Gradle 512 MB for its own code, which a build for the store uses up while it looks through the packages. */
const withRoomToBuild: ConfigPlugin = (config) =>
  withGradleProperties(config, (project) => {
    const limits = '-Xmx4g -XX:MaxMetaspaceSize=2g';
    AndroidConfig.BuildProperties.updateAndroidBuildProperty(project.modResults, 'org.gradle.jvmargs', limits);
    return project;
  });

export default withRoomToBuild;
