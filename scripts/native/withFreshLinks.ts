import { type ConfigPlugin, withMainActivity } from 'expo/config-plugins';
import { replaceText } from './replaceText';

const start = '    super.onCreate(null)\n';

/**
 * Android starts an application that it has ended with the link of back then, whatever somebody opens it with. What the
 * system restores, nobody has pressed.
 */
const withFreshLinks: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { modResults } = project;
    const forget = '    if (savedInstanceState != null) intent.data = null\n';
    modResults.contents = replaceText(modResults.contents, start, `${forget}${start}`);
    return project;
  });

export default withFreshLinks;
