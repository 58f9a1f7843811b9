import { AndroidConfig, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const { addImports, appendContentsInsideDeclarationBlock } = AndroidConfig.CodeMod;

const start = '    super.onCreate(null)\n';

const watch = '    if (!BuildConfig.DEBUG) reactHost.addBeforeDestroyListener(exitIfStopped)\n';

const end = `
  override fun onDestroy() {
    reactHost.removeBeforeDestroyListener(exitIfStopped)
    super.onDestroy()
  }

  private val exitIfStopped: () -> Unit = {
    // After a reload there is a new context by then.
    Handler(mainLooper).postDelayed({
      if (!isDestroyed && reactHost.currentReactContext == null) Process.killProcess(Process.myPid())
    }, 10_000)
  }
`;

/**
 * After an error in its own rendering code, React Native for Android removes all screens and never starts again
 * (https://github.com/expo/expo/issues/41543). The app would stay empty, even when the user comes back later. Once the
 * process has ended, the next press starts the app.
 *
 * React Native also stops after a message to an app without an activity. Then the process stays for the next message.
 */
const withExitAfterFatalError: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { modResults } = project;
    const watched = replaceText(modResults.contents, start, start + watch);
    const whole = appendContentsInsideDeclarationBlock(watched, 'class MainActivity', end);
    modResults.contents = addImports(whole, ['android.os.Handler', 'android.os.Process'], false);
    return project;
  });

export default withExitAfterFatalError;
