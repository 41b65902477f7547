import { matches } from '@/core/ui/search'

/** A search field, and the choices beside it, narrow the list that they name. */
for (const field of document.querySelectorAll<HTMLInputElement>('input[data-list]')) {
  const list = document.getElementById(field.dataset.list!)!
  const entries = [...list.querySelectorAll<HTMLElement>('[data-find], details')]
  const texts = entries.map((entry) => entry.dataset.find?.split('\n') ?? [])
  const sections = list.querySelectorAll<HTMLElement>('[data-section]')
  const nothing = document.querySelector<HTMLElement>('[data-none]')
  const choices = document.querySelectorAll<HTMLButtonElement>('button[data-choice]')
  let choice = ''

  const narrow = () => {
    entries.forEach((entry, index) => {
      const lines = texts[index]!.some(Boolean) ? texts[index]! : [entry.textContent]
      const isChosen = !choice || entry.dataset.group === choice
      entry.hidden = !isChosen || !lines.some((line) => matches(line, field.value))
    })
    for (const section of sections) section.hidden = !section.querySelector(':is([data-find], details):not([hidden])')
    if (nothing) nothing.hidden = entries.some((entry) => !entry.hidden)
  }

  field.addEventListener('input', narrow)
  for (const button of choices)
    button.addEventListener('click', () => {
      choice = button.dataset.choice!
      for (const each of choices) each.setAttribute('aria-pressed', String(each === button))
      narrow()
    })
}
