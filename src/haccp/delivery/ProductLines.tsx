/*
 * Edits the products of a delivery as a list of lines, at least one of which stays. It keeps no
 * state: every edit goes through `change` with only the fields that differ, and the new list goes
 * up through `onChange` to the form.
 */
import { useLanguage } from '@/core/texts'
import { DateInput, Field, Select, TextInput } from '@/core/ui'
import { InventoryProductCombobox } from '../pickers/InventoryProductCombobox'
import { Lines } from '../registers/Lines'
import { newProduct, productUnits, unitNames } from './deliveryForm'

/**
 * Derived from the blank line, so a field added to `newProduct` becomes part of every line.
 */
type Product = typeof newProduct

/** What was delivered. */
export function ProductLines({ products, onChange }: { products: Product[]; onChange: (products: Product[]) => void }) {
  const { t } = useLanguage()
  // Typing a name changes the name alone, while picking a product of the stock also sets its unit.
  // That unit may be missing from `productUnits`, so it is put first in the options, and the `Set`
  // keeps it from appearing twice when it is a usual one. A line holds a missing expiry as an
  // empty string but `DateInput` takes null, so the value is converted both ways.
  return (
    <Lines
      title={t('haccp.products')}
      hideTitle
      addLabel={t('haccp.addProduct')}
      lines={products}
      onChange={onChange}
      newLine={newProduct}
      least={1}
    >
      {(product, change) => (
        <div className="grid grid-cols-2 gap-3">
          <Field label={t('haccp.product')} className="col-span-2">
            <InventoryProductCombobox
              value={product.name}
              onValueChange={(name) => change({ name })}
              onProductSelect={({ name, unit }) => change({ name, unit })}
            />
          </Field>
          <Field label={t('haccp.quantity')}>
            <TextInput value={product.quantity} onValueChange={(quantity) => change({ quantity })} />
          </Field>
          <Field label={t('haccp.unit')}>
            <Select
              value={product.unit}
              onValueChange={(unit) => change({ unit })}
              // a product of the stock brings its own
              options={[...new Set([product.unit, ...productUnits])].map((value) => ({
                value,
                label: t(unitNames, value),
              }))}
            />
          </Field>
          <Field label={t('haccp.batchNumber')}>
            <TextInput value={product.batch} onValueChange={(batch) => change({ batch })} />
          </Field>
          <Field label={t('haccp.expiryDate')}>
            <DateInput
              ahead
              value={product.expiry || null}
              onValueChange={(expiry) => change({ expiry: expiry ?? '' })}
            />
          </Field>
        </div>
      )}
    </Lines>
  )
}
