/** Larger build numbers are timestamps in seconds. */
const maxBuildNumber = 16_000_000;

export function formatBuildNumber(build: string): string {
  const seconds = Number(build);
  if (!(seconds > maxBuildNumber)) return build;
  const date = new Date(seconds * 1000);
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return `${twoDigits(date.getDate())}${twoDigits(date.getMonth() + 1)}.${date.getFullYear()}`;
}
