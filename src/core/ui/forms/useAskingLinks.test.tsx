/*
 * Follows a router link while the page holds an unsaved change, declines the question once, then
 * accepts it, and checks the path after each answer.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it } from 'vitest'
import { BrowserRouter, Link, useLocation } from 'react-router'
import { ConfirmHost } from '../floating/confirm'
import { SaveBar } from './SaveBar'

afterEach(cleanup)

const Page = () => (
  <>
    <output aria-label="here">{useLocation().pathname}</output>
    <Link to="/list">List</Link>
    <SaveBar changes={1} onDiscard={() => {}} />
    <ConfirmHost />
  </>
)

it('a link asks before it leaves unsaved changes behind', async () => {
  const user = userEvent.setup()
  render(<Page />, { wrapper: BrowserRouter })
  const here = () => screen.getByLabelText('here').textContent
  const start = here()
  const follow = async (answer: number) => {
    await user.click(screen.getByRole('link', { name: 'List' }))
    await screen.findByRole('alertdialog')
    expect(here()).toBe(start)
    // Counted from the end, where the dialog's buttons stand: -2 stays, -1 leaves.
    await user.click(screen.getAllByRole('button').at(answer)!)
  }
  await follow(-2)
  // Without this wait the second round could find the old dialog still closing.
  await waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull())
  expect(here()).toBe(start)
  // A refusal is not remembered: the same link asks again.
  await follow(-1)
  await waitFor(() => expect(here()).toBe('/list'))
})
