import { both } from './texts';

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
  both('Satış Danışmanı', 'Sales Adviser'),
  both('Kıdemli Satış Danışmanı', 'Senior Sales Adviser'),
  both('Mağaza Sorumlusu', 'Shop Supervisor'),
  both('Müşteri Temsilcisi', 'Customer Representative'),
  both('Kasa Sorumlusu', 'Cashier'),
];
export const teamNames = [
  both('Kuzey', 'North'),
  both('Güney', 'South'),
  both('Doğu', 'East'),
  both('Batı', 'West'),
  both('Merkez', 'Centre'),
  'Online',
  'Ankara',
  'İzmir',
  'Bursa',
  'Antalya',
  'Adana',
  'Trabzon',
];
