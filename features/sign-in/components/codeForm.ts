import { myAuthAction } from '#/data/auth';
import type { SliceApi } from '#/data/core';

/** The part of a screen's store that a form with a code page follows. */
interface CodeSlice {
  /** 1 is where the code is asked for. */
  activeIndex: number;
  /** When the last code runs out, in local time: "YYYY-MM-DDTHH:mm:ss". */
  otpTime: string;
}

export interface CodeFormProps extends CodeSlice {
  isLoading?: boolean;
  onOtpSubmit: (code: string) => void;
  /** Back to where the code is asked for. */
  onCancel: () => void;
}

/** For `connectSlice`: what every such form reads and dispatches. */
export const codeState = ({ activeIndex, otpTime }: CodeSlice): CodeSlice => ({ activeIndex, otpTime });
export const codeCalls = ({ set }: SliceApi) => ({
  onCancel() {
    set(myAuthAction.setActiveIndex, 1);
    // The code that was sent counts no more.
    set(myAuthAction.setOtpTime, '');
  },
});
