/*
 * Lets a product's own fields be edited and saved, starting from the loaded product. The entries
 * come from entriesOf, and newestProduct gives the form a way to read the same product again by
 * id. Without `canEdit` the disabled fieldset switches off the native controls inside it, so the
 * values stay readable.
 */
import { useForm, Form } from '@/core/ui'
import { productSchema } from '../shared/product/product'
import { ProductFields } from '../shared/product/ProductFields'
import { useStockRights } from '../shared/useStockRights'
import { entriesOf, newestProduct, useSaveProduct } from './useSaveProduct'
import type { ProductDetail } from './useStockProduct'

export function BasicData({ product }: { product: ProductDetail }) {
  const { canEdit } = useStockRights()
  const save = useSaveProduct(product)
  const form = useForm(productSchema, { values: entriesOf(product), newest: () => newestProduct(product.id) })
  return (
    <Form form={form} onSubmit={save} saveBar>
      <fieldset disabled={!canEdit} className="grid min-w-0 gap-5">
        <ProductFields form={form} branchId={product.branch_id} />
      </fieldset>
    </Form>
  )
}
