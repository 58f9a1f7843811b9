import { myAuthAction } from '#/data/auth';
import type { SliceApi } from '#/data/core';

/** The slice of a screen with a one-time code. */
interface CodeSlice {
  /** Step 1 requests the code. */
  activeIndex: number;
  /** When the last code expires, in local time: "YYYY-MM-DDTHH:mm:ss". */
  otpTime: string;
}

export interface CodeFormProps extends CodeSlice {
  isLoading?: boolean;
  onOtpSubmit: (code: string) => unknown;
  /** Returns to the step that requests the code. */
  onCancel: () => void;
}

/** For `connectSlice`: the values and functions that all forms with a code need. */
export const codeState = ({ activeIndex, otpTime }: CodeSlice): CodeSlice => ({ activeIndex, otpTime });
export const codeActions = ({ set }: SliceApi) => ({
  onCancel() {
    set(myAuthAction.setActiveIndex, 1);
    // The last code is no longer valid, so stop its countdown.
    set(myAuthAction.setOtpTime, '');
  },
});
