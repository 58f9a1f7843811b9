import type { Page } from 'playwright-core';
import { settings } from '#/config/settings';

interface SignIn {
  url: string;
  theme: string;
  userName: string;
  password: string;
}

/** Returns the identity server's response to a sign-in. */
export async function fetchToken({ url, theme, userName, password }: SignIn): Promise<string> {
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
  return token;
}

/**
 * Leaves the browser as if the user had signed in earlier and closed the app. Works for every tenant, whatever its
 * sign-in looks like.
 */
export async function storeSession(page: Page, signIn: SignIn): Promise<void> {
  const { url, theme } = signIn;
  const token = await fetchToken(signIn);
  // Any URL of the same origin that doesn't start the app.
  await page.goto(`${url}/favicon.ico`);
  await page.evaluate(writeSession, { theme, token });
}

// Runs in the page, because the key that encrypts stored values can't leave the browser.
async function writeSession({ theme, token }: { theme: string; token: string }) {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const encrypted = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(token));
  await new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open('brellium-keys', 1);
    opening.onerror = () => reject(opening.error ?? new Error('The key database failed'));
    opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
    opening.onsuccess = () => {
      const change = opening.result.transaction('keys', 'readwrite');
      const table = change.objectStore('keys');
      table.put(key, theme);
      table.put(new Uint8Array([...iv, ...new Uint8Array(encrypted)]), `${theme}/secure/KEY_ACCESS_TOKEN`);
      table.put('true', `${theme}/async/KEY_IS_LOGIN`);
      change.oncomplete = () => {
        opening.result.close();
        resolve();
      };
    };
  });
}

/** Returns what the app has stored in the browser, by key. Encrypted values stay encrypted. */
export function readBrowserStorage(page: Page): Promise<Record<string, string>> {
  return page.evaluate(async () => {
    const resultOf = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const database = await resultOf(indexedDB.open('brellium-keys', 1));
    const table = database.transaction('keys').objectStore('keys');
    const [keys, values] = await Promise.all([resultOf(table.getAllKeys()), resultOf(table.getAll())]);
    database.close();
    const textOf = (value: unknown) => (value instanceof Uint8Array ? String.fromCharCode(...value) : String(value));
    const kept = keys.map((key, i): [string, string] => [String(key), textOf(values[i])]);
    return { ...localStorage, ...sessionStorage, ...Object.fromEntries(kept) };
  });
}
