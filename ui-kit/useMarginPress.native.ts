/** Phones have no margin beside the app. */
export function useMarginPress(_isOpen: boolean, _close: () => void): void {}
