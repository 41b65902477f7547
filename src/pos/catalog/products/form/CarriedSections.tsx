/*
 * Builds the form parts for stock links, SUP packaging, statutory deposits and allergens. The
 * first three go through one local helper that picks an editor or a hint; allergens choose for
 * themselves, as they stay editable on the product even when it has variants. Each editor is given
 * the stored product's id, so none is shown before the first save.
 */
import type { ReactNode } from 'react'
import type { Product } from '../../records/records'
import { DepositLinksEditor } from '../links/DepositLinksEditor'
import { InventoryLinksEditor } from '../links/InventoryLinksEditor'
import { SupPackagingLinksEditor } from '../links/SupPackagingLinksEditor'
import { ProductAllergensPicker } from '../ProductAllergensPicker'
import { FormPart, Hint } from './FormPart'

/** What hangs on a stored product: on itself while it has no variants, on them afterwards. Allergens stay its own. */
export function CarriedSections({
  product,
  branchId,
  hasVariants,
}: {
  /**
   * Null for a product that is not saved yet; each section then shows a hint that asks for saving
   * first.
   */
  product: Product | null
  branchId: string
  hasVariants: boolean
}) {
  // Variants are asked about first, so a product that has them shows the hint and never its own
  // editor. `editor` is a function so that it runs only with a stored product and may read its id
  // without a check.
  const carried = (title: string, onVariants: string, unsaved: string, editor: (stored: Product) => ReactNode) => (
    <FormPart title={title} note={hasVariants && 'Ustawione w wariantach'}>
      {hasVariants ? <Hint>{onVariants}</Hint> : product ? editor(product) : <Hint>{unsaved}</Hint>}
    </FormPart>
  )
  // The editors read the stored product, not the open form: `perKilogram` follows the saved
  // pricing mode, and a mode just picked counts only once the product passed in carries it.
  return (
    <>
      {carried(
        'Połączenie z magazynem',
        'Połączenia magazynowe są konfigurowane na poziomie wariantów produktu.',
        'Zapisz produkt, aby dodać powiązania z produktami magazynowymi.',
        ({ id, pricing_mode }) => (
          <InventoryLinksEditor
            type="product"
            targetId={id}
            branchId={branchId}
            perKilogram={pricing_mode === 'weight_based'}
          />
        ),
      )}
      {carried(
        'Opłaty SUP',
        'Opakowania SUP są konfigurowane na poziomie wariantów produktu.',
        'Zapisz produkt, aby przypisać opakowania SUP.',
        ({ id, name }) => (
          <SupPackagingLinksEditor type="product" targetId={id} targetName={name} />
        ),
      )}
      {carried(
        'Kaucje ustawowe',
        'Kaucje ustawowe są konfigurowane na poziomie wariantów produktu.',
        'Zapisz produkt, aby przypisać kaucje ustawowe.',
        ({ id, name }) => (
          <DepositLinksEditor type="product" targetId={id} targetName={name} />
        ),
      )}
      <FormPart title="Alergeny">
        {product ? (
          <ProductAllergensPicker productId={product.id} />
        ) : (
          <Hint>Zapisz produkt, aby przypisać alergeny.</Hint>
        )}
      </FormPart>
    </>
  )
}
