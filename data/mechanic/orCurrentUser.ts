import { wrapCall, type Call } from '../core/calls';

/** Asks for the signed-in user where the payload names nobody. */
export const orCurrentUser = <P extends { UserUId?: string | null } | void, A>(call: Call<P, A>): Call<P, A> =>
  wrapCall(call, (payload: P) =>
    call({ ...(payload as object), UserUId: (payload as { UserUId?: string })?.UserUId || 'Current' } as P),
  );
