import type { Customer } from '#/data/records';
import { Refusal } from '../../answers';
import { id, withBody, text } from '../../checks';
import { matchesSearch, page } from '../../lists';
import type { Routes } from '../../router';
import { localized } from '../../world/texts';
import { featureState } from '../../world/World';

const trades = [
  'Market',
  localized('Eczane', 'Pharmacy'),
  localized('Kırtasiye', 'Stationery'),
  localized('Fırın', 'Bakery'),
  localized('Kafe', 'Café'),
  localized('Elektronik', 'Electronics'),
  localized('Optik', 'Optician'),
  localized('Çiçekçi', 'Florist'),
];
const places = ['Yıldız', 'Deniz', 'Güneş', 'Lale', 'Çınar'];

const customersOf = featureState((): Customer[] =>
  Array.from({ length: 40 }, (_, i) => ({ Code: `C${i + 1}`, Name: `${places[i % 5]} ${trades[i % 8]}` })),
);

const customer = { Code: id, Name: text, ContactName: text, ContactInfo: text, Summary: text };

export const customers: Routes = {
  'GET /api/Customers'({ world, query }) {
    const typed = query.text('query');
    const found = customersOf(world).filter(
      ({ Name, Code }) => matchesSearch(Name, typed) || matchesSearch(String(Code), typed),
    );
    return page(found, query);
  },
  'POST /api/Customers': withBody(customer, ({ world, body: { Code, ...more } }) => {
    const known = customersOf(world);
    if (!Code) throw new Refusal(400, '1', localized('Müşteri kodu girmelisin.', 'The customer needs a code.'));
    if (known.some((one) => String(one.Code) === Code)) {
      throw new Refusal(400, '1', localized('Bu kod kullanılıyor.', 'This code is in use.'));
    }
    known.unshift({ Code, ...more });
    return {};
  }),
};
