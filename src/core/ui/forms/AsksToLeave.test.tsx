import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it } from 'vitest'
import { BrowserRouter, Link, useLocation } from 'react-router'
import { ConfirmHost } from '../floating/confirm'
import { ActionBar } from '../sums/ActionBar'
import { SaveBar } from './SaveBar'

afterEach(cleanup)

function Page() {
  const { pathname, search } = useLocation()
  return (
    <>
      <output aria-label="here">{pathname + search}</output>
      <Link to="/form">Form</Link>
      <Link to="/form?part=2">Part</Link>
      <Link to="/list">List</Link>
      {pathname === '/form' && (
        <>
          <SaveBar changes={1} onDiscard={() => {}} />
          <ActionBar>{null}</ActionBar>
        </>
      )}
      <ConfirmHost />
    </>
  )
}

it.each([
  ['a link', '/list', () => screen.getByRole('link', { name: 'List' }).click()],
  ['the back button', '/start', () => window.history.go(-2)],
])('%s asks once before it leaves unsaved changes behind', async (_, next, leave) => {
  window.history.replaceState(null, '', '/start')
  const user = userEvent.setup()
  render(<Page />, { wrapper: BrowserRouter })
  const here = () => screen.getByLabelText('here').textContent
  await user.click(screen.getByRole('link', { name: 'Form' }))
  await user.click(screen.getByRole('link', { name: 'Part' }))
  for (const answer of [-2, -1]) {
    leave()
    await screen.findByRole('alertdialog')
    await waitFor(() => expect(window.location.pathname + window.location.search).toBe('/form?part=2'))
    expect(here()).toBe('/form?part=2')
    await user.click(screen.getAllByRole('button').at(answer)!)
    await waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull())
  }
  await waitFor(() => expect(here()).toBe(next))
})
