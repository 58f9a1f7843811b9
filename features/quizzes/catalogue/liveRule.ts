import type { Form } from '#/data/records';

/** Returns how a live quiz is won, in a few words. */
export function liveRule({ FormTheory, TheoryType, TheoryValue }: Partial<Form>): string {
  const count = TheoryType === 'CNT' && TheoryValue;
  if (FormTheory === 'WWS') return count ? `${count} tane cevap ver` : 'En çok doğruyu cevapla';
  return FormTheory === 'WLS' && count ? `${count} yanlış hakkın var` : '';
}
