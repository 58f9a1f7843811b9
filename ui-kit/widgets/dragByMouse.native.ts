/** Phones scroll by touch. */
export function dragByMouse(): () => void {
  return () => undefined;
}
