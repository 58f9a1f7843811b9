import { handleCall } from '../handleCall';
import { notFound, Reply } from '../answers';
import { Query } from '../Query';
import type { OpenCall } from '../router';
import { localized } from '../world/texts';
import { stripToContract } from './stripToContract';
import { requests } from './tables';
import { unknownIn } from './unknownIn';

/** These tenants omit empty lists, and return 204 if there is no mission. The others return null and 404. */
const omitsEmptyValues = (key: string) => /^(Demo|Velmora|TuvWendax|Hollisbrand)/.test(key);

/** Like servers that convert their responses from XML, these tenants' send `{}` for null. The app accepts it. */
const sendsEmptyRecords = (key: string) => key.startsWith('Dunmar');

/** What requests have contained that the contract doesn't list, by theme key. */
const violations = new Map<string, string[]>();

function reportViolations(key: string, address: string, strangers: string[]): void {
  if (!strangers.length) return;
  const line = `${address}: server/contract/ doesn't list ${strangers.join(', ')}`;
  console.log(`${key}: ${line}`);
  violations.set(key, [...(violations.get(key) ?? []), line]);
}

/** Returns the violations since the last call. */
export function takeContractViolations(key: string): string[] {
  const lines = violations.get(key) ?? [];
  violations.delete(key);
  return lines;
}

/**
 * Handles a request, and removes all that the contract doesn't promise from the response. So tests fail if the app
 * needs more than that. Responses to requests that the contract doesn't list stay complete.
 */
export async function applyContract(method: string, path: string, call: Omit<OpenCall, 'params'>): Promise<unknown> {
  const { world, query, uncheckedBody } = call;
  const request = requests.find(method, path)?.value;
  reportViolations(
    world.key,
    `${method} ${path}`,
    request ? unknownIn(request, query, uncheckedBody) : ['this address'],
  );
  if (!request) return handleCall(method, path, call);

  // If the request has no paging, return all rows.
  const isPaged = request.query.some(({ name }) => /^page/i.test(name));
  const asked = isPaged ? query : new Query([['pageSize', '1000'], ...query]);
  const answer = await handleCall(method, path, { ...call, query: asked });
  if (answer instanceof Reply) return answer;

  const isBare = omitsEmptyValues(world.key);
  const [type = '', rest] = request.answer.split(' or none');
  const canBeNone = rest !== undefined;
  if (canBeNone && answer === null && type === 'Mission') {
    return isBare ? new Reply(204, '') : notFound(localized('Görev', 'The mission'));
  }
  if (canBeNone && Array.isArray(answer) && !answer.length && !isBare) return null;
  const emptyValue = isBare ? undefined : sendsEmptyRecords(world.key) ? {} : null;
  return stripToContract(answer, type, { expand: query.list('expand'), emptyValue });
}
