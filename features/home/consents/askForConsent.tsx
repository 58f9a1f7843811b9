import { ScrollView, StyleSheet, View } from 'react-native';
import type { User } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { Dialog, show } from '#/ui-kit/dialog';
import { HtmlPage } from '#/ui-kit/html/HtmlPage';
import { useTheme } from '#/ui-kit/theme';
import type { Consent } from './nextConsent';

const messages =
  'Tuv | Wendax tarafından kimlik ve iletişim bilgilerim işlenerek tarafıma bülten, anket, tanıtım ve bilgilendirme amaçlı SMS ve e-posta yoluyla ticari elektronik ileti gönderilmesine onay veriyorum.';
const newspaper =
  'Tuv bünyesinde yer alan kişiler arasındaki iletişimi kuvvetlendirmek, motivasyonu ve verimliliği yükseltmek, bağlılığı arttırmak, Tuv’deki güncel gelişmeleri ve haberleri paylaşmak, başarılı işleri takdir etmek amaçlarıyla, Tuv ile paylaşacağım ve bu amaç için paylaşmaya izin verdiğim ölçüde ad, soyad, fotoğraf, doğum tarihi, medeni durum (evlilik haberi), evlenme tarihi, doğum, yakınların vefat bilgisi, röportaj bilgileri, başarılar veşirket içi ve şirket dışı etkinliklerdeki faaliyetlere ilişkin bilgilerimin işlenerek Tuv bünyesinde ve platformda yayınlanacak gazetede (Drovel Post) paylaşılmasına açık rıza gösteriyorum.';

/** Answers whether somebody agrees. The question stays until one of its buttons is pressed. */
export function askForConsent(consent: Consent, user: User): Promise<boolean> {
  return new Promise((answer) => {
    // Nobody can agree to a policy that they have not been shown.
    let canAgree = consent !== 'PrivacyPolicy';
    const content = canAgree ? (
      <Statement text={consent === 'IYSConfirm' ? messages : newspaper} user={user} />
    ) : (
      <Policy onShown={() => (canAgree = true)} />
    );
    const positiveButton = {
      text: 'Onaylıyorum',
      get defaultClose() {
        return canAgree;
      },
      onPress: () => canAgree && answer(true),
    };
    const negativeButton = { text: 'İptal', onPress: () => answer(false) };
    const say = () => {
      show({ in: 'BottomSheet', title: 'Bilgi', content, icon: 'info', buttons: { positiveButton, negativeButton } });
      Dialog.current?.hold();
    };
    Dialog.current?.notify(say, false);
  });
}

/** The page of the tenant's portal. */
function Policy({ onShown }: { onShown: () => void }) {
  const { AppTheme, DefaultUrl } = useTheme();
  const { height } = useScreenSize();
  const key = AppTheme.toLowerCase();
  return (
    <View style={{ height: Math.min(500, height * 0.55) }}>
      <HtmlPage
        address={`${DefaultUrl}/${key}/${key}-policy-1.html`}
        color="SoftGray"
        hasCentredTitles
        onShown={onShown}
        contentStyle={styles.content}
      />
    </View>
  );
}

function Statement({ text, user: { Name, Gsm, Email } }: { text: string; user: User }) {
  const { height } = useScreenSize();
  return (
    <ScrollView style={{ maxHeight: Math.min(500, height * 0.55) }} contentContainerStyle={styles.content}>
      <Text>{text}</Text>
      <View>
        <Text size="SmallSize">{`Ad Soyad: ${Name ?? ''}`}</Text>
        <Text size="SmallSize">{`Telefon: ${Gsm ?? ''}`}</Text>
        <Text size="SmallSize">{`E-posta: ${Email ?? ''}`}</Text>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { gap: 12, paddingHorizontal: 18, paddingBottom: 12 } });
