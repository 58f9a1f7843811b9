/*
 * Copies text through Expo, and turns a rejection into false.
 */
import { setStringAsync } from 'expo-clipboard';

export async function copyText(text: string): Promise<boolean> {
  return setStringAsync(text).catch(() => false);
}
