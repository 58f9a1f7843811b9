/*
 * Finds the feature route that answers a call and runs it. Open routes come first and need no
 * user. Other calls pass the route lookup, the session check and the catch-up, in this order.
 */
import { personIn } from './access';
import { Refusal } from './answers';
import { allFeatures } from './features';
import { sessionOver } from './identity/sessions';
import { Router, type OpenCall } from './router';

const open = new Router(allFeatures.map(({ openRoutes = {} }) => openRoutes));
const signedIn = new Router(allFeatures.map(({ routes = {} }) => routes));

/** Returns the body of the response or a `Reply`, or throws a `Refusal`. */
export function handleCall(method: string, path: string, call: Omit<OpenCall, 'params'>): unknown {
  const { world, claims } = call;
  const openRoute = open.find(method, path);
  if (openRoute) return openRoute.value({ ...call, params: openRoute.params });

  const found = signedIn.find(method, path);
  if (!found) {
    console.log(`${world.key}: no route for ${method} ${path}. Add one in server/features/.`);
    throw new Refusal(501, '501', `The local back end has no route for ${method} ${path}.`);
  }
  // Valid claims don't suffice, because their `sub` may name nobody in this world.
  const me = claims && world.people.byUId.get(claims.sub);
  if (!me) throw new Refusal(401, '401', sessionOver);
  // Has to precede the route, so that the answer can include what the features change here.
  for (const feature of allFeatures) feature.catchUp?.(world);
  const { value: answer, params } = found;
  return answer({ ...call, params, me, person: personIn(world, me, params) });
}
