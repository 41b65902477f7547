/*
 * Makes the search fields of the content pages work in the browser. Each field names a list; its
 * entries are read into weighted lines once, ranked by bestFirst on every input, and copied into
 * the data-found element while the list itself is hidden. Longer texts are loaded when the field
 * first gets the focus, after which the entries are read again and the search repeated.
 */
import { bestFirst, type Line, lineOf } from './ranking'

type Texts = ReadonlyMap<string, readonly Line[]>

/** What entries lead to; it comes once somebody searches. */
const texts: Record<string, () => Promise<Texts>> = {
  // The dynamic import keeps these lines out of the page's first load.
  help: async () => (await import('./help/lines')).helpLines,
}

const textOf = (element: Element | null) => element?.textContent ?? ''

/**
 * Collects what can be searched in an entry. Only a details element gives its whole text; any
 * other entry gives the text of its first summary, h2 or a. The texts are looked up by the href as
 * written in the markup, such as /dokumentacja/grafik-pdf, since the href property would give the
 * full address.
 */
function readEntry(element: HTMLElement, told: Texts) {
  const { find = '', title = '', in: group = '' } = element.dataset
  const answer = element.matches('details') ? textOf(element) : ''
  return {
    element,
    group,
    lines: [
      lineOf(textOf(element.querySelector('summary, h2, a')), 8),
      lineOf(title, 9),
      lineOf(`${group} ${find}`, 4),
      lineOf(answer),
    ],
    text: told.get(element.querySelector('a')?.getAttribute('href') ?? '') ?? [],
  }
}

type Entry = ReturnType<typeof readEntry>

/** The entry as it stands among what was found: with its group and the line that answers. */
function showFound({ element, group, text }: Entry, query: string) {
  // A copy is shown, so the original stays in its list and comes back when the query is cleared.
  const shown = element.cloneNode(true) as HTMLElement
  if (!group) return shown
  // bestFirst returns positions, the best first. When no line of the text matches, position 0 is
  // taken, so the first line stands in; an entry without texts gets no such line.
  const [answering = 0] = bestFirst(
    text.map((line) => [line]),
    query,
  )
  for (const [name, said] of [
    ['small', group],
    ['p', text[answering]?.text],
  ] as const) {
    // An entry with a group must contain a link, because the added lines go into it.
    if (!said) continue
    const line = document.createElement(name)
    line.textContent = said
    shown.querySelector('a')!.append(line)
  }
  return shown
}

/** A search field, and the choices beside it, put what they find in the place of the list that they name, the best first. */
for (const field of document.querySelectorAll<HTMLInputElement>('input[data-list]')) {
  const list = document.getElementById(field.dataset.list!)!
  const found = document.querySelector<HTMLElement>('[data-found]')!
  const nothing = document.querySelector<HTMLElement>('[data-none]')!
  const choices = document.querySelectorAll<HTMLButtonElement>('button[data-choice]')
  let choice = ''

  // Reads only inside the list, so the copies among the results never become entries themselves.
  const readEntries = (told: Texts = new Map()) =>
    [...list.querySelectorAll<HTMLElement>('[data-find], [data-in], details')].map((element) =>
      readEntry(element, told),
    )
  let entries = readEntries()

  const search = () => {
    const query = field.value.trim()
    // A choice is compared with data-group, not with the data-in that is printed under a result.
    // The empty choice keeps all entries.
    const chosen = choice ? entries.filter(({ element }) => element.dataset.group === choice) : entries
    const best = query
      ? bestFirst(
          chosen.map(({ lines, text }) => [...lines, ...text]),
          query,
        ).map((place) => chosen[place]!)
      : chosen
    // The list gives way to a query or a choice. With "pizza" and no match, list and found are
    // both hidden and the message appears; a choice without a query shows its entries in the order
    // of the list.
    list.hidden = Boolean(query || choice)
    found.hidden = !list.hidden || best.length === 0
    found.replaceChildren(...(found.hidden ? [] : best.map((entry) => showFound(entry, query))))
    nothing.hidden = best.length > 0
  }

  const load = texts[field.dataset.texts ?? '']
  if (load)
    field.addEventListener(
      'focus',
      () =>
        void load().then(
          (told) => {
            // Searches again at once, since something may have been typed while the texts were
            // loading.
            entries = readEntries(told)
            search()
          },
          // without them the titles are searched
          () => undefined,
        ),
      { once: true },
    )
  field.addEventListener('input', search)
  for (const button of choices)
    button.addEventListener('click', () => {
      choice = button.dataset.choice!
      for (const each of choices) each.setAttribute('aria-pressed', String(each === button))
      search()
    })
}
