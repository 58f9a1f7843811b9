import type { ServerResponse } from 'node:http';
import { escaped } from './identity/signInPages';
import { html, portalPage } from './portalPage';
import { localized } from './world/texts';
import { worldOf } from './worlds';

/** Stands for an external shop to which the app signs users in. */
const shop = [
  localized('Mağaza', 'Shop'),
  localized('<p>Hoş geldin, oturumun açık.</p>', '<p>Welcome, you are signed in.</p>'),
] as const;

/** Sends a page that the app opens in a browser. Returns false if the path belongs to none. */
export function sendPortalPage(key: string, path: string, response: ServerResponse): boolean {
  const isShop = /^(?:\/mx)?\/shop\/login$/.test(path);
  if (!isShop && path !== '/mobile/store') return false;
  const world = worldOf(key);
  const firm = escaped(world.tenant.name);
  const store = [
    localized(`${firm} uygulaması`, `The ${firm} app`),
    localized('<p>Uygulamanın yeni sürümü burada sunulur.</p>', '<p>New versions of the application appear here.</p>'),
  ] as const;
  response.writeHead(200, html).end(portalPage(world, ...(isShop ? shop : store)));
  return true;
}
