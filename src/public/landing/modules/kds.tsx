/*
 * Provides the landing page content for the kitchen display, exported as one object with no logic
 * beyond two helper calls made at import. The text traces an order's route: it arrives from a
 * waiter, the till, a QR code or a delivery platform, waits in one queue, is ticked off dish by
 * dish and finally shows on the customer screen. Claims about that route recur in the hero,
 * features, comparison and FAQ, so they need to be kept consistent by hand. Icons are handed over
 * as components, which leaves their size and styling to the code that renders the cards.
 */
import { Bell, Layers, ListChecks, Monitor, Sigma, Timer, Undo2, Ban, Scaling } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The display has no price of its own: priceId and the final FAQ answer both use 'pos', the
 * package that includes it, and the petty cash page uses the same id. The colour rule is written
 * out in words, yellow after ten minutes and red after fifteen, so an order waiting twelve minutes
 * is described as yellow and one waiting sixteen as red. Nothing here reads those limits from the
 * display's settings, so a change to them must be repeated in this sentence. The totals card works
 * the same way: its five margheritas from four orders are a written example, not a computed sum.
 */
export default {
  seoTitle: 'System KDS dla kuchni — ekran zamiast bonów | Kelmora',
  seoDescription:
    'Ekran kuchenny KDS: zamówienia z kasy, stolików, QR menu i dostaw w jednej kolejce, z czasem oczekiwania i stanowiskami.',
  canonical: '/system-kds-dla-kuchni',
  seoKeywords: 'KDS, system KDS, ekran kuchenny, bony kuchenne, kuchnia restauracja',
  jsonLd: softwareApplication('Kelmora KDS', 'Ekran kuchenny z kolejką zamówień, czasami i stanowiskami.'),
  priceId: 'pos',
  badge: 'Ekran dla kuchni',
  h1: 'System KDS dla kuchni',
  h1Highlight: 'zamiast bonów',
  heroSubtitle:
    'Kelner wysyła zamówienie, a kucharz już je widzi. Najstarsze stoi pierwsze, z czasem, uwagami i numerem stolika.',
  picture: {
    name: 'kitchen.webp',
    alt: 'Ekran kuchni z zamówieniami i czasem oczekiwania',
  },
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
        'Na ekran trafia to, co wysłał kelner, nabiła kasa i przyjęto z kodu QR. Zamówienia z platform dostaw mają ich nazwę i numer, po którym pyta kurier.',
      ],
    },
    {
      heading: 'Kolor mówi, co się pali',
      paragraphs: ['Po dziesięciu minutach zamówienie robi się żółte, po piętnastu czerwone.'],
    },
  ],
  features: [
    {
      icon: Monitor,
      title: 'Na tablecie albo telewizorze',
      description: 'Otwierasz stronę w przeglądarce i dotykasz raz, żeby włączyć dźwięk.',
    },
    { icon: Timer, title: 'Czas przy każdym zamówieniu', description: 'Liczy się od chwili, gdy trafiło do kuchni.' },
    { icon: Layers, title: 'Stanowiska', description: 'Piec widzi pizze, a bar napoje.' },
    {
      icon: Sigma,
      title: 'Razem do zrobienia',
      description: 'Pięć margherit z czterech zamówień zobaczysz jako pięć.',
    },
    { icon: ListChecks, title: 'Danie po daniu', description: 'Odhaczasz pozycje. Ostatnia zamyka zamówienie.' },
    { icon: Bell, title: 'Dźwięk przy nowym', description: 'Słychać też, gdy goście coś domówią.' },
    {
      icon: Undo2,
      title: 'Pomyłkę cofniesz',
      description: 'Przez kilka sekund zdjęte zamówienie wraca przyciskiem „Cofnij”.',
    },
    { icon: Ban, title: 'Anulowane dostawy', description: 'Na zamówieniu pojawia się „Nie gotuj”.' },
    { icon: Scaling, title: 'Wielkość do ekranu', description: 'Im mniej zamówień, tym większe litery.' },
  ],
  comparison: {
    withoutLabel: 'Z bonami',
    rows: [
      { without: 'Kartki giną i mokną', with: 'Zamówienie stoi na ekranie, aż wszystko będzie gotowe' },
      { without: 'Kelner chodzi pytać', with: 'Stolik na planie sali woła, gdy danie czeka' },
      { without: 'Kto domówił, dostaje drugą kartkę', with: 'Nowa runda dochodzi do tego samego zamówienia' },
      { without: 'Bar czyta cały bon, żeby znaleźć kawę', with: 'Bar widzi tylko swoje' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Goście też wiedzą',
      paragraphs: [
        'Gdy kucharz oznaczy zamówienie jako gotowe, jego numer pojawia się na ekranie dla klientów, pod napisem „Gotowe do odbioru”.',
      ],
    },
  ],
  transformation: {
    heading: 'Cisza na wydawce',
    paragraphs: [
      'Nikt nie krzyczy numerów przez okienko. Pizzer patrzy na ekran, wkłada do pieca trzy pizze naraz i dotyka ich, gdy wyjeżdżają.',
    ],
    kicker: 'Kelner przychodzi po talerz, kiedy talerz stoi.',
  },
  faq: [
    {
      question: 'Czy potrzebuję specjalnego ekranu?',
      answer:
        'Nie. Wystarczy tablet, komputer albo telewizor z przeglądarką. Do odhaczania przyda się dotyk albo mysz.',
    },
    {
      question: 'Czy mogę zostawić drukowane bony?',
      answer: 'Kelmora ich nie drukuje. Kuchnia pracuje z ekranu.',
    },
    {
      question: 'Ile ekranów mogę ustawić?',
      answer: 'Po jednym na stanowisko albo kilka z tym samym widokiem. Odhaczone danie widać na wszystkich.',
    },
    {
      question: 'Co, gdy zniknie internet?',
      answer: 'Ekran mówi, od której godziny nie widać nowych zamówień. Gdy sieć wróci, pojawią się same.',
    },
    {
      question: 'Ile kosztuje ekran kuchni?',
      answer: `Jest w pakiecie POS, za ${priceOf('pos')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/system-pos-dla-restauracji',
      label: 'System POS',
      description: 'Kasa, z której zamówienia trafiają do kuchni.',
    },
    {
      href: '/program-dla-restauracji',
      label: 'Program dla restauracji',
      description: 'Co w tym czasie widzi kelner.',
    },
    {
      href: '/integracja-uber-eats-bolt-wolt',
      label: 'Platformy dostaw',
      description: 'Skąd biorą się zamówienia z kurierem.',
    },
  ],
  ctaTitle: 'Postaw tablet w kuchni i nabij pierwsze danie',
  ctaSubtitle: 'Zobacz, ile trwa droga z kasy na ekran.',
} satisfies LandingPageConfig
