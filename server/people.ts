import { tenantOf } from './tenants';
import { createPeople, knownPeople, nameOf, usualPassword } from './world/people';

export interface SignIn {
  name: string;
  note: string;
  userName: string;
  password: string;
  phone: string;
  email: string;
  nationalId: string;
}

/**
 * Whom to sign in as under a theme key, the ordinary choice first. Everybody else in the firm has the usual password
 * too. "ayse@370" signs Ayşe in to firm 370: that is how one theme shows the tab bars of the others.
 */
export function signInsFor(themeKey: string): { firm: string; people: SignIn[] } {
  const { all } = createPeople();
  const people = knownPeople.map(({ userName, note, password = usualPassword }) => {
    const person = all.find((one) => one.userName === userName);
    if (!person) throw new Error(`${userName} is missing from the firm`);
    const { phone, email, nationalId } = person;
    return { name: nameOf(person), note, userName, password, phone, email, nationalId };
  });
  return { firm: tenantOf(themeKey).name, people };
}
