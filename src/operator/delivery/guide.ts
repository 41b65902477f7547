/** For the operator's staff, who work in Polish; the aggregator's console speaks English. */

interface Platform {
  /**
   * Heading of the block and also its React key, so it must be unique among the platforms.
   */
  title: string
  /**
   * One bullet each. The text itself is the React key, so no step may occur twice within a
   * platform; parts between double asterisks are handled by inBold.
   */
  steps: string[]
  /**
   * Set where the bridge's settings should follow the steps. The type allows only true, so other
   * platforms leave it out; at present Uber Eats alone has it.
   */
  withBridge?: true
}

/**
 * These texts are written out here and do not pass through t, so they stay Polish whatever
 * language the user has chosen. The two bridge texts frame the settings list inside the platform
 * that has it.
 */
export const guide: {
  /**
   * Covers the part common to the platforms, finding the app and connecting it, so the steps below
   * begin after that point.
   */
  opening: string
  /**
   * Shown in this order: first those that can be linked without help, then those that need a mail
   * to support, and last the one whose bridge may not be listed yet.
   */
  platforms: Platform[]
  /**
   * Printed as a plain heading without inBold, so asterisks in it would show.
   */
  bridgeTitle: string
  /**
   * Follows the last settings section and, unlike the title, may contain bold marks.
   */
  bridgeEnd: string
  /**
   * Stands outside the list because it applies after every platform: configure the bridge, check
   * the menu, then place a trial order and cancel it.
   */
  closing: string
} = {
  opening:
    'Wszystko robisz w panelu HubRise: otwórz lokalizację klienta, wejdź w **CONNECTIONS → View available apps**, wybierz most platformy i potwierdź przyciskami **Connect** i **Allow**. Dalsze kroki zależą od platformy.',
  platforms: [
    {
      title: 'Uber Eats — samoobsługowo, od ręki',
      steps: [
        'Zaloguj się w moście do menedżera sklepu klienta w Uber Eats i wybierz sklep.',
        'Nie masz loginu klienta? Wyślij właścicielowi z mostu link do połączenia, a on je zatwierdzi.',
        'Po połączeniu ustaw stronę **Configuration** mostu i złóż zamówienie próbne.',
      ],
      withBridge: true,
    },
    {
      title: 'Wolt — samoobsługowo, od ręki',
      steps: [
        'Zaloguj się w moście na konto klienta w Wolt, wybierz lokal i pozwól integracji działać w jego imieniu. Możesz też wysłać właścicielowi link.',
        'Zanim opublikujesz menu w Wolt, wyślij je do HubRise.',
      ],
    },
    {
      title: 'Glovo — wymaga aktywacji przez support (1 mail)',
      steps: [
        'Napisz do supportu HubRise (support@hubrise.com). Podaj adres strony lokalu w Glovo, kontakt do opiekuna w Glovo oraz nazwę i identyfikator lokalizacji HubRise.',
        'Glovo włączy integrację i przyśle **Store ID**. Wpisz go w moście i zapisz.',
      ],
    },
    {
      title: 'Pyszne (Just Eat Takeaway) — wymaga aktywacji przez support (1 mail)',
      steps: [
        'Napisz do supportu HubRise (support@hubrise.com). Podaj adres strony lokalu na Pyszne, czy lokal używa innego oprogramowania, oraz nazwę i identyfikator lokalizacji HubRise.',
        'Otrzymany **Restaurant ID** wpisz w moście Just Eat Takeaway i zapisz.',
        'Kody referencyjne produktów wpisz w panelu Pyszne albo poproś o to jego support. Muszą być takie same jak w menu HubRise.',
      ],
    },
    {
      title: 'Bolt Food — integracja dostępna, dokumentacja jeszcze niepublikowana',
      steps: [
        'Według HubRise (lipiec 2026) most Bolt Food istnieje, ale nie ma opisu w katalogu aplikacji.',
        'Jeśli nie widzisz go wśród aplikacji lokalizacji, poproś support HubRise o włączenie go dla tego klienta.',
      ],
    },
  ],
  bridgeTitle: "Konfiguracja Uber Eats Bridge — pole po polu (kolejność jak na stronie bridge'a):",
  bridgeEnd:
    'Na koniec kliknij **Complete the setup**. Zapisz connection code (UE-XXXXXXX) ze stopki — przydaje się przy ponownym podłączaniu sklepu.',
  closing:
    'Po podłączeniu każdej platformy ustaw stronę konfiguracji mostu, sprawdź, czy menu jest zsynchronizowane, i złóż zamówienie próbne. Potem anuluj je ze zwrotem pieniędzy.',
}

/** By section, as the bridge's page has them. "☑" is switched on, "☐" off, "—" left as it is; all else is chosen or typed. */
export const UBER_EATS_BRIDGE_GUIDE: {
  /**
   * Named as on the bridge's English page, so staff can find the section there; it is a React key
   * too and must not repeat.
   */
  title: string
  /**
   * Printed as "label → value", with the note on a line of its own beneath. Start a value with one
   * of the three signs only when it is a switch or stays untouched, since PlatformGuide reads that
   * sign. Labels are React keys within their section and may recur in another one.
   */
  rows: { label: string; value: string; note?: string }[]
}[] = [
  {
    title: 'Language',
    rows: [{ label: 'Language', value: 'Polski', note: 'W tym języku przychodzą opłaty i dopiski.' }],
  },
  {
    title: 'Orders',
    rows: [
      {
        label: 'Order acceptance',
        value: 'Accepted',
        note: 'Uber Eats uzna zamówienie za przyjęte dopiero wtedy, gdy przyjmie je lokal.',
      },
      { label: 'Send preparation time', value: '☑ On', note: 'Kurier dostaje godzinę, którą podał lokal.' },
      { label: 'Service type codes', value: '—' },
    ],
  },
  {
    title: 'Payments, charges, discounts',
    rows: [
      { label: 'Payment code', value: '—' },
      { label: 'Charge codes', value: '—' },
      { label: 'Discount code', value: '—' },
    ],
  },
  {
    title: 'Catalog and inventory',
    rows: [
      { label: 'Push catalog automatically', value: '☑ On', note: 'Menu zmienia się w Kelmorze, nie w Uber Eats.' },
      { label: 'Push inventory', value: '☑ On', note: 'Wyprzedane dania znikają z Uber Eats same.' },
      { label: 'Keep Uber Eats images', value: '☐ Off' },
    ],
  },
]
