/*
 * Draws one product: picture, name, price text, category, a badge when it is inactive, its
 * description and three buttons. It keeps no state; the buttons call back to the caller, which
 * also says whether a copy is being made. priceOf picks which of the product's fields stands for
 * its price.
 */
import { Copy, Pencil, Trash2 } from 'lucide-react'
import { Badge, Button } from '@/core/ui'
import { formatPln } from '../records/values'
import type { ListedProduct } from './useProducts'

export interface ProductDetailsProps {
  product: ListedProduct
  /**
   * While this is true the copy button is locked, so a second press cannot start another copy.
   */
  isDuplicating: boolean
  onDuplicate: () => void
  onEditMore: () => void
  onDeleteProduct: () => void
}

/**
 * The first match wins, so the order counts: a product with 2 variants shows "Cena z wariantu"
 * even if it has a price of its own. A weight-based one shows price_per_kg with "/kg" after it. A
 * missing price is shown as 0.
 */
function priceOf({ product_type, pricing_mode, price_per_kg, sell_price_gross, variants_count }: ListedProduct) {
  if (variants_count > 0) return 'Cena z wariantu'
  if (product_type === 'manual_price') return 'Kwota ręczna'
  if (pricing_mode === 'weight_based') return `${formatPln(price_per_kg ?? 0)}/kg`
  return formatPln(sell_price_gross ?? 0)
}

/** The chosen product, and what can be done with it. */
export const ProductDetails = ({
  product,
  isDuplicating,
  onDuplicate,
  onEditMore,
  onDeleteProduct,
}: ProductDetailsProps) => (
  <article className="grid gap-4">
    <header className="flex items-center gap-4">
      {product.image_url && <img src={product.image_url} alt="" className="size-20 rounded-full object-cover" />}
      <div className="min-w-0">
        <h2 className="text-xl">{product.name}</h2>
        <p className="text-soft">
          {priceOf(product)}
          {product.category && ` · ${product.category}`}
        </p>
        {!product.is_active && <Badge>Nieaktywny</Badge>}
      </div>
    </header>
    {product.description && <p className="max-w-prose">{product.description}</p>}
    <div className="flex flex-wrap gap-2">
      <Button icon={Pencil} onClick={onEditMore}>
        Edytuj produkt
      </Button>
      <Button icon={Copy} disabled={isDuplicating} busy={isDuplicating} onClick={onDuplicate}>
        Duplikuj
      </Button>
      <Button variant="plain" icon={Trash2} onClick={onDeleteProduct}>
        Usuń produkt
      </Button>
    </div>
  </article>
)
