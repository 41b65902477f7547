import { Plus } from 'lucide-react'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { Button, Form, FormField, TextInput, useForm } from '@/core/ui'
import { CategoryField } from '../../products/form/CategoryField'
import type { HierarchyProduct } from '../useHierarchy'
import type { HierarchyChanges } from '../useHierarchyChanges'
import { PanelFoot } from './PanelFoot'
import { PanelHeading } from './PanelHeading'
import { StockSection } from './StockSection'

const schema = z.object({
  name: z.string().trim().min(1, 'Nazwa jest wymagana'),
  category_id: z
    .string()
    .nullable()
    .transform((id) => id || null),
})

export function HierarchyProductPanel({
  product,
  hasVariants,
  branchId,
  changes,
}: {
  product: HierarchyProduct
  hasVariants: boolean
  branchId: string
  changes: HierarchyChanges
}) {
  const form = useForm(schema, { values: product, newest: () => newestRow('pos_products', product.id) })
  return (
    <section aria-label="Edycja produktu">
      <PanelHeading title="Edycja produktu" name={product.name} />
      <Form
        form={form}
        onSubmit={(_, changed) => changes.saveProduct(changed)}
        foot={<PanelFoot isSaving={changes.isSaving} />}
      >
        <FormField form={form} name="name" label="Nazwa">
          {(field) => <TextInput {...field} />}
        </FormField>
        <FormField form={form} name="category_id" label="Kategoria">
          {(field) => <CategoryField {...field} branchId={branchId} storedName={product.category} />}
        </FormField>
        {hasVariants ? (
          <p className="text-sm text-soft">
            Połączenia magazynowe, ceny i opłaty są konfigurowane na poziomie wariantów.
          </p>
        ) : (
          <>
            <p className="text-sm text-soft">
              Cenę, opakowania i kaucje zmienisz w pełnym formularzu: Więcej → Pełny formularz produktu.
            </p>
            <StockSection
              type="product"
              targetId={product.id}
              branchId={branchId}
              perKilogram={product.pricing_mode === 'weight_based'}
            />
            <section className="grid justify-items-start gap-2">
              <h4>Dodatki dla tego produktu</h4>
              <p className="text-sm text-soft">
                Pierwszy dodatek utworzy ukryty wariant „Standard&quot; — cena z produktu przeniesie się na ten wariant.
              </p>
              <Button icon={Plus} onClick={changes.addFirstProductAddon}>
                Dodaj dodatek tutaj
              </Button>
            </section>
          </>
        )}
      </Form>
    </section>
  )
}
