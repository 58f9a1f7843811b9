// The identity provider's answer stands in the page's address only until navigation writes its own there.
import '../platform/singleSignOn';
import { registerRootComponent } from 'expo';
import './navigation/openByName';
import { Root } from './Root';

registerRootComponent(Root);
