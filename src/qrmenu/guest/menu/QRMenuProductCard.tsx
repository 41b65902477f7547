/*
 * Draws one dish of the list as a button that hands the dish back when tapped. The card is
 * memoised on a shallow comparison of its props, so it takes the number in the cart and not the
 * cart itself; a change to another dish's count then leaves it alone.
 */
import { Plus } from 'lucide-react'
import { memo } from 'react'
import { fileAddress } from '@/core/client/fileAddress'
import { formatAmount } from '../amount'
import { priceLabel } from '../dish/choices'
import type { QRMenuLook, QRMenuProduct } from '../records'

interface QRMenuProductCardProps {
  product: QRMenuProduct
  config: QRMenuLook
  /** how many of it the guest has chosen already */
  inCart: number
  onChoose: (product: QRMenuProduct) => void
}

export const QRMenuProductCard = memo(({ product, config, inCart, onChoose }: QRMenuProductCardProps) => {
  const { name, description, image_url, thumbnail_url, allergens } = product
  // Prices, pictures and descriptions are hidden only by an exact false, so a config that lacks
  // these flags still shows them. Allergens go the other way and need a truthy flag.
  const label = config.show_prices !== false ? priceLabel(product) : null
  // An empty thumbnail address also falls through to the full picture.
  const picture = config.show_product_images !== false ? thumbnail_url || image_url : null
  const warned = config.show_allergens && allergens?.length ? allergens : null
  return (
    <button type="button" className="g-dish" data-picture={picture ? '' : undefined} onClick={() => onChoose(product)}>
      <b>{name}</b>
      {config.show_product_descriptions !== false && description && (
        <span className="g-dish__words">{description}</span>
      )}
      {warned && (
        <span className="g-dish__allergens" title={warned.map(({ name_pl }) => name_pl).join(', ')}>
          <span aria-hidden>{warned.map(({ icon }) => icon).join(' ')}</span>
          <span className="k-sr">Alergeny: {warned.map(({ name_pl }) => name_pl).join(', ')}</span>
        </span>
      )}
      {label && <em>{`${label.from ? 'od ' : ''}${formatAmount(label.price)}`}</em>}
      <span className="g-dish__side">
        {picture && <img src={fileAddress(picture)} alt="" width={108} height={108} loading="lazy" decoding="async" />}
        {inCart > 0 && (
          <u>
            {inCart}
            <span className="k-sr"> w koszyku</span>
          </u>
        )}
        <i>
          <Plus aria-hidden />
        </i>
      </span>
    </button>
  )
})
