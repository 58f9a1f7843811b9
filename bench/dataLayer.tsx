import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { myMechanicEpic, myOrganizationEpic } from '#/data';

// An empty application that has every request and every value of the two largest domains at hand.
const requests = { ...myMechanicEpic, ...myOrganizationEpic };

registerRootComponent(() => <Text>{Object.keys(requests).length > 0 && 'Empty'}</Text>);
