import type { ServerResponse } from 'node:http';
import { escaped } from './identity/signInPages';
import { both, inLanguage, languageOf } from './world/texts';
import { worldOf } from './worlds';

const notice = both('Kişisel Verilerin Korunması Aydınlatma Metni', 'Personal Data Notice');
const titles = new Map([
  ['1', notice],
  ['2', both('Açık Rıza Metni', 'Consent')],
  ['3', both('Tedarikçi Aydınlatma Metni', 'Supplier Notice')],
  ['4', both('Gizlilik Politikası', 'Privacy Policy')],
  ['kvkk', notice],
]);

/** Where people land who are signed in to the shop outside. */
const shop = [
  both('Mağaza', 'Shop'),
  both('<p>Hoş geldin, oturumun açık.</p>', '<p>Welcome, you are signed in.</p>'),
] as const;

const policyOf = (firm: string) =>
  both(
    `<p>${firm} olarak kişisel verilerinin güvenliğine önem veriyoruz. Bu metin, hangi verileri hangi amaçla işlediğimizi anlatır.</p>
<h2>İşlenen veriler</h2><ul><li>Adın, soyadın ve iletişim bilgilerin</li><li>Görevlerdeki ilerlemen ve kazandığın puanlar</li><li>Uygulamayı kullandığın cihazın bilgileri</li></ul>
<h2>Amaç</h2><p>Verilerin yalnızca uygulamanın sunulması, ödüllerin ulaştırılması ve güvenlik için kullanılır.</p>
<h2>Hakların</h2><p>Verilerine erişebilir, düzeltilmesini veya silinmesini isteyebilirsin.</p>`,
    `<p>${firm} takes care of your personal data. This text says which data we use, and what for.</p>
<h2>Data</h2><ul><li>Your name and how to reach you</li><li>Your progress in missions and the points that you earn</li><li>The device that you use the application on</li></ul>
<h2>Purpose</h2><p>Your data only serves to run the application, to deliver rewards and to keep both safe.</p>
<h2>Your rights</h2><p>You can see your data, and have it corrected or deleted.</p>`,
  );

/** Pages of the firm's web portal that the application shows or opens. False: there is no such page. */
export function sendPortalPage(key: string, path: string, response: ServerResponse): boolean {
  const policy = /^(?:\/mx)?\/[a-z0-9]+\/[a-z0-9]+-(?:policy|password)-(\w+)\.html$/.exec(path)?.[1];
  const isShop = /^(?:\/mx)?\/shop\/login$/.test(path);
  if (!policy && !isShop && path !== '/mobile/store') return false;

  const { name, lang } = worldOf(key).tenant;
  const firm = escaped(name);
  const [title, content] = policy
    ? [titles.get(policy) ?? both('Sözleşme', 'Agreement'), policyOf(firm)]
    : isShop
      ? shop
      : [
          both(`${firm} uygulaması`, `The ${firm} app`),
          both('<p>Uygulamanın yeni sürümü burada sunulur.</p>', '<p>New versions of the application appear here.</p>'),
        ];
  const page = `<!doctype html>
<html lang="${both('tr', 'en')}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{margin:24px;font:16px/1.6 system-ui,sans-serif;color:#192038}h1{font-size:24px;line-height:1.3}h2{font-size:18px}</style>
<body><h1>${title}</h1>\n${content}</body></html>\n`;
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Access-Control-Allow-Origin': '*' });
  response.end(inLanguage(page, languageOf(lang)));
  return true;
}
