/*
 * Checks that unsaved changes are guarded on three ways out: a link to another page, a link that
 * changes only the watched parameter, and the browser's history. Each case walks from /start to
 * /form?part=2, tries to leave twice, first staying and then going, and compares the router's
 * address with the window's.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useRef } from 'react'
import { afterEach, expect, it } from 'vitest'
import { BrowserRouter, Link, useLocation } from 'react-router'
import { ConfirmHost } from '../floating/confirm'
import { ActionBar } from '../sums/ActionBar'
import { AsksToLeave } from './AsksToLeave'
import { SaveBar } from './SaveBar'

afterEach(cleanup)

function Page() {
  const { pathname, search } = useLocation()
  const view = useRef<HTMLDivElement>(null)
  return (
    <>
      <output aria-label="here">{pathname + search}</output>
      <Link to="/form">Form</Link>
      <Link to="/form?part=2">Part</Link>
      <Link to="/form?part=2&view=report">View</Link>
      <Link to="/list">List</Link>
      {pathname === '/form' && (
        <div ref={view}>
          <AsksToLeave part={{ parameter: 'view', place: view }} />
          <SaveBar changes={1} onDiscard={() => {}} />
          <ActionBar>{null}</ActionBar>
        </div>
      )}
      <ConfirmHost />
    </>
  )
}

it.each([
  ['a link', '/list', () => screen.getByRole('link', { name: 'List' }).click()],
  ['another view', '/form?part=2&view=report', () => screen.getByRole('link', { name: 'View' }).click()],
  ['the back button', '/start', () => window.history.go(-2)],
])('%s asks once before it leaves unsaved changes behind', async (_, next, leave) => {
  window.history.replaceState(null, '', '/start')
  const user = userEvent.setup()
  render(<Page />, { wrapper: BrowserRouter })
  const here = () => screen.getByLabelText('here').textContent
  await user.click(screen.getByRole('link', { name: 'Form' }))
  // Asks nothing, although the bar is there: the path is the same and `view` is missing from both
  // addresses.
  await user.click(screen.getByRole('link', { name: 'Part' }))
  // The dialog's buttons come last: -2 stays, -1 goes on. After the refusal the second try must
  // ask anew.
  for (const answer of [-2, -1]) {
    leave()
    await screen.findByRole('alertdialog')
    // `go(-2)` has moved the window to /start before the question comes, and the way back takes a
    // moment.
    await waitFor(() => expect(window.location.pathname + window.location.search).toBe('/form?part=2'))
    expect(here()).toBe('/form?part=2')
    await user.click(screen.getAllByRole('button').at(answer)!)
    await waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull())
  }
  await waitFor(() => expect(here()).toBe(next))
})
