import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebFrameHandle {
  /** Runs a script in a page of one's own (`html`). */
  run(script: string): void;
}

export interface WebFrameProps {
  /** Told to screen readers. */
  title: string;
  /** An http(s) address. Other sites can refuse to be shown inside a browser's page. */
  address?: string;
  /** Or a page of one's own. It can reach nothing that the application keeps. */
  html?: string;
  /** Gets what a page of one's own says with `window.ReactNativeWebView.postMessage(text)`. */
  onMessage?: (text: string) => void;
  onLoad?: () => void;
  scrollEnabled?: boolean;
  /** Videos and sounds start without a press. */
  playsByItself?: boolean;
  /** On a phone, the next person finds nothing there of this one. */
  isForgetful?: boolean;
  /** Without it the frame fills its place. */
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}

export const isWebAddress = (address: string | undefined): address is string => /^https?:\/\//i.test(address ?? '');
