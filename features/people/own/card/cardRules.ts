import type { FundrixCard } from '#/data/records';
import { phoneDigits } from '#/ui-kit/widgets/phoneNumber';

export type CardField = 'MsisdnNumber' | 'CardNumber' | 'BarcodeNumber' | 'ExpireNumber';
export type CardValues = Record<CardField, string>;

interface Rule {
  title: string;
  label: string;
  /** Without a mask, the field accepts any characters. */
  mask?: string;
  placeholder?: string;
  length: number;
  missing: string;
  tooShort: string;
  tooLong?: string;
}

/** In the order of the form, and of the errors in its alert. */
export const cardFields: Record<CardField, Rule> = {
  MsisdnNumber: {
    title: 'Fundrix Cep Numarası',
    label: 'phone_number',
    mask: '000 000 0000',
    placeholder: '555 000 0000',
    length: 10,
    missing: 'Telefon numarası zorunlu alandır.',
    tooShort: 'Telefon numarasını eksik yazdınız.',
  },
  CardNumber: {
    title: 'Fundrix Kart Numarası',
    label: 'card_number',
    mask: '0000 0000 0000 0000',
    placeholder: '0000 0000 0000 0000',
    length: 16,
    missing: 'Fundrix kart numarası zorunlu alandır.',
    tooShort: 'Fundrix kart numarasını eksik yazdınız.',
  },
  BarcodeNumber: {
    title: 'Fundrix Barkod Numarası',
    label: 'barcod_number',
    length: 13,
    missing: 'Fundrix barkod numarası zorunlu alandır.',
    tooShort: 'Fundrix barkod numarasını eksik yazdınız.',
    tooLong: 'Fundrix barkod numarasın 13 haneli olmalıdır.',
  },
  ExpireNumber: {
    title: 'Son Kullanma Tarihi',
    label: 'expiration_date',
    mask: '00/00',
    placeholder: 'YY/MM',
    length: 4,
    missing: 'Son kullanma tarihi zorunlu alandır.',
    tooShort: 'Yanlış veya eksik tarih formatı kullandınız.',
  },
};
export const cardFieldNames = Object.keys(cardFields) as CardField[];

/** Returns the text as the server expects it, without the separators that the masks insert. */
export function plainValue(field: CardField, typed: string): string {
  const plain = typed.replace(field === 'BarcodeNumber' ? /\s/g : /\D/g, '');
  // Drop what was pasted along with the barcode.
  return field === 'BarcodeNumber' ? plain.slice(0, cardFields.BarcodeNumber.length) : plain;
}

export function valuesOf(card: FundrixCard | null | undefined): CardValues {
  const stored = (field: CardField) => card?.[field] ?? '';
  return {
    // Cards that weren't saved by this form may contain a leading 0, spaces and slashes.
    MsisdnNumber: phoneDigits(stored('MsisdnNumber')),
    CardNumber: plainValue('CardNumber', stored('CardNumber')),
    // Not shortened: the user has to check a stored barcode that is too long.
    BarcodeNumber: stored('BarcodeNumber'),
    ExpireNumber: plainValue('ExpireNumber', stored('ExpireNumber')),
  };
}

const isMonth = (digits: string) => Number(digits) >= 1 && Number(digits) <= 12;

/** Returns the error of a field, or null if it is valid. */
export function problemOf(field: CardField, value: string): string | null {
  const { length, missing, tooShort, tooLong = null } = cardFields[field];
  if (!value) return missing;
  if (value.length < length || (field === 'ExpireNumber' && !isMonth(value.slice(2)))) return tooShort;
  return value.length > length ? tooLong : null;
}

/** Returns all errors as one message, or null if the card can be saved. */
export function problemsOf(values: CardValues): string | null {
  const problems = cardFieldNames.flatMap((field) => problemOf(field, values[field]) ?? []);
  return problems.length ? `${problems.join(' ')} Lütfen tekrar deneyiniz.` : null;
}
