import { filter, firstValueFrom } from 'rxjs';
import { type ComplexAction, type PayloadArgs, requestHandlerOf } from '#/data/core';

/** Sends a request in the same way as a store, and returns the response. Throws if the request fails. */
export async function sendRequest<P, A>(request: ComplexAction<P, A>, ...[payload]: PayloadArgs<P>): Promise<A> {
  const service = requestHandlerOf(request.TriggerType);
  if (!service) throw new Error(`${request.rootType} is not a request.`);
  const trigger = request.triggerWithName('', ...([payload] as PayloadArgs<P>));
  const ends = [request.SuccessType, request.FailureType];
  const answer = await firstValueFrom(service.run(trigger, {}).pipe(filter(({ type }) => ends.includes(type))));
  if (answer.error) throw new Error(`${request.rootType} failed: ${JSON.stringify(answer.refusal ?? answer.payload)}`);
  return answer.payload as A;
}
