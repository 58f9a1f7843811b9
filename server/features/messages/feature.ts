import { misfit } from '../../answers';
import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { messageKinds, tell } from './messages';
import { routes } from './routes';

export const messages: Feature = {
  routes,
  switches: {
    /** A new message of any kind; without a user, to all. */
    'tell?kind=notification&user=&name=Duyuru&text=&link='(world, query) {
      const wanted = query.text('kind');
      const user = query.text('user');
      return tell(world, {
        kind: messageKinds.find((kind) => kind === wanted) ?? misfit('kind', messageKinds.join(' or ')),
        uid: user ? personNamed(world.people, user).uid : undefined,
        name: query.text('name'),
        text: query.text('text'),
        link: query.text('link') || undefined,
      });
    },
  },
};
