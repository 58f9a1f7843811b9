const year = new Date().getFullYear();
const offsets = () => [0, 6].map((month) => new Date(year, month).getTimezoneOffset());

/**
 * Times are sent without an offset, so this server must use the browser's time zone. It may have another one in a
 * container or on another machine. Then the page reports its own. It compares the offsets first, because browsers need
 * long to find out the name of their zone.
 */
export const zoneScript = () => `<script>
if (String([0, 6].map((month) => new Date(${year}, month).getTimezoneOffset())) !== '${offsets().join()}')
  fetch('/_zone?name=' + encodeURIComponent(Intl.DateTimeFormat().resolvedOptions().timeZone)).catch(() => {});
</script>`;

/** Sets the time zone of this process. Returns false if the zone doesn't exist. */
export function useZone(name: string | null): boolean {
  // In TZ, other strings can name a file or define a rule.
  if (!name || !/^[A-Z][\w+-]*(\/[\w+-]+)*$/i.test(name)) return false;
  try {
    new Intl.DateTimeFormat('en', { timeZone: name });
  } catch {
    return false;
  }
  process.env.TZ = name;
  return true;
}
