import { type ConfigPlugin, withAppDelegate } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const launch = '  public override func application(\n';

const lastAnswers = `  private var lastAnswers = UIBackgroundTaskIdentifier.invalid

  public override func applicationDidEnterBackground(_ application: UIApplication) {
    super.applicationDidEnterBackground(application)
    lastAnswers = application.beginBackgroundTask(withName: "Last answers") {
      self.endLastAnswers()
    }
  }

  public override func applicationWillEnterForeground(_ application: UIApplication) {
    super.applicationWillEnterForeground(application)
    endLastAnswers()
  }

  private func endLastAnswers() {
    if lastAnswers == .invalid { return }
    UIApplication.shared.endBackgroundTask(lastAnswers)
    lastAnswers = .invalid
  }

`;

/**
 * Requests half a minute of background time whenever the user leaves the app. iOS would suspend it immediately, and
 * lose responses that the server sends only once, such as a renewed token.
 */
const withLastAnswers: ConfigPlugin = (config) =>
  withAppDelegate(config, (project) => {
    const { modResults } = project;
    modResults.contents = replaceText(modResults.contents, launch, lastAnswers + launch);
    return project;
  });

export default withLastAnswers;
