/*
 * Builds the HTML pages for signing in, signing out and reporting a problem. Each is a fragment
 * that `page` wraps in the shared layout, with the firm's name as title and heading. The functions
 * return plain strings and leave sending them to the caller.
 */
import { localized } from '../world/texts';

/**
 * Escapes the title but inserts the content as it is, because that is markup. Callers have to
 * escape any outside text in it themselves.
 */
const page = (title: string, content: string) => `<!doctype html>
<html lang="${localized('tr', 'en')}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; background: #eef2f7; color: #1d2939; margin: 0; display: grid; place-items: center; min-height: 100vh }
  main, form.fields { display: grid; gap: 12px }
  main { background: #fff; border-radius: 16px; box-shadow: 0 8px 32px #1d293922; padding: 32px; box-sizing: border-box; width: min(384px, 90vw) }
  h1 { font-size: 20px; margin: 0 }
  input, button { font: inherit; padding: 10px 12px; border-radius: 8px; border: 1px solid #cdd5df }
  button { background: #2456c9; border-color: #2456c9; color: #fff; cursor: pointer }
  button.plain { background: none; color: #2456c9 }
  a { color: #2456c9; text-align: center }
  p { margin: 0 }
  p[role=alert] { color: #b42318 }
</style>
<main>
  <h1>${escaped(title)}</h1>
  ${content}
</main>`;

/** Returns the page that single sign-on opens. */
export function signInPage(firm: string, userName = '', problem = ''): string {
  const name = localized('Kullanıcı adı', 'User name');
  const password = localized('Şifre', 'Password');
  // The form has no `action`, so it posts to the address the page was opened from. The cancel link
  // keeps the path and replaces the query with `cancel`, which the server has to recognise there.
  return page(
    firm,
    `<form method="post" class="fields">
    <input name="username" value="${escaped(userName)}" aria-label="${name}" placeholder="${name}" autocomplete="username" autofocus>
    <input name="password" aria-label="${password}" placeholder="${password}" type="password" autocomplete="current-password">
    ${problem ? `<p role="alert">${escaped(problem)}</p>` : ''}
    <button>${localized('Giriş yap', 'Sign in')}</button>
    <a href="?cancel">${localized('Vazgeç', 'Cancel')}</a>
  </form>`,
  );
}

/** Returns the page on which the user confirms signing out of the identity server. */
export function signOutPage(firm: string, form: string): string {
  // `form` is inserted as markup and has to contain a form with the id `op.logoutForm`. The
  // buttons stand outside it and are tied to it by that id. Both submit it, but only the first
  // sends `logout=yes`, which tells confirming from cancelling.
  return page(
    firm,
    `<p>${localized('Bu hesaptan çıkış yapılsın mı?', 'Sign out of this account?')}</p>
  ${form}
  <button form="op.logoutForm" name="logout" value="yes" autofocus>${localized('Çıkış yap', 'Sign out')}</button>
  <button form="op.logoutForm" class="plain">${localized('Vazgeç', 'Cancel')}</button>`,
  );
}

export function problemPage(firm: string, problem: string): string {
  return page(firm, `<p role="alert">${escaped(problem)}</p>`);
}

export function escaped(text: string): string {
  // One pass over the text, so the "&" of a new entity isn't escaped again: "<b>" becomes
  // "&#60;b&#62;".
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}
