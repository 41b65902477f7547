/*
 * Checks through the rendered fields that net, gross and VAT rate stay in step, using a new
 * product's defaults and the Polish decimal comma.
 */
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it } from 'vitest'
import { useForm } from '@/core/ui'
import { PriceSection } from './PriceSection'
import { POS_PRODUCT_FORM_SCHEMA, productFormEntries } from './productForm'

/**
 * `useForm` is a hook and needs a component around it. With no variants and the default type the
 * fixed price fields are shown.
 */
function Prices() {
  return (
    <PriceSection
      form={useForm(POS_PRODUCT_FORM_SCHEMA, { defaultValues: productFormEntries(null) })}
      variantCount={0}
    />
  )
}

it('net and gross follow each other; another rate keeps the one that was typed last', async () => {
  const user = userEvent.setup()
  render(<Prices />)
  // Reads both fields anew at each call, as the user sees them.
  const prices = () =>
    [screen.getByLabelText('Netto'), screen.getByLabelText('Brutto')].map((field) => (field as HTMLInputElement).value)
  await user.clear(screen.getByLabelText('Netto'))
  await user.type(screen.getByLabelText('Netto'), '10')
  await user.tab()
  // The default rate is 23%, so 10.00 net gives 10.00 × 1.23 = 12.30 gross.
  expect(prices()).toEqual(['10,00', '12,30'])

  await user.click(screen.getByRole('combobox', { name: 'VAT %' }))
  await user.click(await screen.findByRole('option', { name: 'zw.' }))
  // Net was typed last and stays; the exempt rate adds nothing, so gross falls to 10.00.
  expect(prices()).toEqual(['10,00', '10,00'])

  await user.clear(screen.getByLabelText('Brutto'))
  await user.type(screen.getByLabelText('Brutto'), '8,5')
  await user.tab()
  // Typing gross makes it the amount to keep from now on.
  expect(prices()).toEqual(['8,50', '8,50'])

  await user.click(screen.getByRole('combobox', { name: 'VAT %' }))
  await user.click(await screen.findByRole('option', { name: '8%' }))
  // Gross stays at 8.50 and net is worked out from it: 8.50 / 1.08 = 7.870…, shown as 7,87.
  expect(prices()).toEqual(['7,87', '8,50'])
})
