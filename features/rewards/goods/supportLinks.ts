import { settings } from '#/config/settings';
import type { CodeValue, User, UserReward } from '#/data/records';
import { codeOf } from './itemRules';

export interface Support {
  /** The phone number and the mail address of the support, as the server returns them. */
  channels: readonly CodeValue[] | null;
  user: User | null;
  /** The name by which the support knows the app. */
  appName: string;
}

export interface SupportLink {
  url: string;
  /** The phone number or mail address that the link opens. */
  contact: string;
}

const valueOf = (channels: Support['channels'], code: string) => channels?.find(({ Code }) => Code === code)?.Value;

/** Returns links that ask the support about a voucher. They already contain the message. */
export function supportLinks(
  reward: UserReward,
  { channels, user, appName }: Support,
): Record<'chat' | 'mail', SupportLink | null> {
  const mail = valueOf(channels, 'Mail');
  const phone = valueOf(channels, 'GSM') ?? (mail && settings.supportPhone);
  const name = (reward.Name ?? '').replace('&', ' ');
  const code = codeOf(reward) ?? '.';
  const who = user && `ben ${user.Code} ${user.Name}`;
  const message =
    `${who ? `Merhaba ${who}` : 'Merhaba'}, ${appName} uygulamasındaki *${name}* isimli ürünün *${code}* ` +
    'kodunun kullanımı için destek istiyorum.';
  const letter =
    `${who ? `Merhaba ${who}` : 'Merhaba'} ${appName} uygulamasındaki ${name} isimli ürünün ${code} ` +
    'kodunun kullanımı için destek istiyorum.';
  const query = (values: Record<string, string>) =>
    Object.entries(values)
      .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
      .join('&');
  return {
    chat: phone ? { url: `whatsapp://send?${query({ text: message, phone })}`, contact: phone } : null,
    mail: mail ? { url: `mailto:${mail}?${query({ subject: appName, body: letter })}`, contact: mail } : null,
  };
}
