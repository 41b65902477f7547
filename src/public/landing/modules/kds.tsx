import { Bell, Layers, ListChecks, Monitor, Timer, Undo2 } from 'lucide-react'
import { softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

export default {
  seoTitle: 'System KDS dla kuchni — ekran zamiast bonów | Kelmora',
  seoDescription:
    'Ekran kuchenny KDS: zamówienia z kasy, stolików, QR menu i dostaw w jednej kolejce, z czasem oczekiwania i stanowiskami.',
  canonical: '/system-kds-dla-kuchni',
  seoKeywords: 'KDS, system KDS, ekran kuchenny, bony kuchenne, kuchnia restauracja',
  jsonLd: softwareApplication('Kelmora KDS', 'Ekran kuchenny z kolejką zamówień, czasami i stanowiskami.'),
  badge: 'Ekran dla kuchni',
  h1: 'System KDS dla kuchni',
  h1Highlight: 'zamiast bonów',
  heroSubtitle:
    'Kelner dotyka dania, a kucharz już je widzi. Najstarsze zamówienie stoi pierwsze, z czasem, uwagami i numerem stolika.',
  picture: { name: 'kitchen.webp', alt: 'Ekran kuchni z zamówieniami i czasem oczekiwania' },
  painPoints: [
    { quote: 'Bon spadł za piec', description: 'Gość czeka, kelner pyta, a kuchnia nie wie, o czym mowa.' },
    {
      quote: 'Co robimy najpierw?',
      description: 'Na listwie wisi dziesięć kartek i nikt nie pamięta, która była pierwsza.',
    },
    { quote: 'Gotowe od pięciu minut', description: 'Danie stygnie na wydawce, bo nikt nie dał znać na salę.' },
    { quote: 'To było bez cebuli', description: 'Uwaga stała na dole kartki, drobnym drukiem.' },
  ],
  introSections: [
    {
      heading: 'Jedna kolejka ze wszystkich stron',
      paragraphs: [
        'Zamówienia z kasy, od kelnera, z kodu QR przy stoliku i z platform dostaw trafiają na ten sam ekran. Każde ma znak, skąd przyszło.',
      ],
    },
  ],
  features: [
    {
      icon: Monitor,
      title: 'Na tablecie albo telewizorze',
      description: 'Wystarczy przeglądarka. Litery widać z dwóch metrów.',
    },
    { icon: Timer, title: 'Czas przy każdym zamówieniu', description: 'Widać, kto czeka najdłużej.' },
    { icon: Layers, title: 'Stanowiska', description: 'Piec widzi pizze, a bar napoje.' },
    {
      icon: ListChecks,
      title: 'Danie po daniu',
      description: 'Kucharz odhacza pozycje, a kelner widzi, co już czeka.',
    },
    { icon: Bell, title: 'Dźwięk przy nowym', description: 'Nowe zamówienie słychać. Dźwięk można wyłączyć.' },
    { icon: Undo2, title: 'Pomyłkę cofniesz', description: 'Danie odhaczone za wcześnie wraca jednym dotknięciem.' },
  ],
  comparison: {
    withoutLabel: 'Z bonami',
    rows: [
      { without: 'Kartki giną i moczą się', with: 'Zamówienie znika dopiero, gdy je wydasz' },
      { without: 'Kelner chodzi pytać', with: 'Stolik na planie sali woła, gdy danie czeka' },
    ],
  },
  benefitsSections: [],
  faq: [
    {
      question: 'Czy potrzebuję specjalnego ekranu?',
      answer: 'Nie. Wystarczy tablet, komputer albo telewizor z przeglądarką.',
    },
  ],
  related: [
    {
      href: '/system-pos-dla-restauracji',
      label: 'System POS',
      description: 'Kasa, z której zamówienia trafiają do kuchni.',
    },
    {
      href: '/qr-menu-dla-restauracji',
      label: 'QR menu',
      description: 'Gość zamawia z telefonu, kuchnia widzi to od razu.',
    },
  ],
  ctaTitle: 'Postaw tablet w kuchni i nabij pierwsze danie',
  ctaSubtitle: 'Konto zakładasz sam, na początek nic nie płacisz.',
} satisfies LandingPageConfig
