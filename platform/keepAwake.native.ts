import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

export function keepAwake(holder: string): void {
  activateKeepAwakeAsync(holder).catch(() => undefined);
}

export function allowSleep(holder: string): void {
  deactivateKeepAwake(holder).catch(() => undefined);
}
