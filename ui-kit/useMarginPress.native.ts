/** On a phone nothing lies beside the application. */
export function useMarginPress(_isOpen: boolean, _close: () => void): void {}
