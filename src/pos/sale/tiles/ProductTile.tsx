/*
 * Draws one product of the menu as a button, with its picture and its quantity on the bill, or
 * with a sold-out note. The button has no click handler: Tiles finds the product through
 * data-product, so that attribute must stay on the element around all the rest. OnBill reads the
 * quantity for itself, so a new number does not pass through the memoised tile.
 */
import { memo } from 'react'
import { fileAddress } from '@/core/client/fileAddress'
import { translate, useLanguage } from '@/core/texts'
import { cx, leaveOut } from '@/core/ui'
import { useQuantity } from '../cart/quantities'
import type { SaleProduct } from '../records/startData'

/** How many are on the bill. Only this is drawn anew when something is added. */
export function OnBill({ id }: { id: string }) {
  const quantity = useQuantity(id)
  if (!quantity) return null
  return (
    <u>
      {quantity}
      <small className="k-sr"> {translate('till.onBill')}</small>
    </u>
  )
}

/**
 * With 3 variants of which 2 are active the tile gets the tone 'wait'. With 3 of 3, or with 0 of
 * 0, it gets none.
 */
const isPartlyAvailable = ({ is_active, variants_total, variants_active }: SaleProduct): boolean =>
  is_active && variants_active > 0 && variants_active < variants_total

function SoldOut() {
  const { t } = useLanguage()
  return (
    <span>
      <em>{t('till.unavailable')}</em>
      {t('till.tapToRestore')}
    </span>
  )
}

/** A product to tap. Its presses are heard by the tiles around it. */
export const ProductTile = memo(function ProductTile({ product }: { product: SaleProduct }) {
  const { id, name, image_url, is_active } = product
  return (
    <button
      type="button"
      className="k-tile"
      data-product={id}
      data-disabled={is_active ? undefined : ''}
      data-tone={isPartlyAvailable(product) ? 'wait' : undefined}
    >
      <b className={cx(!is_active && 'line-through')}>{name}</b>
      {is_active ? (
        <>
          {image_url && (
            <img
              src={fileAddress(image_url)}
              alt=""
              loading="lazy"
              decoding="async"
              draggable={false}
              onError={leaveOut}
            />
          )}
          <OnBill id={id} />
        </>
      ) : (
        <SoldOut />
      )}
    </button>
  )
})
