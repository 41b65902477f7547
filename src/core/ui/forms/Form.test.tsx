/*
 * Drives the form by typing, clicking and tabbing, and checks what reaches `onSubmit`, what is
 * said at the fields and where the focus goes. Without `saved` the small component below is a new
 * entry with its own button; with it, an existing one whose bar appears once something is changed.
 * Later cases change the saved entry under the open form, by a rerender or through `newest`, and
 * look at what is taken over, what is sent and when somebody is asked.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { z } from 'zod'
import { MoneyInput } from '../fields/NumberInput'
import { TextInput } from '../fields/TextInput'
import { Form, FormField, SubmitButton, type FormProps } from './Form'
import { optionalText, requiredText, useForm } from './useForm'

afterEach(cleanup)

const schema = z.object({ name: requiredText(), rate: z.number().min(31.4), note: optionalText() })
type Values = z.output<typeof schema>
type Send = FormProps<z.input<typeof schema>, Values>['onSubmit']

type Saved = z.input<typeof schema>

function Contract({
  onSubmit,
  saved,
  newest,
  locked,
}: {
  onSubmit: Send
  locked?: boolean
  saved?: Saved
  /** as the server has it by now */
  newest?: () => Promise<Saved>
}) {
  // `values` follow a saved entry when it is rendered again, whereas `defaultValues` only give a
  // new one its start. The empty rate is null, which the schema does not let pass, so an untouched
  // rate is an error.
  const begin = saved ? { values: saved, newest } : { defaultValues: { name: '', rate: null, note: null } }
  const form = useForm(schema, begin)
  return (
    <Form form={form} onSubmit={onSubmit} saveBar={Boolean(saved)}>
      <FormField form={form} name="name" label="Imię">
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="rate" label="Stawka">
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="note" label="Uwagi" disabled={locked}>
        {(field) => <TextInput {...field} />}
      </FormField>
      {!saved && <SubmitButton>Dodaj</SubmitButton>}
    </Form>
  )
}

const field = (name: RegExp) => screen.getByRole<HTMLInputElement>('textbox', { name })
/**
 * Messages that are gone stay in the document as silent ones to keep their room, so they are left
 * out here.
 */
const errors = () =>
  [...document.querySelectorAll('.k-error:not([data-silent])')].map((error) => error.textContent?.trim())

it('says what to do at each field, goes to the first, and keeps the room of a message that is gone', async () => {
  const user = userEvent.setup()
  const send = vi.fn()
  render(<Contract onSubmit={send} />)
  await user.click(screen.getByRole('button', { name: 'Dodaj' }))
  await waitFor(() => expect(document.activeElement).toBe(field(/Imię/)))
  expect(errors()).toEqual(['Uzupełnij to pole.', 'Uzupełnij to pole.'])

  // Types without a click: this works only because the failed submit has put the focus into the
  // name.
  await user.keyboard('Iga')
  await user.type(field(/Stawka/), '29')
  await waitFor(() => expect(errors()).toEqual(['Wpisz co najmniej 31,4.']))
  expect(document.querySelectorAll('.k-error[data-silent]').length).toBe(1)
  expect(send).not.toHaveBeenCalled()
})

it('hands over clean values and shows what the server refused at its field', async () => {
  const user = userEvent.setup()
  const send = vi.fn<Send>().mockResolvedValue({ name: 'Taka osoba już jest.', form: 'Nie dodano umowy.' })
  render(<Contract onSubmit={send} />)
  await user.type(field(/Imię/), ' Iga ')
  await user.type(field(/Stawka/), '31,40')
  await user.click(screen.getByRole('button', { name: 'Dodaj' }))
  await waitFor(() => expect(errors()).toEqual(['Taka osoba już jest.']))
  // The spaces are trimmed, "31,40" is read as 31.4, which just reaches the minimum, and the
  // untouched note stays null.
  expect(send.mock.calls[0]![0]).toEqual({ name: 'Iga', rate: 31.4, note: null })
  expect(screen.getByRole('alert').textContent).toBe('Nie dodano umowy.')
  await waitFor(() => expect(document.activeElement).toBe(field(/Imię/)))
})

it('hands over also what cannot be changed here', async () => {
  const user = userEvent.setup()
  const send = vi.fn<Send>()
  const saved = { name: 'Iga', rate: 40, note: 'Kuchnia' }
  render(<Contract onSubmit={send} saved={saved} locked />)
  await user.type(field(/Imię/), 'a')
  await user.click(screen.getByRole('button', { name: 'Zapisz zmiany' }))
  // The arguments are all entries, the changes, and what was saved before. The locked note is
  // among the first, since only the control is told that it is disabled, not the form library.
  await waitFor(() => expect(send).toHaveBeenCalledWith({ ...saved, name: 'Igaa' }, { name: 'Igaa' }, saved))
})

it('keeps the entries and says so when saving fails', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const user = userEvent.setup()
  render(<Contract saved={{ name: 'Iga', rate: 32, note: null }} onSubmit={() => Promise.reject(new Error('down'))} />)
  await user.type(field(/Imię/), ' Sowińska')
  await user.click(screen.getByRole('button', { name: 'Zapisz zmiany' }))
  await screen.findByRole('alert')
  expect([field(/Imię/).value, screen.getByText('1 niezapisana zmiana') !== null]).toEqual(['Iga Sowińska', true])
})

