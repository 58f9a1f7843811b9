/** Returns the milliseconds since `at`, or Infinity if the clock has been set back since. */
export function ageOf(at: number): number {
  const age = Date.now() - at;
  return age < 0 ? Infinity : age;
}
