/*
 * Guards the wording of refusals from two sides. First it puts sample sentences through
 * `inWordsOf`, with the English refusals collected from the rooms. Then it reads the SQL sources
 * as plain text, pulls out the Polish sentences in them and demands that each has an entry in some
 * room's `refused` group or stands in the list of those left in Polish. A new sentence in a
 * procedure therefore fails here until it is added to one of the two.
 */
import { expect, it } from 'vitest'
import { inWordsOf } from './refused'
import { inLanguage, type RoomTexts } from './roomTexts'

const rooms = import.meta.glob<RoomTexts>('/src/**/texts.ts', { eager: true, import: 'default' })
/**
 * Flattens the `refused` groups into one map from Polish sentence to English; rooms without such a
 * group add nothing.
 */
const english = Object.assign(
  {},
  ...Object.values(rooms).map(({ refused }) => (refused ? inLanguage(refused, 'en') : {})),
) as Record<string, string>

// The samples cover a fixed sentence, one with a changing amount, a name with brackets and $& that
// must come through untouched, and an unknown sentence that is returned as it was.
it.each([
  ['Koszyk jest pusty.', 'The bill is empty.'],
  [
    'W kasie może zostać najwyżej 1 200,50 zł. Przenieś nadwyżkę do sejfu.',
    'At most 1 200,50 zł may stay in the register. Move the rest to the safe.',
  ],
  [
    'Sos (ostry) $&: tego nie ma w menu. Usuń tę pozycję i dodaj ją jeszcze raz.',
    'Sos (ostry) $& is not on the menu. Remove the item and add it again.',
  ],
  ['nobody put this into words', 'nobody put this into words'],
])('puts "%s" into other words', (said, words) => {
  expect(inWordsOf(english, said)).toBe(words)
})

const sql = import.meta.glob<string>('/src/*/**/backend/**/*.sql', { eager: true, import: 'default', query: '?raw' })

/** Said in Polish on every screen, whatever its language. */
const asTheyStand = [
  'Podaj prawidłową kwotę',
  'Rezerwacja koliduje z inną rezerwacją na ten stolik',
  'Wszystkie kwoty płatności muszą być większe od 0',
  'Kasa jest zajęta',
  'Transakcja nr % to płatność % zł',
  'Brak uprawnień do edycji lub wpis nie istnieje.',
  'Nieprawidłowy tag NFC dla tego Lokalu',
  'Jesteś za daleko od Lokalu (%m, wymagane: %m)',
  'Brak wpisu do zamknięcia',
  'Brak uprawnień do zwinięcia zmiany nocnej (wymagane usuwanie wpisów grafiku)',
  'Brak uprawnień do edycji wpisu',
  'Nie można dodać ani edytować wpisu czasu pracy starszego niż 24 godziny. ',
  'Skontaktuj się z administratorem.',
  'Nie można dodać wpisu czasu pracy z datą w przyszłości.',
  'Wybrana kasa nie należy do wybranego lokalu. Wybierz kasę ponownie.',
  'Nie znaleziono szablonów do skopiowania',
]

/**
 * Texts mark a changing part as {{count}} and SQL marks it as %, so both become "…": "ostatnich
 * {{count}} haseł" and "ostatnich % haseł" then compare as equal.
 */
const form = (sentence: string) => sentence.replace(/\{\{\w+\}\}|%s?/g, '…')

it('knows every Polish sentence with which a procedure refuses', () => {
  const known = new Set([...Object.keys(english), ...asTheyStand].map(form))
  // SQL comments are cut first, so that quotes in them are not taken for messages. Within a raise
  // statement, a literal counts as a sentence if it has a Polish letter and a space, which passes
  // over bare codes; doubled quotes are turned back into single ones.
  const raised = Object.entries(sql).flatMap(([file, source]) =>
    [...source.replace(/--.*/g, '').matchAll(/raise exception[^;]*/g)].flatMap(([statement]) =>
      [...statement.matchAll(/'((?:[^']|'')+)'/g)]
        .map(([, text]) => text!.replaceAll("''", "'"))
        .filter((text) => /[ąćęłńóśźż]/i.test(text) && text.includes(' '))
        .map((text) => ({ file, text })),
    ),
  )
  // tills are also told by functions that give the reason
  const given = Object.entries(sql)
    .filter(([file]) => file.startsWith('/src/pos/'))
    .flatMap(([file, source]) =>
      [...source.replace(/--.*/g, '').matchAll(/'((?:[^']|'')*)'/g)]
        .map(([, text]) => text!)
        .filter((text) => /^\p{Lu}.* .*\.$/u.test(text))
        .map((text) => ({ file, text })),
    )
  raised.push(...given)
  // If the pattern or the folder stopped matching, the list would be empty and the last check
  // would pass without having looked at these sentences.
  expect(given.length).toBeGreaterThan(40)
  // The file stays beside the text, so a failure shows where the unknown sentence is raised.
  expect(raised.filter(({ text }) => !known.has(form(text)))).toEqual([])
})
