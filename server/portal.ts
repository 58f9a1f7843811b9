import type { ServerResponse } from 'node:http';
import { escaped } from './identity/openid';
import { tenantOf } from './tenants';

const titles: Record<string, string> = {
  '1': 'Kişisel Verilerin Korunması Aydınlatma Metni',
  '2': 'Açık Rıza Metni',
  '3': 'Tedarikçi Aydınlatma Metni',
  '4': 'Gizlilik Politikası',
  kvkk: 'Kişisel Verilerin Korunması Aydınlatma Metni',
};

/** Pages of the firm's web portal that the application shows or opens. False: there is no such page. */
export function sendPortalPage(key: string, path: string, response: ServerResponse): boolean {
  const policy = /^(?:\/mx)?\/[a-z0-9]+\/[a-z0-9]+-(?:policy|password)-(\w+)\.html$/.exec(path)?.[1];
  const firm = escaped(tenantOf(key).name);
  if (policy) {
    const title = titles[policy] ?? 'Sözleşme';
    send(
      response,
      title,
      `<p>${firm} olarak kişisel verilerinin güvenliğine önem veriyoruz. Bu metin, hangi verileri hangi amaçla işlediğimizi anlatır.</p>
<h2>İşlenen veriler</h2><ul><li>Adın, soyadın ve iletişim bilgilerin</li><li>Görevlerdeki ilerlemen ve kazandığın puanlar</li><li>Uygulamayı kullandığın cihazın bilgileri</li></ul>
<h2>Amaç</h2><p>Verilerin yalnızca uygulamanın sunulması, ödüllerin ulaştırılması ve güvenlik için kullanılır.</p>
<h2>Hakların</h2><p>Verilerine erişebilir, düzeltilmesini veya silinmesini isteyebilirsin.</p>`,
    );
    return true;
  }
  if (path === '/mobile/store') {
    send(response, `${firm} uygulaması`, '<p>Uygulamanın yeni sürümü burada sunulur.</p>');
    return true;
  }
  return false;
}

function send(response: ServerResponse, title: string, content: string): void {
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Access-Control-Allow-Origin': '*' });
  response.end(`<!doctype html>\n<html lang="tr"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<body><h1>${title}</h1>\n${content}</body></html>\n`);
}
