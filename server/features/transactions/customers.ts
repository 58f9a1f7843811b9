import type { Customer } from '#/data/records';
import { Refusal } from '../../answers';
import { id, taking, text } from '../../checks';
import { holds, page } from '../../lists';
import type { Routes } from '../../router';
import { both } from '../../world/texts';
import { part } from '../../world/World';

const trades = [
  'Market',
  both('Eczane', 'Pharmacy'),
  both('Kırtasiye', 'Stationery'),
  both('Fırın', 'Bakery'),
  both('Kafe', 'Café'),
  both('Elektronik', 'Electronics'),
  both('Optik', 'Optician'),
  both('Çiçekçi', 'Florist'),
];
const places = ['Yıldız', 'Deniz', 'Güneş', 'Lale', 'Çınar'];

const customersOf = part((): Customer[] =>
  Array.from({ length: 40 }, (_, i) => ({ Code: `C${i + 1}`, Name: `${places[i % 5]} ${trades[i % 8]}` })),
);

const customer = { Code: id, Name: text, ContactName: text, ContactInfo: text, Summary: text };

export const customers: Routes = {
  'GET /api/Customers'({ world, query }) {
    const typed = query.text('query');
    const found = customersOf(world).filter(({ Name, Code }) => holds(Name, typed) || holds(String(Code), typed));
    return page(found, query);
  },
  'POST /api/Customers': taking(customer, ({ world, body: { Code, ...more } }) => {
    const known = customersOf(world);
    if (!Code) throw new Refusal(400, '1', both('Müşteri kodu girmelisin.', 'The customer needs a code.'));
    if (known.some((one) => String(one.Code) === Code)) {
      throw new Refusal(400, '1', both('Bu kod kullanılıyor.', 'This code is in use.'));
    }
    known.unshift({ Code, ...more });
    return {};
  }),
};
