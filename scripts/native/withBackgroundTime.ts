import { type ConfigPlugin, withAppDelegate } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const launch = '  public override func application(\n';

const backgroundTime = `  private var backgroundTime = UIBackgroundTaskIdentifier.invalid

  public override func applicationDidEnterBackground(_ application: UIApplication) {
    super.applicationDidEnterBackground(application)
    backgroundTime = application.beginBackgroundTask(withName: "Pending responses") {
      self.endBackgroundTime()
    }
  }

  public override func applicationWillEnterForeground(_ application: UIApplication) {
    super.applicationWillEnterForeground(application)
    endBackgroundTime()
  }

  private func endBackgroundTime() {
    if backgroundTime == .invalid { return }
    UIApplication.shared.endBackgroundTask(backgroundTime)
    backgroundTime = .invalid
  }

`;

/**
 * Requests half a minute of background time whenever the user leaves the app. iOS would suspend it immediately, and
 * lose responses that the server sends only once, such as a renewed token.
 */
const withBackgroundTime: ConfigPlugin = (config) =>
  withAppDelegate(config, (project) => {
    const { modResults } = project;
    modResults.contents = replaceText(modResults.contents, launch, backgroundTime + launch);
    return project;
  });

export default withBackgroundTime;
