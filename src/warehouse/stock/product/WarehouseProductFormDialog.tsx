/*
 * Shows a drawer with a form for a new stock product. Entries holds the form and a product id,
 * passes both to the save hook and closes the drawer once nothing was refused.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Form, SubmitButton, useForm } from '@/core/ui'
import { type ProductEntries, productSchema } from '../../shared/product/product'
import { ProductFields } from '../../shared/product/ProductFields'
import { useSaveWarehouseProduct } from './useSaveWarehouseProduct'

export function WarehouseProductFormDialog({
  branchId,
  ...dialog
}: {
  branchId: string
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('warehouse.addProductTitle')}>
        <Entries branchId={branchId} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ branchId, onDone }: { branchId: string; onDone: () => void }) {
  const { t } = useLanguage()
  const saveWarehouseProduct = useSaveWarehouseProduct(branchId)
  const form = useForm(productSchema)
  // The id is made once per mount, so a second try after a failure sends the same id and addOnce
  // can recognise the product instead of adding another.
  const [id] = useState(() => crypto.randomUUID())

  const save = async (entries: ProductEntries) => {
    const refused = await saveWarehouseProduct(id, entries)
    // Returning the refusal hands it to Form and leaves the drawer open with the entries.
    if (refused) return refused
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('warehouse.addProduct')}</SubmitButton>
        </ActionBar>
      }
    >
      <ProductFields form={form} branchId={branchId} offersExempt />
    </Form>
  )
}
