import { StyleSheet } from 'react-native';
import { myOrganizationAction } from '#/data/organization';
import type { User } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';

const consents = {
  IYSConfirm:
    'Tuv | Wendax tarafından kimlik ve iletişim bilgilerim işlenerek tarafıma bülten, anket, tanıtım ve bilgilendirme amaçlı SMS ve e-posta yoluyla ticari elektronik ileti gönderilmesine onay veriyorum.',
  PrivacyPolicyPost:
    "Tuv bünyesinde yer alan kişiler arasındaki iletişimi kuvvetlendirmek, motivasyonu ve verimliliği yükseltmek, bağlılığı arttırmak, Tuv'deki güncel gelişmeleri ve haberleri paylaşmak, başarılı işleri takdir etmek amaçlarıyla, Tuv ile paylaşacağım ve bu amaç için paylaşmaya izin verdiğim ölçüde ad, soyad, fotoğraf, doğum tarihi, medeni durum (evlilik haberi), evlenme tarihi, doğum, yakınların vefat bilgisi, röportaj bilgileri, başarılar ve şirket içi ve şirket dışı etkinliklerdeki faaliyetlere ilişkin bilgilerimin işlenerek Tuv bünyesinde ve platformda yayınlanacak gazetede (Drovel Post) paylaşılmasına açık rıza gösteriyorum.",
};

interface PolicyContentProps {
  user: User | null;
  isLoading?: boolean;
  onSubmit: (code: string, isGiven: boolean) => void;
}

/** Consents that somebody has once been asked for, to give or to take back. */
function PolicyContent({ user, isLoading, onSubmit }: PolicyContentProps) {
  return Object.entries(consents).map(([code, text]) => {
    const field = user?.FieldValues?.find(({ Code }) => Code === code);
    if (!field) return null;
    const isGiven = Number(field.Value) === 1;
    return (
      <Touchable
        key={code}
        role="checkbox"
        aria-checked={isGiven}
        isBusy={isLoading}
        onPress={() => onSubmit(code, !isGiven)}
        style={styles.consent}
      >
        <Icon outline={isGiven ? 'check-circle' : 'circle-outline'} size={26} color="PrimaryColor" />
        <Text size={12} style={styles.text}>
          {text}
        </Text>
      </Touchable>
    );
  });
}

export const createPolicyContent = connectSlice(PolicyContent, ['user'], ({ ask }) => ({
  onSubmit: (Code: string, isGiven: boolean) =>
    ask(myOrganizationAction.changeUserFields, [{ Code, Value: isGiven ? '1' : '0' }]),
}));

const styles = StyleSheet.create({
  consent: { flexDirection: 'row', gap: 10, paddingVertical: 8 },
  text: { flex: 1 },
});
