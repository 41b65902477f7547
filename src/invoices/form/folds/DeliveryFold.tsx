/*
 * Edits a delivery address other than the buyer's, with the contractor's stored addresses as a
 * shortcut. The form fields alone hold the address: picking a stored one copies it into them, and
 * the select works out its value by comparing them with the stored ones. Typing over a picked
 * address therefore moves the select back to its first option by itself.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Checkbox, FormField, Select, TextInput } from '@/core/ui'
import { useContractor } from '../head/useContractor'
import type { InvoiceForm } from '../invoice'
import { Fold, joined } from './Fold'

/** Begins with the buyer's address for deliveries; of several, one is chosen. */
export function DeliveryFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  const [isOn, first, second, country, contractorId] = useWatch({
    control: form.control,
    name: [
      'delivery_address_enabled',
      'delivery_address_l1',
      'delivery_address_l2',
      'delivery_country',
      'contractor_id',
    ],
  })
  // While nothing is loaded the list is empty, so there is no select and ticking the box fills
  // nothing in.
  const addresses = useContractor(contractorId).data?.delivery_addresses ?? []
  // Without an address it clears both lines and sets the country to PL. An empty country also
  // becomes PL, hence || there and ?? for the lines.
  const take = (address: (typeof addresses)[number] | undefined) => {
    for (const [name, value] of [
      ['delivery_country', address?.country || 'PL'],
      ['delivery_address_l1', address?.address_l1 ?? null],
      ['delivery_address_l2', address?.address_l2 ?? null],
    ] as const)
      form.setValue(name, value, { shouldDirty: true })
  }
  // No match gives -1, which is also the value of the option for typing an address; choosing that
  // option reads addresses[-1], which is undefined, and so clears the fields. Only the two lines
  // are compared, so of two addresses that differ just in name or country the first is shown.
  const chosen = addresses.findIndex(
    ({ address_l1, address_l2 }) => (address_l1 || null) === first && (address_l2 || null) === second,
  )
  return (
    <Fold
      form={form}
      names={[]}
      title={t('invoiceForm.deliveryAddress')}
      note={isOn ? joined(first, second, country !== 'PL' && country) : t('invoiceForm.asBuyer')}
    >
      <FormField form={form} name="delivery_address_enabled" className="col-span-full">
        {({ onValueChange, ...field }) => (
          <Checkbox
            {...field}
            label={t('invoiceForm.otherAddress')}
            onValueChange={(on) => {
              // The box itself is written first. A single stored address is then filled in, but
              // only while the first line is empty, so that ticking the box again doesn't
              // overwrite what was typed.
              onValueChange(on)
              if (on && !first && addresses.length === 1) take(addresses[0])
            }}
          />
        )}
      </FormField>
      {isOn && (
        <>
          {addresses.length > 1 && (
            <Select
              aria-label={t('invoiceForm.deliveryAddress')}
              className="col-span-full"
              options={[
                { value: -1, label: t('invoiceForm.typeAddress') },
                ...addresses.map((address, value) => ({
                  value,
                  label: joined(address.name, address.address_l1, address.address_l2),
                })),
              ]}
              value={chosen}
              onValueChange={(place) => take(addresses[place])}
            />
          )}
          <FormField form={form} name="delivery_address_l1" label={t('invoiceForm.addressLine1')}>
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
          <FormField form={form} name="delivery_address_l2" label={t('invoiceForm.addressLine2')}>
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
          <FormField form={form} name="delivery_country" label={t('invoiceForm.countryCode')}>
            {(field) => <TextInput {...field} autoComplete="off" maxLength={2} />}
          </FormField>
        </>
      )}
    </Fold>
  )
}
