/*
 * Edits the product's name and category, and sends what changed to changes.saveProduct. What
 * stands below the two fields depends on hasVariants: with variants there is only a note, without
 * them the product's own stock links and a button for its first add-on. That button needs no
 * onSelect here, because addFirstProductAddon reports the new add-on through the onAdded given to
 * useHierarchyChanges.
 */
import { Plus } from 'lucide-react'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { Button, Form, FormField, TextInput, useForm } from '@/core/ui'
import { CategoryField } from '../../products/form/CategoryField'
import type { HierarchyProduct } from '../useHierarchy'
import type { HierarchyChanges } from '../useHierarchyChanges'
import { PanelFoot } from './PanelFoot'
import { PanelHeading } from './PanelHeading'
import { StockSection } from './StockSection'

/**
 * The name is trimmed first, so one of blanks alone counts as missing. A blank category id is
 * turned into null, so that having no category is stored in one way only.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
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
  const { t } = useLanguage()
  const form = useForm(schema, { values: product, newest: () => newestRow('pos_products', product.id) })
  // The stock links count by the kilogram only when the product's pricing_mode is weight_based.
  // They belong to the product just as long as it has no variants; after that each variant's panel
  // shows its own.
  return (
    <section aria-label={t('posConfig.panels.editProduct')}>
      <PanelHeading title={t('posConfig.panels.editProduct')} name={product.name} />
      <Form
        form={form}
        onSubmit={(_, changed) => changes.saveProduct(changed)}
        foot={<PanelFoot isSaving={changes.isSaving} />}
      >
        <FormField form={form} name="name" label={t('common.name')}>
          {(field) => <TextInput {...field} />}
        </FormField>
        <FormField form={form} name="category_id" label={t('common.category')}>
          {(field) => <CategoryField {...field} branchId={branchId} storedName={product.category} />}
        </FormField>
        {hasVariants ? (
          <p className="text-sm text-soft">{t('posConfig.panels.onVariants')}</p>
        ) : (
          <>
            <p className="text-sm text-soft">{t('posConfig.panels.inFullForm')}</p>
            <StockSection
              type="product"
              targetId={product.id}
              branchId={branchId}
              perKilogram={product.pricing_mode === 'weight_based'}
            />
            <section className="grid justify-items-start gap-2">
              <h4>{t('posConfig.panels.addonsOfProduct')}</h4>
              <p className="text-sm text-soft">{t('posConfig.panels.firstAddon')}</p>
              <Button icon={Plus} onClick={changes.addFirstProductAddon}>
                {t('posConfig.panels.addAddon')}
              </Button>
            </section>
          </>
        )}
      </Form>
    </section>
  )
}
