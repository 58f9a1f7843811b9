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
 * An iPhone halts an application as soon as somebody leaves it, and a purchase, a new token for a used one, or news
 * that a server tells only once would lose their answer. So it is asked for the half minute that it gives to whoever
 * asks.
 */
const withLastAnswers: ConfigPlugin = (config) =>
  withAppDelegate(config, (project) => {
    const { modResults } = project;
    modResults.contents = replaceText(modResults.contents, launch, lastAnswers + launch);
    return project;
  });

export default withLastAnswers;
