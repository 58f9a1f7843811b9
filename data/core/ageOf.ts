/** How long ago something was. What a clock that has been set back puts into the future is as old as can be. */
export function ageOf(at: number): number {
  const age = Date.now() - at;
  return age < 0 ? Infinity : age;
}
