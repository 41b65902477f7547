import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { DateInput } from './DateInput'

function Kept() {
  const [value, setValue] = useState<string | null>(null)
  return (
    <>
      <DateInput value={value} onValueChange={setValue} />
      <output>{value}</output>
    </>
  )
}

it('keeps a day that was taken with Enter when the field is left', async () => {
  const user = userEvent.setup()
  render(<Kept />)
  await user.type(screen.getByRole('textbox'), '12.06.2026{Enter}')
  expect(screen.getByRole('status').textContent).toBe('2026-06-12')
  await user.tab()
  expect(screen.getByRole('status').textContent).toBe('2026-06-12')
})
