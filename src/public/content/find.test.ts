import { expect, it } from 'vitest'

it('narrows a list by what is typed, with plain letters for Polish ones, and by the chosen group', async () => {
  document.body.innerHTML = `
    <input data-list="list">
    <button data-choice="">Wszystkie</button><button data-choice="Finanse">Finanse</button>
    <ul id="list">
      <li data-find="Faktury Sprzedażowe\nPłatności i rachunki\nIntegracja z KSeF" data-group="Finanse">a</li>
      <li data-find="Integracja z KSeF" data-group="Sprzęt">b</li>
      <li data-find="Czas pracy\nRejestracja" data-group="Zespół">c</li>
      <li data-find="" data-group="Zespół">d, a w nim łódka</li>
    </ul>
    <p data-none hidden>Nic</p>`
  await import('./find.script')
  const field = document.querySelector('input')!
  const shown = () =>
    [...document.querySelectorAll('li, p')]
      .filter((each) => !(each as HTMLElement).hidden)
      .map((each) => each.textContent[0])
  const typed = (text: string) => {
    field.value = text
    field.dispatchEvent(new Event('input'))
    return shown().join('')
  }
  expect(['platnosci', 'ksef ', 'KSeF', 'rejestracja czas', 'LODKA', 'pizza', ' '].map(typed)).toEqual([
    'a',
    'ab',
    'ab',
    'N',
    'd',
    'N',
    'abcd',
  ])
  const [all, finance] = document.querySelectorAll('button')
  finance!.click()
  expect([typed('ksef'), typed('praca'), finance!.getAttribute('aria-pressed')]).toEqual(['a', 'N', 'true'])
  all!.click()
  expect([typed(''), finance!.getAttribute('aria-pressed')]).toEqual(['abcd', 'false'])
})
