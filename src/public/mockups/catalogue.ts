import taken from './taken.json'

interface Mockup {
  id: string
  title: string
  description: string
  /** the picture that can be downloaded */
  file: `/mockups/${string}.png`
  /** of the window in which `npm run pictures` takes it, twice as sharp */
  viewport: { width: number; height: number }
  createdAt: string
  previewRoute: `/mockupy/${string}`
}

type Entry = Pick<Mockup, 'title' | 'description'> & { height: number; width?: number }

const mockup = (id: keyof typeof taken, file: string, { height, width = 1280, ...said }: Entry): Mockup => ({
  id,
  ...said,
  file: `/mockups/${file}.png`,
  viewport: { width, height },
  createdAt: taken[id],
  previewRoute: `/mockupy/${id}`,
})

export const MOCKUP_CATALOGUE = [
  mockup('panel', 'panel-glowny', {
    title: 'Panel główny',
    description: 'Dzisiejsze opinie, kto jest w pracy, gotówka w kasach, alerty i zadania trzech lokali.',
    height: 1000,
  }),
  mockup('pos', 'pos-sprzedaz', {
    title: 'Sprzedaż POS',
    description: 'Kafelki produktów, zestaw i koszyk stolika tuż przed wysłaniem do kuchni.',
    height: 800,
  }),
  mockup('faktury', 'faktury-raport', {
    title: 'Faktury sprzedażowe',
    description: 'Wynik miesiąca w czterech liczbach i faktury ze stanem płatności oraz wysyłki do KSeF.',
    height: 800,
  }),
  mockup('faktury-zakupowe', 'faktury-zakupowe', {
    title: 'Faktury zakupowe',
    description: 'Wydatki od dziewięciu dostawców: co jest zapłacone, sprawdzone i przyszło z KSeF.',
    height: 900,
  }),
  mockup('grafik', 'grafik-miesieczny', {
    title: 'Grafik miesięczny',
    description: 'Zmiany jednego lokalu na cały lipiec, z brakami obsady i zmianami nocnymi.',
    height: 1100,
  }),
  mockup('gielda-zastepstw', 'gielda-zastepstw', {
    title: 'Giełda zastępstw',
    description: 'Prośby o zastępstwo, które widzi cały zespół, z odpowiedzią jednym dotknięciem.',
    height: 900,
  }),
  mockup('czas-pracy', 'czas-pracy', {
    title: 'Czas pracy i wynagrodzenia',
    description: 'Wejścia i wyjścia z zegara NFC, stawki, premie i kwoty do wypłaty.',
    height: 800,
  }),
  mockup('haccp', 'haccp-pomiary', {
    title: 'HACCP: pomiary temperatury',
    description: 'Odczyty pięciu urządzeń z dwóch dni. Jedna lodówka czeka na działanie.',
    height: 1000,
  }),
  mockup('opinie', 'opinie-google', {
    title: 'Opinie Google',
    description: 'Opinie gości z tym, kto był wtedy na zmianie, i odpowiedziami lokalu.',
    height: 1000,
  }),
  mockup('sprzet', 'sprzet-umowy', {
    title: 'Sprzęt i umowy',
    description: 'Ewidencja urządzeń z usterkami oraz umowy z terminami i przypomnieniami.',
    height: 900,
  }),
]
