const year = new Date().getFullYear();
const offsets = () => [0, 6].map((month) => new Date(year, month).getTimezoneOffset());

/**
 * Times are sent without an offset, so they are only right where this machine's clock and the browser's show the same
 * hour. In a container or on another machine they don't, and the page then says at once in which zone it is. Finding out
 * its name takes a browser longer than drawing an empty page.
 */
export const zoneScript = () => `<script>
if (String([0, 6].map((month) => new Date(${year}, month).getTimezoneOffset())) !== '${offsets().join()}')
  fetch('/_zone?name=' + encodeURIComponent(Intl.DateTimeFormat().resolvedOptions().timeZone)).catch(() => {});
</script>`;

/** From here on the firm's days and hours are those of this zone. False: there is no such zone. */
export function useZone(name: string | null): boolean {
  // Other texts mean a file or a rule to the system.
  if (!name || !/^[A-Z][\w+-]*(\/[\w+-]+)*$/i.test(name)) return false;
  try {
    new Intl.DateTimeFormat('en', { timeZone: name });
  } catch {
    return false;
  }
  process.env.TZ = name;
  return true;
}
