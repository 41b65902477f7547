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
  const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
  expect(button('Następny rok').disabled).toBe(true)
  await user.click(button('Poprzedni rok'))
  expect([button('Poprzedni rok').disabled, button('Październik').disabled]).toEqual([true, true])
  await user.click(button('Listopad'))
  expect(onValueChange).toHaveBeenCalledExactlyOnceWith('2025-11')
  expect(screen.queryByRole('dialog')).toBeNull()
})
