/*
 * Types dates into DateInput as a user would and checks what reaches its owner: a plain state, a
 * form, or a handler that saves at once. The cases turn on when the text is read, with Enter or on
 * leaving, and on what happens to text that is no date.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { z } from 'zod'
import { Form, FormField, SubmitButton } from '../forms/Form'
import { useForm } from '../forms/useForm'
import { DateInput } from './DateInput'

/**
 * Null is valid here, so the schema alone would not stop an unreadable end from being saved as
 * none.
 */
const contract = z.object({ end: z.string().nullable() })

afterEach(cleanup)

function Kept() {
  const [value, setValue] = useState<string | null>(null)
  return (
    <>
      <DateInput value={value} onValueChange={setValue} />
      <output>{value}</output>
    </>
  )
}

// Enter reads the text and leaving the field asks for it again; the second time must not turn the
// day into null.
it('keeps a day that was taken with Enter when the field is left', async () => {
  const user = userEvent.setup()
  render(<Kept />)
  await user.type(screen.getByRole('textbox'), '12.06.2026{Enter}')
  expect(screen.getByRole('status').textContent).toBe('2026-06-12')
  await user.tab()
  expect(screen.getByRole('status').textContent).toBe('2026-06-12')
})

it('keeps a form from saving a date that cannot be read as none', async () => {
  const save = vi.fn()
  function Contract() {
    const form = useForm(contract, { defaultValues: { end: null } })
    return (
      <Form form={form} onSubmit={save}>
        <FormField form={form} name="end" label="Koniec">
          {(field) => <DateInput {...field} />}
        </FormField>
        <SubmitButton>Zapisz</SubmitButton>
      </Form>
    )
  }
  const user = userEvent.setup()
  render(<Contract />)
  const field = screen.getByLabelText('Koniec')
  await user.type(field, '31.06.2027')
  await user.click(screen.getByText('Zapisz'))
  // June has 30 days, so 31.06 cannot be read; nothing is saved and the focus is back in the
  // field.
  expect([save.mock.calls.length, document.activeElement]).toEqual([0, field])
  await user.clear(field)
  await user.type(field, '30.06.2027{Enter}')
  // One Enter both takes the day and sends the form, so the form must already hold the new day.
  expect(save.mock.calls[0]?.[0]).toEqual({ end: '2027-06-30' })
})

it('leaves a day that is saved at once alone until another can be read', async () => {
  const save = vi.fn()
  const user = userEvent.setup()
  render(<DateInput savedAtOnce value="2027-05-31" onValueChange={save} />)
  const field = screen.getByRole('textbox')
  await user.clear(field)
  await user.type(field, '31.06.2027')
  await user.tab()
  // The handler is not even called with null, and the typed text stays to be corrected.
  expect([save.mock.calls, (field as HTMLInputElement).value]).toEqual([[], '31.06.2027'])
  screen.getByRole('alert')
  await user.clear(field)
  await user.type(field, '30.06.2027{Enter}')
  expect(save.mock.calls).toEqual([['2027-06-30']])
})
