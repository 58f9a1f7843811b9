/** Returns the asset for the current platform. */
export function getPlatformAssets<T>(assets: { android?: T; ios?: T; web?: T; default: T }): T {
  const system = process.env.EXPO_OS as 'android' | 'ios' | 'web' | undefined;
  return (system && assets[system]) ?? assets.default;
}
