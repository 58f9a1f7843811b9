import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import type { UserReward } from '#/data/records';
import { copyText } from '#/platform/clipboard';
import { links } from '#/platform/links';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { QrCode } from '#/ui-kit/widgets/QrCode';
import { Announce } from '#/ui-kit/widgets/Announce';
import { SwitchMark } from '#/ui-kit/widgets/SwitchMark';
import { Tooltip, useTooltipTimer } from '#/ui-kit/widgets/Tooltip';
import { codeOf } from './itemRules';
import { type Support, type SupportLink, supportLinks } from './supportLinks';

interface Props {
  reward: UserReward;
  support: Support;
  onStatusChanged: (isUsed: boolean) => void;
}

/** A voucher's code for checkouts and online shops, with a switch that marks it as used. */
export function EarnedDetail({ reward, support, onStatusChanged }: Props) {
  const [isUsed, setUsed] = useState(reward.CurrentStatus === 'DST');
  const code = codeOf(reward);
  const password = reward.PurchaseSummaries?.[1]?.Value;
  const toggle = () => {
    setUsed(!isUsed);
    onStatusChanged(!isUsed);
  };
  return (
    <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
      <QrCode value={code ?? '.'} />
      <SupportText {...supportLinks(reward, support)} />
      <SecretField title="Kod" value={code ?? '.'} canCopy={!!code} copiedText="Barkod kopyalandı." />
      {!!password && <SecretField title="Şifre" value={password} canCopy copiedText="Şifre kopyalandı." />}
      <Text weight="700" align="center">
        Kodu Okut
      </Text>
      <Touchable eventName="Kullandım" role="switch" aria-checked={isUsed} onPress={toggle} style={styles.used}>
        <Text>Kullandım</Text>
        <SwitchMark isOn={isUsed} />
      </Touchable>
    </ScrollView>
  );
}

function SupportText({ chat, mail }: ReturnType<typeof supportLinks>) {
  /** Says that no app could open the link, and names the contact. */
  const [failure, setFailure] = useState<string | null>(null);
  if (!chat) {
    return (
      <Text size="SmallSize" align="center">
        Çekinizi kullanmak için kasada QR kodunu okutabilir ya da kodu paylaşabilirsiniz. Eğer online alışverişe açıksa,
        kodunuzu ilgili alana girerek online alışverişlerde de kullanabilirsiniz.
      </Text>
    );
  }
  const open = async ({ url, contact }: SupportLink) => {
    const isOpen = await links.open(url);
    setFailure(isOpen ? null : `Bu bağlantıyı açacak bir uygulama bulunamadı. Destek: ${contact}`);
  };
  const renderLink = (link: SupportLink) => (
    <Text role="link" weight="700" color="PrimaryColor" onPress={() => void open(link)}>
      buraya tıklayarak
    </Text>
  );
  return (
    <>
      <Text size="SmallSize" align="center">
        Ürünlerin kullanımı ile ilgili sorularınız için {renderLink(chat)} Puan Harca Whatsapp Destek Hattına
        ulaşabilirsiniz.
        {!!mail && <> Dilerseniz {renderLink(mail)} mail üzerinden ulaşabilirsiniz.</>}
      </Text>
      {!!failure && (
        <Text selectable size="SmallSize" color="ErrorColor" align="center">
          {failure}
        </Text>
      )}
      <Announce>{failure}</Announce>
    </>
  );
}

interface SecretProps {
  title: string;
  value: string;
  canCopy: boolean;
  copiedText: string;
}

function SecretField({ title, value, canCopy, copiedText }: SecretProps) {
  const { Colors } = useTheme();
  const field = useRef<ViewInstance>(null);
  const tip = useTooltipTimer(2000);
  const copy = async () => {
    if (await copyText(value)) tip.open();
  };
  return (
    <View style={styles.secret}>
      <Text size="SmallSize" weight="600">
        {title}
      </Text>
      <View ref={field} collapsable={false} style={[styles.field, { backgroundColor: Colors.GrayBackground }]}>
        <Text selectable style={styles.value}>
          {value}
        </Text>
        <Touchable aria-label={`${t('button_copy')}: ${title}`} disabled={!canCopy} hitSlop={10} onPress={copy}>
          <Icon outline="content-copy" size={20} color="PrimaryDarkColor" />
        </Touchable>
      </View>
      <Tooltip isOpen={tip.isOpen} onClose={tip.close} anchor={field}>
        {copiedText}
      </Tooltip>
    </View>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, paddingHorizontal: 20, paddingBottom: 8 },
  secret: { gap: 4 },
  field: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 12, borderRadius: 8 },
  value: { flex: 1 },
  used: { flexDirection: 'row', minHeight: 44, alignItems: 'center', justifyContent: 'space-between' },
});