it('counts as unsaved what is typed while an earlier state is being saved', async () => {
  const user = userEvent.setup()
  let done = () => {}
  // Saving hangs until `done` is called, so the note is typed after the form has copied what it
  // sends.
  const send = () => new Promise<void>((resolve) => (done = resolve))
  render(<Contract saved={{ name: 'Iga', rate: 32, note: null }} onSubmit={send} />)
  await user.type(field(/Imię/), ' S')
  await user.click(screen.getByRole('button', { name: 'Zapisz zmiany' }))
  await user.type(field(/Uwagi/), 'na próbę')
  done()

  await screen.findByText('1 niezapisana zmiana')
  expect([field(/Imię/).value, field(/Uwagi/).value]).toEqual(['Iga S', 'na próbę'])
  await user.click(screen.getByRole('button', { name: 'Odrzuć' }))
  // The name was saved with the first state, so discarding goes back to "Iga S" and not to "Iga";
  // only the note is emptied.
  expect([field(/Imię/).value, field(/Uwagi/).value]).toEqual(['Iga S', ''])
})

it('takes over what has changed in the saved entry, but for what somebody is changing here', async () => {
  const user = userEvent.setup()
  const { rerender } = render(<Contract saved={{ name: 'Iga', rate: 32, note: null }} onSubmit={() => {}} />)
  await user.type(field(/Uwagi/), 'na próbę')
  rerender(<Contract saved={{ name: 'Iga Sowińska', rate: 32, note: 'stała' }} onSubmit={() => {}} />)
  await waitFor(() => expect(field(/Imię/).value).toBe('Iga Sowińska'))
  expect(field(/Uwagi/).value).toBe('na próbę')
})

describe('while somebody else changes the same entry', () => {
  const save = async (user: ReturnType<typeof userEvent.setup>) =>
    user.click(screen.getByRole('button', { name: 'Zapisz zmiany' }))

  it('begins with the entry as it is now, and sends only what was changed here', async () => {
    const user = userEvent.setup()
    const send = vi.fn()
    let stored: Saved & { updated_at?: string } = { name: 'Iga', rate: 40, note: null, updated_at: 'a' }
    const listed = { name: 'Iga', rate: 32, note: null }
    // `newest` reads `stored` anew at each call, so giving the variable another value stands for a
    // change made by somebody else.
    const { rerender } = render(<Contract saved={listed} newest={async () => stored} onSubmit={send} />)
    // The list still says 32; 40 can only have come from `newest`, before anything is typed.
    await waitFor(() => expect(field(/Stawka/).value).toBe('40,00'))
    await user.type(field(/Uwagi/), 'na próbę')
    stored = { name: 'Iga Sowińska', rate: 45, note: null, updated_at: 'b' }
    await save(user)
    await waitFor(() => expect(send).toHaveBeenCalled())
    // The other one's name and rate are both in the values and in what was saved before, so they
    // cancel out and the note alone is a change. `updated_at` is in none of the three, as the
    // schema does not name it.
    expect(send.mock.calls[0]).toEqual([
      { name: 'Iga Sowińska', rate: 45, note: 'na próbę' },
      { note: 'na próbę' },
      { name: 'Iga Sowińska', rate: 45, note: null },
    ])
    expect([field(/Imię/).value, field(/Stawka/).value]).toEqual(['Iga Sowińska', '45,00'])

    // the list around the form is read again, without that column
    stored = { ...stored, note: 'na próbę', updated_at: 'c' }
    rerender(
      <Contract
        saved={{ name: 'Iga Sowińska', rate: 45, note: 'na próbę' }}
        newest={async () => stored}
        onSubmit={send}
      />,
    )
    await user.type(field(/Uwagi/), ', do maja')
    await save(user)
    await waitFor(() => expect(send.mock.calls[1]?.[1]).toEqual({ note: 'na próbę, do maja' }))
  })

  it('asks before it writes over what the other one has just changed', async () => {
    const user = userEvent.setup()
    const send = vi.fn()
    let stored: Saved = { name: 'Iga', rate: 32, note: null }
    render(<Contract saved={stored} newest={async () => stored} onSubmit={send} />)
    await user.type(field(/Imię/), ' S.')
    await user.type(field(/Uwagi/), 'moja')
    stored = { name: 'Iga Sowińska', rate: 32, note: 'cudza' }
    await save(user)
    await waitFor(() => expect(errors()).toHaveLength(2))
    // Both sides changed name and note, so the form stops before `onSubmit` and leaves the typed
    // entries in place.
    expect([send.mock.calls.length, field(/Imię/).value]).toEqual([0, 'Iga S.'])

    // The first of the two buttons is the name's; it resets the field to the value that the form
    // has meanwhile taken over as saved.
    await user.click(screen.getAllByRole('button', { name: 'weź tamto' })[0]!)
    expect(field(/Imię/).value).toBe('Iga Sowińska')
    await save(user)
    await waitFor(() => expect(send).toHaveBeenCalled())
    // The name equals the saved one by now and drops out. The note goes through without a second
    // question, as its conflict has been shown once.
    expect(send.mock.calls[0]![1]).toEqual({ note: 'moja' })
  })
})

it('leads whoever saves by keyboard back to the field when its bar goes', async () => {
  const user = userEvent.setup()
  const saved = { name: 'Iga', rate: 40, note: null }
  const { rerender } = render(<Contract saved={saved} onSubmit={vi.fn<Send>().mockResolvedValue(undefined)} />)
  await user.type(field(/Uwagi/), 'x')
  // Two tabs lead from the note into the bar, so the button that has the focus vanishes with it
  // after saving.
  await user.tab()
  await user.tab()
  await user.keyboard('{Enter}')
  rerender(<Contract saved={{ ...saved, note: 'x' }} onSubmit={vi.fn()} />)
  await waitFor(() => expect(screen.queryAllByRole('button')).toEqual([]))
  await waitFor(() => expect(document.activeElement).toBe(field(/Uwagi/)))
})
