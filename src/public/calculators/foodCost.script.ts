/*
 * Keeps the food cost form computed while ingredient rows are added and removed. Each input and
 * each button click ends in renew, which reads all rows afresh, so no state is held outside the
 * form.
 */
import { computeFoodCost } from './foodCost'
import { showResults, typedInto } from './results'

const form = document.querySelector<HTMLFormElement>('form#food-cost')!
const list = form.querySelector('ol')!
const row = form.querySelector('template')!

function renew() {
  // Values of one name come in document order, so index n means the same row in all four lists
  // only while every row has all four fields.
  const [names, amounts, sizes, prices] = ['name', 'amount', 'packSize', 'packPrice'].map((each) =>
    typedInto(form, each),
  )
  const ingredients = names!.map((name, index) => ({
    name,
    amount: amounts![index]!,
    packSize: sizes![index]!,
    packPrice: prices![index]!,
  }))
  const { rows, band, ...results } = computeFoodCost(ingredients, typedInto(form, 'price')[0] ?? '')
  showResults(form, results)
  list.querySelectorAll('output').forEach((place, index) => (place.value = rows[index]!))
  form.querySelector<HTMLOutputElement>('output[name=percent]')!.dataset.band = band
}

form.addEventListener('input', renew)
form.addEventListener('submit', (event) => event.preventDefault())
form.addEventListener('click', ({ target }) => {
  const button = (target as Element).closest('button')
  if (!button) return
  if (button.name === 'add') {
    list.append(row.content.cloneNode(true))
    list.lastElementChild!.querySelector('input')!.focus()
  } else {
    const line = button.closest('li')!
    // The neighbour is looked up before the removal, since a detached line has none; focus then
    // moves to its button, or to the add button after the last row.
    const next = line.nextElementSibling ?? line.previousElementSibling
    line.remove()
    const place = next?.querySelector('button') ?? form.querySelector<HTMLButtonElement>('button[name=add]')!
    place.focus()
  }
  renew()
})
renew()
