/*
 * Checks that typed text survives the way through HTML by parsing the printed page and reading it
 * back.
 */
import { expect, it } from 'vitest'
import { sheetOfCards } from './codePages'

it('prints names as they were typed, never as markup', () => {
  const cards = [{ address: 'https://piec.example/menu/1/table/2', label: `Stół "Ani & Jana"` }]
  const printed = document.createElement('div')
  printed.innerHTML = sheetOfCards(cards, { heading: '<img src=x onerror=alert(1)>', text: "</p>it's" })
  // Three paragraphs and no fourth: the card does not ask for its address to be spelled.
  expect([...printed.querySelectorAll('section p')].map((line) => line.textContent)).toEqual([
    '<img src=x onerror=alert(1)>',
    'Stół "Ani & Jana"',
    "</p>it's",
  ])
})
