import { localized } from './texts';

const words = (text: string) => text.split(' ');

export const firstNames = {
  K: words(
    'Elif Zehra Merve Esra Büşra Derya Gizem Hande İrem Melis Nazlı Özge Pınar Seda Şule Tuğba Yasemin Aslı Bahar ' +
      'Ceren Defne Ebru Fulya Gül Işıl',
  ),
  E: words(
    'Ahmet Mustafa Emre Burak Cem Deniz Erkan Fatih Gökhan Hakan İlker Kaan Levent Murat Onur Ömer Serkan Tolga ' +
      'Umut Volkan Yiğit Barış Çağlar Doruk Efe',
  ),
};
export const lastNames = words(
  'Yıldız Kaya Demir Çelik Şahin Öztürk Aydın Özdemir Arslan Doğan Kılıç Aslan Çetin Kara Koç Kurt Özkan Şimşek ' +
    'Polat Korkmaz Erdoğan Güneş Acar Bulut Tekin Yalçın Ünal Güler Taş Aksoy',
);
export const titles = [
  localized('Satış Danışmanı', 'Sales Adviser'),
  localized('Kıdemli Satış Danışmanı', 'Senior Sales Adviser'),
  localized('Mağaza Sorumlusu', 'Shop Supervisor'),
  localized('Müşteri Temsilcisi', 'Customer Representative'),
  localized('Kasa Sorumlusu', 'Cashier'),
];
export const teamNames = [
  localized('Kuzey', 'North'),
  localized('Güney', 'South'),
  localized('Doğu', 'East'),
  localized('Batı', 'West'),
  localized('Merkez', 'Centre'),
  'Online',
  'Ankara',
  'İzmir',
  'Bursa',
  'Antalya',
  'Adana',
  'Trabzon',
];
