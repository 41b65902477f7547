/*
 * Draws one dish in a sheet and gathers what the guest picks: a variant, add-on counts, a number
 * of units and a note. These four live in local state, and the prices shown are worked out from
 * them on each render by the functions in choices. The buy button turns them into a cart item
 * through cartItemOf, hands it to addToCart from the menu context and closes the sheet. Flags in
 * the restaurant's config decide which of the optional parts appear, the whole footer with its
 * button included.
 */
import { ShoppingBag, X } from 'lucide-react'
import { useState } from 'react'
import { fileAddress } from '@/core/client/fileAddress'
import { formatAmount } from '../amount'
import { useQRMenu } from '../menu/QRMenuProvider'
import { Amount } from '../parts/Amount'
import { Picks } from '../parts/Picks'
import { Sheet } from '../parts/Sheet'
import type { QRMenuProduct } from '../records'
import { type AddonCounts, basePrice, cartItemOf, defaultVariant, MOST_UNITS, tapAddon, unitPrice } from './choices'
import { QRMenuVideo } from './QRMenuVideo'

interface QRMenuProductSheetProps {
  product: QRMenuProduct
  onClose: () => void
}

/** A dish in full, with its choices where the restaurant takes orders. */
export function QRMenuProductSheet({ product, onClose }: QRMenuProductSheetProps) {
  const { menuData, addToCart } = useQRMenu()
  // The assertion holds because QRMenuContent draws the sheet only after it has found menuData.
  // Drawn elsewhere under the provider while the menu is still missing, the sheet would throw
  // here.
  const { config } = menuData!
  // The initialiser runs on the first render alone, so a new product prop would not reset the
  // choices. QRMenuContent gives the sheet the product's id as its key, and another dish therefore
  // starts afresh.
  const [variant, setVariant] = useState(() => defaultVariant(product))
  const [counts, setCounts] = useState<AddonCounts>({})
  const [quantity, setQuantity] = useState(1)
  const [note, setNote] = useState('')

  const { name, description, allergens, variants } = product
  const picture = config.show_product_images ? product.image_url : null
  // Variants that have a parent are kept out of the picker, and with none left the picker is not
  // drawn.
  const offered = variants.filter(({ parent_variant_id }) => !parent_variant_id)
  const add = () => {
    // The price is fixed at this moment from the choices of this render: a variant at 20 with one
    // charged add-on at 2, taken three times, gives unit_price 22 and total_price 66.
    addToCart(cartItemOf(product, { variant, counts, quantity, note }))
    onClose()
  }

  return (
    <Sheet labelledBy="dish" className="g-sheet--dish" onClose={onClose}>
      <button type="button" className="k-btn k-btn--icon g-sheet__close" aria-label="Zamknij" onClick={onClose}>
        <X aria-hidden />
      </button>
      <div className="g-sheet__middle">
        <div className="g-sheet__photo" data-empty={picture ? undefined : ''}>
          {picture && <img src={fileAddress(picture)} alt="" />}
        </div>
        <div className="g-sheet__name">
          <h2 id="dish">{name}</h2>
          {config.show_prices && <b>{formatAmount(basePrice(product, variant))}</b>}
        </div>
        {config.show_product_descriptions && description && <p className="k-soft">{description}</p>}
        {config.show_product_videos && <QRMenuVideo link={product.video_url} name={name} />}
        {config.show_allergens && !!allergens?.length && (
          <div className="g-allergens">
            <h3>Alergeny</h3>
            {allergens.map(({ code, icon, name_pl }) => (
              <span key={code}>
                <span aria-hidden>{icon}</span> {name_pl}
              </span>
            ))}
          </div>
        )}
        {offered.length > 0 && (
          <Picks
            name="variant"
            legend="Wybierz wariant"
            value={variant?.id ?? null}
            options={offered.map(({ id, name, sell_price_gross: price }) => ({
              value: id,
              name,
              note: config.show_prices && price !== null ? formatAmount(price) : null,
            }))}
            onChange={(id) => {
              // The picker's options are built from the same array, so the id is found there.
              setVariant(offered.find((other) => other.id === id)!)
              // Counts are kept by add-on id, so without this an add-on that both variants share
              // would stay counted after the switch.
              setCounts({})
            }}
          />
        )}
        {!!variant?.addons.length && (
          <>
            <h3>Dodatki</h3>
            {variant.addons.map((addon) => {
              // An add-on that was not tapped yet has no key in counts, which starts empty.
              const count = counts[addon.id] ?? 0
              // The price of one piece, before any free ones are taken off. With free_quantity 1
              // and a price of 2 the row says +2, yet the first tap leaves the total on the button
              // as it was.
              const price = addon.sell_price_gross ?? 0
              return (
                <button
                  key={addon.id}
                  type="button"
                  className="g-add"
                  aria-pressed={count > 0}
                  onClick={() => setCounts(tapAddon(counts, addon))}
                >
                  <i className="g-box">{count > 0 && count}</i>
                  <span>
                    {addon.name}
                    {addon.is_required && <abbr title="wymagany"> *</abbr>}
                  </span>
                  {config.show_prices && price > 0 && <span>+{formatAmount(price)}</span>}
                </button>
              )
            })}
          </>
        )}
        {config.orders_enabled && config.order_notes_enabled && (
          <textarea
            className="k-input"
            rows={2}
            maxLength={500}
            aria-label="Uwagi do zamówienia (opcjonalne)"
            placeholder="Uwagi do zamówienia (opcjonalne)"
            value={note}
            onChange={(event) => setNote(event.target.value)}
          />
        )}
      </div>
      {config.orders_enabled && (
        <footer className="g-buy">
          <Amount of={name} quantity={quantity} least={1} most={MOST_UNITS} onChange={setQuantity} />
          <button type="button" className="k-btn k-btn--primary k-go" onClick={add}>
            <ShoppingBag aria-hidden />
            Dodaj
            {config.show_prices && <span>{formatAmount(unitPrice(product, variant, counts) * quantity)}</span>}
          </button>
        </footer>
      )}
    </Sheet>
  )
}
