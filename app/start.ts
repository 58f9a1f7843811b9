// The identity provider's answer stands in the page's address only until navigation writes its own there.
import '../platform/singleSignOn';
// Keeps the launch picture until the first screen stands.
import '../platform/launchImage';
import { registerRootComponent } from 'expo';
import { logPresses } from './logPresses';
import { handlePushes } from './notifications/handlePushes';
import { Root } from './Root';

logPresses();
handlePushes();
registerRootComponent(Root);
