/*
 * Leads from a question to pages of the application. One table of name, path and description
 * serves two uses: guideText lists all pages for the model's instructions, and pagesFor picks up
 * to three that share words with a question, for when no model answers. Both write their rows with
 * line, so the links look the same either way.
 */
import { wordStems } from '@/core/wordStems'

/** The application's pages as somebody asks for them: the assistant leads there. */
export const guide = [
  ['Panel główny', '/dashboard', 'sprzedaż dnia, wykresy i to, co czeka na załatwienie'],
  ['Lokale', '/dashboard/branches', 'lokale firmy: adresy, godziny otwarcia, dane do paragonów'],
  ['Pracownicy', '/dashboard/employees', 'pracownicy, ich dane, umowy, badania, uprawnienia i wynagrodzenia'],
  ['Zadania', '/dashboard/tasks', 'zadania dla pracowników i lokali, checklisty, kalendarze'],
  ['Grafik', '/dashboard/schedules', 'grafik pracy, dyspozycyjność, zamiany zmian, urlopy'],
  ['Czas pracy', '/dashboard/work-hours', 'ewidencja godzin, wejścia i wyjścia, wypłaty za godziny'],
  ['Raporty dzienne', '/dashboard/daily-reports', 'zamknięcie dnia lokalu: utarg, gotówka, karty'],
  ['Faktury sprzedażowe', '/dashboard/invoices', 'wystawianie faktur klientom, KSeF, faktury cykliczne, płatności'],
  ['Faktury zakupowe', '/dashboard/expenses', 'koszty i faktury od dostawców, terminy płatności'],
  ['Kasy', '/dashboard/cash-registers', 'stan gotówki w kasach i sejfie, wpłaty i wypłaty'],
  ['Kontrahenci', '/dashboard/contractors', 'dostawcy i klienci, ich NIP i dane do faktur'],
  ['HACCP', '/dashboard/haccp', 'temperatury lodówek, sprzątanie, przyjęcia dostaw, straty żywności'],
  ['Sprzęt', '/dashboard/equipment', 'urządzenia, przeglądy, naprawy i serwis'],
  ['Umowy', '/dashboard/contracts', 'umowy najmu, leasingu, mediów i ich terminy'],
  ['Szkolenia', '/dashboard/trainings', 'szkolenia pracowników, testy i wyniki'],
  ['Listy zakupów', '/dashboard/shopping-lists', 'co kupić do lokalu i w jakiej ilości'],
  ['Magazyn', '/dashboard/warehouse', 'stany magazynowe, receptury, inwentaryzacje, zamówienia towaru'],
  ['Pojazdy', '/dashboard/vehicles', 'samochody, ubezpieczenia i przeglądy'],
  ['Raporty', '/dashboard/reports', 'wyniki sprzedaży, trendy, rabaty, dostawy i finanse'],
  ['Sprzedaż POS', '/dashboard/pos', 'kasa, kuchnia, stoliki, rezerwacje, menu i drukarki'],
  ['Franczyza', '/dashboard/franchise', 'franczyzobiorcy i ich rozliczenia'],
  ['Opinie Google', '/dashboard/google-reviews', 'opinie gości i odpowiedzi na nie'],
  ['Program lojalnościowy', '/dashboard/loyalty', 'punkty, pieczątki, nagrody i kupony stałych gości'],
  ['Ustawienia', '/dashboard/settings', 'profil, hasło, język, powiadomienia i dane organizacji'],
] as const

/**
 * A Markdown list item with a link, such as "- [Pojazdy](/dashboard/vehicles): samochody,
 * ubezpieczenia i przeglądy".
 */
const line = ([name, path, about]: (typeof guide)[number]) => `- [${name}](${path}): ${about}`

/**
 * Built once when the module loads, as the table does not change.
 */
export const guideText = guide.map(line).join('\n')

/** The pages that share words with the question, the nearest first. */
export function pagesFor(question: string): string {
  // Question and pages go through the same wordStems, since only equal stems count as shared.
  const asked = new Set(wordStems(question))
  // Name, path and description are searched together. The inner set counts each shared stem once,
  // so a page gains nothing by repeating a word in its name and its description.
  const found = guide
    .map((page) => ({ page, common: new Set(wordStems(page.join(' ')).filter((stem) => asked.has(stem))).size }))
    .filter(({ common }) => common > 0)
    .sort((a, b) => b.common - a.common)
  // The sort is stable, so pages with equal counts keep the order of the table: counts of 1, 3, 1
  // and 2 give the second, the fourth and then the first. Without a match the result is an empty
  // text, which standIn takes as the sign to list all pages.
  return found
    .slice(0, 3)
    .map(({ page }) => line(page))
    .join('\n')
}
