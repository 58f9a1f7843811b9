/*
 * Serves the pages with the tenant's policies. The file name in the path selects the title, while
 * the text is the same for each page apart from the firm's name.
 */
import { notFound, Reply } from '../../answers';
import { escaped } from '../../identity/signInPages';
import { html, portalPage } from '../../portalPage';
import type { OpenCall, Routes } from '../../router';
import { localized } from '../../world/texts';

const notice = localized('Kişisel Verilerin Korunması Aydınlatma Metni', 'Personal Data Notice');
/**
 * The keys are the last part of the file name. '1' and 'kvkk' lead to the same notice.
 */
const titles = new Map([
  ['1', notice],
  ['2', localized('Açık Rıza Metni', 'Consent')],
  ['3', localized('Tedarikçi Aydınlatma Metni', 'Supplier Notice')],
  ['4', localized('Gizlilik Politikası', 'Privacy Policy')],
  ['kvkk', notice],
]);

/**
 * Puts the firm into the markup as it is, so callers have to pass a name that is already escaped.
 */
const policyOf = (firm: string) =>
  localized(
    `<p>${firm} olarak kişisel verilerinin güvenliğine önem veriyoruz. Bu metin, hangi verileri hangi amaçla işlediğimizi anlatır.</p>
<h2>İşlenen veriler</h2><ul><li>Adın, soyadın ve iletişim bilgilerin</li><li>Görevlerdeki ilerlemen ve kazandığın puanlar</li><li>Uygulamayı kullandığın cihazın bilgileri</li></ul>
<h2>Amaç</h2><p>Verilerin yalnızca uygulamanın sunulması, ödüllerin ulaştırılması ve güvenlik için kullanılır.</p>
<h2>Hakların</h2><p>Verilerine erişebilir, düzeltilmesini veya silinmesini isteyebilirsin.</p>`,
    `<p>${firm} takes care of your personal data. This text says which data we use, and what for.</p>
<h2>Data</h2><ul><li>Your name and how to reach you</li><li>Your progress in missions and the points that you earn</li><li>The device that you use the application on</li></ul>
<h2>Purpose</h2><p>Your data only serves to run the application, to deliver rewards and to keep both safe.</p>
<h2>Your rights</h2><p>You can see your data, and have it corrected or deleted.</p>`,
  );

/** The tenant's policies on personal data. The app loads these pages and renders their text itself. */
export const openRoutes: Routes<OpenCall> = {
  'GET /mx/{key}/{page}'({ world, params }) {
    // Takes the part after the last hyphen: 'acme-policy-2.html' gives '2', the consent, and
    // 'acme-password-kvkk.html' gives 'kvkk'. A name with capitals or another hyphen in the first
    // part doesn't match and ends in notFound, like an unknown key.
    const name = /^[a-z0-9]+-(?:policy|password)-(\w+)\.html$/.exec(params.page ?? '')?.[1];
    const title = titles.get(name ?? '') ?? notFound(localized('Sayfa', 'The page'));
    return new Reply(200, portalPage(world, title, policyOf(escaped(world.tenant.name))), html);
  },
};
