import { t, textOf } from './i18n';
import { errorCodesTexts } from './errorCodes';

type ErrorCode = string | number | null | undefined;

function errorText(prefix: string, code: ErrorCode, fallback: () => string): string {
  const key = `${prefix}${code}`;
  return Object.hasOwn(errorCodesTexts, key) ? textOf(key) : fallback();
}

const generalFailure = () => t('settings_exit_error_has_been_encountered');

/** For forms, quizzes and duels. Returns an empty text for unknown codes: the server's own message is shown then. */
export function QuizErrorMessage(code: ErrorCode): string {
  return errorText('error_code_', code, () => '');
}

/** For messages. */
export function DbsErrorMessage(code: ErrorCode): string {
  return errorText('error_code_dbs_', code, generalFailure);
}

/** For buying rewards. */
export function RxdErrorMessage(code: ErrorCode): string {
  return errorText('error_code_rxd_', code, generalFailure);
}
