import { links } from '../../platform/links';
import { formIdOf } from '../links/formIdOf';
import { openForm } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';

/** Profiles are sent with a query that the entry shell's own links don't have. */
function targetOf(url: string): string {
  const userUId = currentRoot === 'E' && /profile/i.test(url) && /userid=([^/?&#]+)/i.exec(url)?.[1];
  return userUId ? `solvar://profile/${userUId}` : url;
}

/** Goes where a notification leads: to its duel, to a page of the application or to a page outside. */
export function openNotificationLink(url: string): void {
  if (/duels/i.test(url)) {
    const formId = formIdOf(url);
    if (formId) openForm(formId);
    return;
  }
  const target = targetOf(url);
  links.open(target).then(
    (isOpen) => isOpen || console.log("Can't handle url:", target),
    () => console.log('An error occurred'),
  );
}
