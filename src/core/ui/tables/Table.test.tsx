/*
 * Drives Table in a rendered document through clicks and rerenders, and reads the outcome from
 * roles, ARIA states and cell texts. The tests share one small list of guests and two columns, so
 * expected orders follow from those five rows. Selection is held by small wrapper components,
 * since Table only reports changes to it; pagesAround is checked directly, without rendering.
 */
import { cleanup, render, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { pagesAround } from './Pagination'
import { Table, type Column } from './Table'

// screen searches the whole document, so a table left from an earlier test would make
// getByRole('table') find two.
afterEach(cleanup)

type Guest = { id: string; name: string; visits: number | null }
const guest = (name: string, visits: number | null): Guest => ({ id: name, name, visits })
/**
 * Out of order in both columns, with one null and an Ł, which plain code unit order would put
 * after Z.
 */
const guests = [guest('Zofia', 3), guest('Łucja', null), guest('Lena', 12), guest('Ada', 2), guest('Marek', 5)]
const columns: Column<Guest>[] = [
  { key: 'name', head: 'Gość', phone: 'title', cell: (row) => row.name, sortBy: (row) => row.name },
  { key: 'visits', head: 'Wizyty', number: true, cell: (row) => row.visits, sortBy: (row) => row.visits },
]

/**
 * The names in the order drawn, without the head row; they are found by the data-phone mark that
 * the title column puts on its cells.
 */
const names = () =>
  within(screen.getByRole('table'))
    .getAllByRole('row')
    .slice(1)
    .map((row) => row.querySelector('[data-phone="title"]')?.textContent)

it('sorts as Polish readers expect, and leaves what has no value at the end', async () => {
  const user = userEvent.setup()
  render(<Table rows={guests} columns={columns} />)
  const press = (name: string) => user.click(screen.getByRole('button', { name }))
  await press('Gość')
  expect(names()).toEqual(['Ada', 'Lena', 'Łucja', 'Marek', 'Zofia'])
  await press('Wizyty')
  expect(names()).toEqual(['Ada', 'Zofia', 'Marek', 'Lena', 'Łucja'])
  // A second press on the same head turns the order round, yet Łucja with null stays last.
  await press('Wizyty')
  expect(names()).toEqual(['Lena', 'Marek', 'Zofia', 'Ada', 'Łucja'])
  expect(screen.getByRole('columnheader', { name: 'Wizyty' }).getAttribute('aria-sort')).toBe('descending')
})

it('goes back to a page that exists when the list becomes shorter', async () => {
  const user = userEvent.setup()
  const { rerender } = render(<Table rows={guests} columns={columns} pageSize={2} />)
  await user.click(screen.getByRole('button', { name: '3' }))
  expect([names(), screen.getByText('5–5 z 5') !== null]).toEqual([['Marek'], true])
  // The table still remembers page 3, but 3 rows at 2 a page make 2 pages, so it shows the second.
  rerender(<Table rows={guests.slice(0, 3)} columns={columns} pageSize={2} />)
  expect(names()).toEqual(['Lena'])
  rerender(<Table rows={guests.slice(0, 2)} columns={columns} pageSize={2} />)
  expect([names(), screen.queryByRole('navigation')]).toEqual([['Zofia', 'Łucja'], null])
})

it('chooses rows one by one and all at once, over all pages', async () => {
  const user = userEvent.setup()
  function Chosen() {
    const [selected, setSelected] = useState<string[]>([])
    return (
      <>
        <Table rows={guests} columns={columns} pageSize={2} selected={selected} onSelectedChange={setSelected} />
        <output>{selected.join(' ')}</output>
      </>
    )
  }
  render(<Chosen />)
  // The box in the head comes first in the document, then that of the first row.
  const [all, first] = screen.getAllByRole('checkbox')
  await user.click(first!)
  expect([screen.getByRole('status').textContent, all!.getAttribute('aria-checked')]).toEqual(['Zofia', 'mixed'])
  await user.click(all!)
  // The output has the role status. All five keys are there though a page shows two, in the order
  // of the rows.
  expect(screen.getByRole('status').textContent).toBe('Zofia Łucja Lena Ada Marek')
  await user.click(all!)
  expect(screen.getByRole('status').textContent).toBe('')
})

it('keeps what was chosen on another page of a list when all of this one is chosen and let go', async () => {
  const user = userEvent.setup()
  function Chosen() {
    const [selected, setSelected] = useState<string[]>(['Ada'])
    return (
      <>
        <Table rows={guests.slice(0, 2)} columns={columns} selected={selected} onSelectedChange={setSelected} />
        <output>{selected.join(' ')}</output>
      </>
    )
  }
  render(<Chosen />)
  const [all] = screen.getAllByRole('checkbox')
  // Not 'mixed': Ada is chosen but not among these rows, and the head box counts only keys that
  // are.
  expect(all!.getAttribute('aria-checked')).toBe('false')
  await user.click(all!)
  expect(screen.getByRole('status').textContent).toBe('Ada Zofia Łucja')
  await user.click(all!)
  expect(screen.getByRole('status').textContent).toBe('Ada')
})

// A gap of one page is filled with its number: at 4 of 8 only 2 is missing on the left, while 6
// and 7 become null.
it.each([
  [1, 1, [1]],
  [1, 8, [1, 2, 3, 4, null, 8]],
  [4, 8, [1, 2, 3, 4, 5, null, 8]],
  [5, 9, [1, null, 4, 5, 6, null, 9]],
  [9, 9, [1, null, 6, 7, 8, 9]],
])('offers the pages around %i of %i', (page, last, shown) => expect(pagesAround(page, last)).toEqual(shown))

it('puts rows under their headings and folds what is right until it is asked for', async () => {
  render(
    <Table
      rows={guests}
      columns={columns}
      groupBy={({ visits }) => (visits === null ? { key: 'new', title: 'Nowi' } : { key: 'known', title: 'Stali' })}
      fold={{ is: ({ visits }) => (visits ?? 0) > 3, label: (count) => `${count} częstych` }}
    />,
  )
  const rows = () => screen.getAllByRole('row').map((row) => row.querySelector('th, td')?.textContent)
  // Zofia's 3 is not above 3, so only Lena and Marek fold. The space after a heading is the one
  // Table's group row writes before an optional count.
  expect(rows()).toEqual(['Gość', 'Stali ', 'Zofia', 'Ada', '2 częstych', 'Nowi ', 'Łucja'])
  await userEvent.click(screen.getByRole('button', { name: '2 częstych' }))
  expect(rows().slice(5, 7)).toEqual(['Lena', 'Marek'])
})
