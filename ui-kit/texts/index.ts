export { changeLanguage, i18n, t, textLanguage, textOf } from './i18n';
export { dateText } from './dateText';
export { decimalText } from './decimalText';
export { DbsErrorMessage, QuizErrorMessage, RxdErrorMessage } from './errorMessages';
export type { TextKey } from './texts';
export { useLanguage } from './useLanguage';
export { wordsFor } from './wordsFor';
