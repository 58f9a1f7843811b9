import { wrapCall, type Call } from '../core/calls';

/** Loads the data of the signed-in user if the payload has no `UserUId`. */
export const orCurrentUser = <P extends { UserUId?: string | null } | void, A>(call: Call<P, A>): Call<P, A> =>
  wrapCall(call, (payload: P) =>
    call({ ...(payload as object), UserUId: (payload as { UserUId?: string })?.UserUId || 'Current' } as P),
  );
