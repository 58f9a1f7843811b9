import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { myOrganizationAction } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { Icon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';

const consents = {
  IYSConfirm:
    'Tuv | Wendax tarafından kimlik ve iletişim bilgilerim işlenerek tarafıma bülten, anket, tanıtım ve bilgilendirme amaçlı SMS ve e-posta yoluyla ticari elektronik ileti gönderilmesine onay veriyorum.',
  PrivacyPolicyPost:
    "Tuv bünyesinde yer alan kişiler arasındaki iletişimi kuvvetlendirmek, motivasyonu ve verimliliği yükseltmek, bağlılığı arttırmak, Tuv'deki güncel gelişmeleri ve haberleri paylaşmak, başarılı işleri takdir etmek amaçlarıyla, Tuv ile paylaşacağım ve bu amaç için paylaşmaya izin verdiğim ölçüde ad, soyad, fotoğraf, doğum tarihi, medeni durum (evlilik haberi), evlenme tarihi, doğum, yakınların vefat bilgisi, röportaj bilgileri, başarılar ve şirket içi ve şirket dışı etkinliklerdeki faaliyetlere ilişkin bilgilerimin işlenerek Tuv bünyesinde ve platformda yayınlanacak gazetede (Drovel Post) paylaşılmasına açık rıza gösteriyorum.",
};

interface PolicyContentProps {
  fields: UserFieldValue[] | null;
  onSubmit: (code: string, isGiven: boolean) => unknown;
}

/** Consents that the user can give or withdraw. Only those appear that the server has stored a value for. */
function PolicyContent({ fields, onSubmit }: PolicyContentProps) {
  const retry = useErrorRetry();
  // While the fields are refetched, keep the texts and show placeholders for the boxes.
  const [last, setLast] = useState(fields);
  if (fields && fields !== last) setLast(fields);
  if (retry) return <LoadFailure isSmall onRetry={retry} />;

  const isGiven = (code: string) => Number(fields?.find(({ Code }) => Code === code)?.Value) === 1;
  return Object.entries(consents).map(([code, text]) => {
    if (!last?.some(({ Code }) => Code === code)) return null;
    return (
      <Touchable
        key={code}
        role="checkbox"
        aria-checked={fields ? isGiven(code) : undefined}
        isBusy={!fields}
        onPress={() => onSubmit(code, !isGiven(code))}
        style={styles.consent}
      >
        {fields ? (
          <Icon outline={isGiven(code) ? 'check-circle' : 'circle-outline'} size={boxSize} color="PrimaryColor" />
        ) : (
          <Skeleton width={boxSize} height={boxSize} radius={boxSize / 2} />
        )}
        <Text size={12} style={styles.text}>
          {text}
        </Text>
      </Touchable>
    );
  });
}

export const createPolicyContent = connectSlice(PolicyContent, ['fields'], ({ sendRequest }) => ({
  onSubmit: (Code: string, isGiven: boolean) =>
    sendRequest(myOrganizationAction.changeUserFields, [{ Code, Value: isGiven ? '1' : '0' }]),
}));

const boxSize = 26;
const styles = StyleSheet.create({
  consent: { flexDirection: 'row', gap: 10, paddingVertical: 8 },
  text: { flex: 1 },
});
