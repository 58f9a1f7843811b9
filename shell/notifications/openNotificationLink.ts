import { links } from '#/platform/links';
import { whenHomeIsOpen } from '../links/deepLinks';
import { formIdOf } from '../links/formIdOf';
import { isExternalLink, isDuelLink } from '../links/isExternalLink';
import { managerChoice } from '../manager/managerChoice';
import { currentRoot } from '../routes/currentRoot';

/** Tenants with root E get links to profiles and forms with a query string, which the app's own links don't have. */
function targetOf(url: string): string {
  if (currentRoot !== 'E' || isExternalLink(url)) return url;
  const userUId = /profile/i.test(url) && /userid=([^/?&#]+)/i.exec(url)?.[1];
  if (userUId) return `solvar://profile/${userUId}`;
  return url.replace(/^(solvar|brellium):\/\/forms\/?\??formid=([^/?&#]+).*/i, '$1://forms/$2');
}

/** Opens the link of a notification: a duel, another screen or a web page. */
export function openNotificationLink(url: string): void {
  // Notifications are about the user, not about whom a manager views.
  managerChoice.clear();
  if (isDuelLink(url)) {
    const formId = formIdOf(url);
    if (formId) whenHomeIsOpen(() => void import('../duels/openForm').then(({ openForm }) => openForm(formId)));
    return;
  }
  const target = targetOf(url);
  links.open(target).then(
    (isOpen) => isOpen || console.log("Can't handle url:", target),
    () => console.log('An error occurred'),
  );
}
