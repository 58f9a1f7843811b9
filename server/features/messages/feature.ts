import { badRequest } from '../../answers';
import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { messageKinds, sendMessage } from './messages';
import { routes } from './routes';

export const messages: Feature = {
  routes,
  switches: {
    /** Sends a message of any kind. Without `user`, all users get it. */
    'sendMessage?kind=notification&user=&name=Duyuru&text=&link='(world, query) {
      const wanted = query.text('kind');
      const user = query.text('user');
      return sendMessage(world, {
        kind: messageKinds.find((kind) => kind === wanted) ?? badRequest('kind', messageKinds.join(' or ')),
        uid: user ? personNamed(world.people, user).uid : undefined,
        name: query.text('name'),
        text: query.text('text'),
        link: query.text('link') || undefined,
      });
    },
  },
};
