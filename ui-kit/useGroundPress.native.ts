/** On a phone nothing lies beside the application. */
export function useGroundPress(_isOpen: boolean, _close: () => void): void {}
