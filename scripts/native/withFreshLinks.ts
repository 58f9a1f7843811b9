import { AndroidConfig, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const { addImports, appendContentsInsideDeclarationBlock } = AndroidConfig.CodeMod;

const start = '    super.onCreate(null)\n';

const forgetOld = `
    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent()
    keepLink(intent)
`;

const takeNew = `
  override fun onNewIntent(intent: Intent) {
    keepLink(intent)
    if (reactActivityDelegate.onNewIntent(intent)) return
    ExpoModulesPackage.packageList
      .flatMap { it.createReactActivityLifecycleListeners(this) }
      .forEach { it.onNewIntent(intent) }
  }
`;

const keepLink = `
  /** Expo takes the text of a message such as "[News] ..." for data, and drops all that comes with it. */
  private fun keepLink(message: Intent) {
    val text = message.getStringExtra("body") ?: return
    if (text.trim().startsWith("[")) message.putExtra("body", "\\u200B" + text)
  }
`;

/**
 * Android ends apps in the background, and restores them with the link or notification that had started them before.
 * This drops that old link, also when the user opens the app from the list of recent apps. A link that the user has
 * just pressed arrives right after it. Expo ignores links while it is loading, so this passes them to its modules.
 */
const withFreshLinks: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { modResults } = project;
    const fresh = replaceText(modResults.contents, start, forgetOld + start);
    const whole = appendContentsInsideDeclarationBlock(fresh, 'class MainActivity', takeNew + keepLink);
    modResults.contents = addImports(whole, ['android.content.Intent', 'expo.modules.ExpoModulesPackage'], false);
    return project;
  });

export default withFreshLinks;
