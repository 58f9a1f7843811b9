import type { Page } from 'playwright-core';
import { settings } from '#/config/settings';

interface SignIn {
  url: string;
  theme: string;
  userName: string;
  password: string;
}

/**
 * Leaves the browser as a person does who signed in earlier and closed the page. Every tenant's people start so at
 * once, whatever its sign-in looks like.
 */
export async function storeSession(page: Page, { url, theme, userName, password }: SignIn): Promise<void> {
  const answer = await fetch(`${url}/${theme}/idm/connect/token`, {
    method: 'POST',
    body: new URLSearchParams({
      client_id: settings.clientId,
      client_secret: settings.clientSecret,
      grant_type: 'password',
      scope: 'pexa_id pexa_ad pres offline_access',
      username: userName,
      password,
    }),
  });
  const token = await answer.text();
  if (!answer.ok) {
    throw new Error(`${userName} cannot sign in to ${theme}: ${token}`);
  }
  // Any address of the same origin that does not start the application.
  await page.goto(`${url}/favicon.ico`);
  await page.evaluate(keepInBrowser, { theme, token });
}

// Runs in the page, where the key lives that encrypts what is stored.
async function keepInBrowser({ theme, token }: { theme: string; token: string }) {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open('brellium-keys', 1);
    opening.onerror = () => reject(opening.error ?? new Error('The key database failed'));
    opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
    opening.onsuccess = () => {
      const change = opening.result.transaction('keys', 'readwrite');
      change.objectStore('keys').put(key, theme);
      change.oncomplete = () => {
        opening.result.close();
        resolve();
      };
    };
  });
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const hidden = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(token));
  const bytes = [...iv, ...new Uint8Array(hidden)];
  localStorage.setItem(`${theme}/secure/KEY_ACCESS_TOKEN`, btoa(String.fromCharCode(...bytes)));
  localStorage.setItem(`${theme}/async/KEY_IS_LOGIN`, 'true');
}
