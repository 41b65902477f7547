/*
 * Checks that PageTools hands on another branch only after the question about unsaved work is
 * answered with leaving, and that a single branch brings no select. ConfirmHost is rendered beside
 * it so that the question has buttons to press.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { ConfirmHost } from '../floating/confirm'
import { PageTools } from './PageTools'

afterEach(cleanup)

const branches = ['Lipowa', 'Wodna'].map((name) => ({ id: name, name }))

it('shows another branch only once somebody has agreed to lose what he typed', async () => {
  const user = userEvent.setup()
  const choose = vi.fn()
  render(
    <>
      <PageTools branch={{ branches, value: 'Lipowa', onValueChange: choose }} />
      <form data-unsaved />
      <ConfirmHost />
    </>,
  )
  const pick = async (answer: RegExp) => {
    await user.click(screen.getByRole('combobox', { name: 'Lokal' }))
    await user.click(await screen.findByRole('option', { name: 'Wodna' }))
    await user.click(await screen.findByRole('button', { name: answer }))
  }
  // The value given stays Lipowa, so after a refusal Wodna can be picked again.
  await pick(/Zostaw|Zostań/)
  expect(choose).not.toHaveBeenCalled()
  await pick(/Odrzuć|Wyjdź|Opuść|bez/)
  // The choice is handed on in a promise callback, possibly after the click has returned, hence
  // the waiting.
  await vi.waitFor(() => expect(choose).toHaveBeenCalledWith('Wodna'))
})

it('asks nobody who has one branch', () => {
  render(<PageTools branch={{ branches: branches.slice(1), value: 'Wodna', onValueChange: () => {} }} />)
  expect(screen.queryByRole('combobox')).toBeNull()
})
