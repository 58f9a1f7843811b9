import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebFrameHandle {
  /** Runs a script in a page given as `html`. */
  run(script: string): void;
}

export interface WebFrameProps {
  /** For screen readers. */
  title: string;
  /** An http(s) address. In browsers, other sites may refuse to be shown in a frame. */
  address?: string;
  /** The page itself, instead of an address. It can't access anything that the app stores. */
  html?: string;
  /** Gets what a page given as `html` sends with `window.ReactNativeWebView.postMessage(text)`. */
  onMessage?: (text: string) => void;
  onLoad?: () => void;
  scrollEnabled?: boolean;
  /** Videos and sounds start without a press. */
  playsByItself?: boolean;
  /** On phones, stores no cookies or other data, so that the next user finds none. */
  isForgetful?: boolean;
  /** Fills its parent by default. */
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}

export const isWebAddress = (address: string | undefined): address is string => /^https?:\/\//i.test(address ?? '');
