/*
 * Runs the search script against a small page and checks the order of the results, which of the
 * three areas is visible, and the choice buttons. All steps share one page and one field, so each
 * starts from the state the previous one left.
 */
import { expect, it } from 'vitest'

/**
 * Every entry starts with its own letter, so the first characters joined give the results in
 * order: "ba" means b came before a.
 */
const found = () => [...document.querySelectorAll('[data-found] > *')].map((each) => each.textContent[0]).join('')

it('finds what a list holds, whatever capitals, accents and endings, the best first, in the chosen group', async () => {
  document.body.innerHTML = `
    <input data-list="list">
    <button data-choice="">Wszystkie</button><button data-choice="Finanse">Finanse</button>
    <div id="list">
      <li data-find="Drukarka obok kasy, hasło" data-group="Finanse"><h2>a Faktury i płatności</h2></li>
      <li data-find="Liczenie gotówki" data-group="Sprzęt"><h2>b Kasa</h2></li>
      <details><summary>c Co, jeśli zapomnę hasła?</summary>Łódka bez drukarek</details>
    </div>
    <ul data-found hidden></ul>
    <p data-none hidden>Nic</p>`
  // Loaded only now, because the script looks for its fields and reads the list as soon as it
  // runs.
  await import('./find.script')
  const field = document.querySelector('input')!
  const typed = (text: string) => {
    field.value = text
    field.dispatchEvent(new Event('input'))
    return found()
  }
  const cases = {
    platnosc: 'a',
    KASĘ: 'ba',
    'jak zmienić hasło': 'ca',
    drukarce: 'ac',
    druk: 'ac',
    'kasa hasło ': 'a',
    LODKA: 'c',
    pizza: '',
    ' ': '',
  }
  // The last case is a blank, which counts as no query; that is why the next check expects the
  // list to be back.
  expect(Object.fromEntries(Object.keys(cases).map((text) => [text, typed(text)]))).toEqual(cases)
  const isHidden = () =>
    ['#list', '[data-found]', '[data-none]'].map((name) => document.querySelector<HTMLElement>(name)!.hidden)
  expect(isHidden()).toEqual([false, true, true])
  typed('pizza')
  expect(isHidden()).toEqual([true, true, false])
  const [all, finance] = document.querySelectorAll('button')
  finance!.click()
  // With a group chosen, an emptied field still shows that group's entry among the results instead
  // of the whole list.
  expect([typed('kasa'), typed(''), finance!.getAttribute('aria-pressed')]).toEqual(['a', 'a', 'true'])
  all!.click()
  expect(isHidden()).toEqual([false, true, true])
})
