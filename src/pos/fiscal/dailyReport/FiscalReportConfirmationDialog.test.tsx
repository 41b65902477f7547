/*
 * Renders the real dialog and drives it as a cashier would, by typing, clicking and pressing
 * Enter. One helper draws it with default props and hands back a function that draws it again with
 * some of them changed, which stands for a list read anew. The first test follows typed amounts
 * from register to register, the second the size limit of a required photo.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import FiscalReportConfirmationDialog, {
  type FiscalReportConfirmationDialogProps,
} from './FiscalReportConfirmationDialog'
import type { FiscalConfirmationInput } from './report'

afterEach(cleanup)

const user = userEvent.setup()
const register = (name: string) => ({
  cash_register_id: name,
  cash_register_name: name,
  pos_total: 100,
  report_date: '2026-06-12',
})
const [bar, garden, cellar] = [register('Bar'), register('Ogród'), register('Piwnica')]

function open(given: Partial<FiscalReportConfirmationDialogProps>) {
  // Made once per call, so that a redraw without new registers passes the same array and the
  // dialog keeps its place.
  const props = { open: true, registers: [bar, garden, cellar], reportDate: '2026-06-12', isSubmitting: false }
  const draw = (changed: Partial<FiscalReportConfirmationDialogProps> = {}) => (
    <FiscalReportConfirmationDialog onSubmit={async () => true} {...props} {...given} {...changed} />
  )
  const { rerender } = render(draw())
  return (changed: Partial<FiscalReportConfirmationDialogProps>) => rerender(draw(changed))
}
/**
 * Asked for by name, as an amount of 90 against 100 sold brings up a second text box for the
 * explanation.
 */
const amount = () => screen.getByRole<HTMLInputElement>('textbox', { name: /^Kwota/ })
const confirm = () => user.click(screen.getByRole('button', { name: 'Zatwierdź raport' }))

it('every register is asked for once, whether or not the list is read anew meanwhile', async () => {
  const onSubmit = vi.fn<(report: FiscalConfirmationInput) => Promise<boolean>>(async () => false)
  const update = open({ onSubmit })
  await user.type(amount(), '100,00')
  await confirm()
  expect(amount().value).toBe('100.00')
  expect(screen.getByText('Kasa 1 z 3')).toBeTruthy()

  onSubmit.mockResolvedValue(true)
  await confirm()
  expect(await screen.findByText('Kasa 2 z 3')).toBeTruthy()
  expect(amount().value).toBe('')
  // Bar is gone and the array is new, so counting starts over: garden is first of two, not third
  // of three.
  update({ registers: [garden, cellar] })
  expect(screen.getByText('Kasa 1 z 2')).toBeTruthy()
  await user.type(amount(), '90')
  // another till was quicker: this amount is not the cellar's
  update({ registers: [cellar] })
  expect(screen.getByText('Piwnica')).toBeTruthy()
  expect(amount().value).toBe('')
  await user.type(amount(), '80{Enter}')
  expect(onSubmit.mock.calls.map(([{ cashRegisterId, fiscalAmount }]) => [cashRegisterId, fiscalAmount])).toEqual([
    ['Bar', 100],
    ['Bar', 100],
    ['Piwnica', 80],
  ])
})

it('a required photo has to be a picture of a sensible size', async () => {
  const onSubmit = vi.fn(async () => true)
  open({ onSubmit, requirePhoto: true })
  await user.type(amount(), '100')
  // The input is hidden, so it is found by its type and not by its role.
  const choose = (file: File) => user.upload(document.querySelector<HTMLInputElement>('input[type=file]')!, file)
  const picture = (bytes: number) => new File([new Uint8Array(bytes)], 'raport.png', { type: 'image/png' })
  const isReady = () => !screen.getByRole('button', { name: 'Zatwierdź raport' }).matches('[aria-disabled]')
  // One byte above 10 MB is left out; the next picture has exactly 10 485 760 bytes and is taken.
  await choose(picture(10 * 1024 * 1024 + 1))
  expect(isReady()).toBe(false)
  await choose(picture(10 * 1024 * 1024))
  expect(isReady()).toBe(true)
})
