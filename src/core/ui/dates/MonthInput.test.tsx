/*
 * Opens the month picker on February 2026 with limits from November 2025 to December 2026 and
 * checks both edges. The arrow forward is off at once, the arrow back goes off in 2025, and a pick
 * reports the month and closes the dialog.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { MonthInput } from './MonthInput'

afterEach(cleanup)

it('goes to another year, but to no month beyond the limits', async () => {
  const user = userEvent.setup()
  const onValueChange = vi.fn()
  render(<MonthInput value="2026-02" min="2025-11" max="2026-12" onValueChange={onValueChange} />)
  await user.click(screen.getByRole('combobox'))
  const button = (name: string) => screen.getByRole('button', { name })
  const isOff = (name: string) => button(name).matches('[aria-disabled]')
  expect(isOff('Następny rok')).toBe(true)
  await user.click(button('Poprzedni rok'))
  // In 2025 the arrow back is off because "2024-12" sorts before "2025-11"; October is off by the
  // same comparison, while November, the limit itself, can still be picked.
  expect([isOff('Poprzedni rok'), isOff('Październik')]).toEqual([true, true])
  await user.click(button('Listopad'))
  expect(onValueChange).toHaveBeenCalledExactlyOnceWith('2025-11')
  expect(screen.queryByRole('dialog')).toBeNull()
})
