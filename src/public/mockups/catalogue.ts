/*
 * Holds the one list from which both the index page and the preview pages are made. A small
 * builder turns a short id, the name of a picture and a few words into a full record, and derives
 * both addresses from them. The day of each picture comes from taken.json, looked up by the
 * picture's name.
 */
import taken from './taken.json'
import { writtenDay } from './world/time'

/**
 * The template types hold the two addresses apart: pictures lie under /mockups/, live pages under
 * /mockupy/.
 */
interface Mockup {
  id: string
  title: string
  description: string
  /** the picture that can be downloaded */
  file: `/mockups/${string}.png`
  /** of the window in which `npm run pictures` takes it, twice as sharp */
  viewport: { width: number; height: number }
  /**
   * Already written out for the reader, so it can't be sorted or compared as a date.
   */
  createdAt: string
  previewRoute: `/mockupy/${string}`
}

/**
 * What has to be written by hand for a mockup; the builder works out the rest.
 */
type Entry = Pick<Mockup, 'title' | 'description'> & { height: number }

/**
 * The file must be a key of taken.json, so a picture not recorded there does not compile. For
 * example, 'panel' with 'panel-glowny' gives the page /mockupy/panel and the picture
 * /mockups/panel-glowny.png.
 */
const mockup = (id: string, file: keyof typeof taken, { height, ...said }: Entry): Mockup => ({
  id,
  ...said,
  file: `/mockups/${file}.png`,
  viewport: { width: 1280, height },
  createdAt: writtenDay(taken[file]),
  previewRoute: `/mockupy/${id}`,
})

/**
 * The order here is the order on the index page. Each id must also be a key of the screens in
 * pages.tsx.
 */
export const MOCKUP_CATALOGUE = [
  mockup('panel', 'panel-glowny', {
    title: 'Panel główny',
    description: 'Dzisiejsze opinie, kto jest w pracy, gotówka w kasach, alerty i zadania trzech lokali.',
    height: 1640,
  }),
  mockup('pos', 'pos-sprzedaz', {
    title: 'Sprzedaż POS',
    description: 'Kafelki produktów, zestaw i koszyk stolika tuż przed wysłaniem do kuchni.',
    height: 900,
  }),
  mockup('faktury', 'faktury-raport', {
    title: 'Faktury sprzedażowe',
    description: 'Wynik miesiąca w czterech liczbach i faktury ze stanem płatności oraz wysyłki do KSeF.',
    height: 900,
  }),
  mockup('faktury-zakupowe', 'faktury-zakupowe', {
    title: 'Faktury zakupowe',
    description: 'Wydatki od dziewięciu dostawców: co jest zapłacone, sprawdzone i przyszło z KSeF.',
    height: 900,
  }),
  mockup('grafik', 'grafik-miesieczny', {
    title: 'Grafik miesięczny',
    description: 'Zmiany jednego lokalu na cały lipiec, z brakami obsady i zmianami nocnymi.',
    height: 1290,
  }),
  mockup('gielda-zastepstw', 'gielda-zastepstw', {
    title: 'Giełda zastępstw',
    description: 'Prośby o zastępstwo, które widzi cały zespół, z odpowiedzią jednym dotknięciem.',
    height: 900,
  }),
  mockup('czas-pracy', 'czas-pracy', {
    title: 'Czas pracy i wynagrodzenia',
    description: 'Wejścia i wyjścia z zegara NFC, stawki, premie i kwoty do wypłaty.',
    height: 900,
  }),
  mockup('haccp', 'haccp-pomiary', {
    title: 'HACCP: pomiary temperatury',
    description: 'Odczyty pięciu urządzeń z dwóch dni. Jedna lodówka czeka na działanie.',
    height: 1000,
  }),
  mockup('opinie', 'opinie-google', {
    title: 'Opinie Google',
    description: 'Opinie gości z tym, kto był wtedy na zmianie, i odpowiedziami lokalu.',
    height: 1390,
  }),
  mockup('sprzet', 'sprzet-umowy', {
    title: 'Sprzęt i umowy',
    description: 'Ewidencja urządzeń z usterkami oraz umowy z terminami i przypomnieniami.',
    height: 920,
  }),
]
