import { ScrollView, StyleSheet, View } from 'react-native';
import type { RequestResult, ScreenHandle } from '#/data/core';
import type { User } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { useAtomValue, type Atom, atom } from '#/platform/atom';
import { Text } from '#/ui-kit/base';
import { Dialog, type DialogButtons, show } from '#/ui-kit/dialog';
import { HtmlPage } from '#/ui-kit/html/HtmlPage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Announce } from '#/ui-kit/widgets/Announce';
import type { Consent } from './nextConsent';

const messagesText =
  'Tuv | Wendax tarafından kimlik ve iletişim bilgilerim işlenerek tarafıma bülten, anket, tanıtım ve bilgilendirme amaçlı SMS ve e-posta yoluyla ticari elektronik ileti gönderilmesine onay veriyorum.';
const newspaperText =
  'Tuv bünyesinde yer alan kişiler arasındaki iletişimi kuvvetlendirmek, motivasyonu ve verimliliği yükseltmek, bağlılığı arttırmak, Tuv’deki güncel gelişmeleri ve haberleri paylaşmak, başarılı işleri takdir etmek amaçlarıyla, Tuv ile paylaşacağım ve bu amaç için paylaşmaya izin verdiğim ölçüde ad, soyad, fotoğraf, doğum tarihi, medeni durum (evlilik haberi), evlenme tarihi, doğum, yakınların vefat bilgisi, röportaj bilgileri, başarılar veşirket içi ve şirket dışı etkinliklerdeki faaliyetlere ilişkin bilgilerimin işlenerek Tuv bünyesinde ve platformda yayınlanacak gazetede (Drovel Post) paylaşılmasına açık rıza gösteriyorum.';

/**
 * Resolves with true if the user agrees. The dialog stays open until a button is pressed and the server has stored the
 * answer. A refusal is only sent if the response to an earlier agreement was lost: the server may have stored it.
 */
export function askForConsent(
  consent: Consent,
  user: User,
  screen: ScreenHandle,
  send: (isGiven: boolean) => Promise<RequestResult>,
): Promise<boolean> {
  return new Promise((resolve) => {
    const hasFailed = atom(false);
    let mayBeStored = false;
    const answer = async (isGiven: boolean) => {
      hasFailed.set(false);
      if (isGiven || mayBeStored) {
        const result = await send(isGiven);
        if (!result.isSuccess) {
          mayBeStored ||= !result.refusal;
          hasFailed.set(true);
          return false;
        }
      }
      resolve(isGiven);
      return true;
    };
    const buttonsFor = (canAgree: boolean): DialogButtons => ({
      positiveButton: { text: 'Onaylıyorum', onPress: () => answer(true), isAwaited: true, isDisabled: !canAgree },
      negativeButton: { text: 'İptal', onPress: () => answer(false), isAwaited: true },
    });
    const isPolicy = consent === 'PrivacyPolicy';
    const content = (
      <>
        {isPolicy ? (
          // Users can only agree once the policy is visible.
          <Policy onShown={() => Dialog.current?.setButtons(buttonsFor(true))} />
        ) : (
          <Statement text={consent === 'IYSConfirm' ? messagesText : newspaperText} user={user} />
        )}
        <Failure isVisible={hasFailed} />
      </>
    );
    const buttons = buttonsFor(!isPolicy);
    screen.queueDialog(() => {
      show({ type: 'BottomSheet', title: 'Bilgi', content, icon: 'info', buttons });
      Dialog.current?.lock();
    });
  });
}

function Failure({ isVisible }: { isVisible: Atom<boolean> }) {
  if (!useAtomValue(isVisible)) return null;
  return (
    <>
      <Text text="dialog_error_occurred" size="SmallSize" color="ErrorColor" align="center" style={styles.failure} />
      <Announce>{t('dialog_error_occurred')}</Announce>
    </>
  );
}

/** The privacy policy from the tenant's portal. */
function Policy({ onShown }: { onShown: () => void }) {
  const { AppTheme, DefaultUrl } = useTheme();
  const { height } = useScreenSize();
  const key = AppTheme.toLowerCase();
  return (
    <View style={[styles.text, { height: Math.min(500, height * 0.55) }]}>
      <HtmlPage
        address={`${DefaultUrl}/${key}/${key}-policy-1.html`}
        color="SoftGray"
        hasCenteredTitles
        onShown={onShown}
        contentStyle={styles.content}
      />
    </View>
  );
}

function Statement({ text, user: { Name, Gsm, Email } }: { text: string; user: User }) {
  const { height } = useScreenSize();
  return (
    <ScrollView
      style={[styles.text, { maxHeight: Math.min(500, height * 0.55) }]}
      contentContainerStyle={styles.content}
    >
      <Text>{text}</Text>
      <View>
        <Text size="SmallSize">{`Ad Soyad: ${Name ?? ''}`}</Text>
        <Text size="SmallSize">{`Telefon: ${Gsm ?? ''}`}</Text>
        <Text size="SmallSize">{`E-posta: ${Email ?? ''}`}</Text>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 18, paddingBottom: 12 },
  // Leaves room for the error message below.
  text: { flexShrink: 1 },
  failure: { paddingHorizontal: 18, paddingVertical: 8 },
});
