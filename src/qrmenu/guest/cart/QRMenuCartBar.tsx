/*
 * Shows the cart's count and total on a floating button and, once that is tapped, the lines for
 * editing. Lines and totals come from useQRMenu, and changes go back through updateCartQuantity,
 * so the cart itself is not held here. Two local flags choose what is on screen. The checkout
 * takes the place of both bar and sheet, and closing it brings the cart sheet back if lines are
 * left, because isOpen stays set meanwhile.
 */
import { ArrowRight, ChevronRight, ShoppingBag, X } from 'lucide-react'
import { useState } from 'react'
import { formatAmount } from '../amount'
import { useQRMenu } from '../menu/QRMenuProvider'
import { Amount } from '../parts/Amount'
import { Gone } from '../parts/Gone'
import { Sheet } from '../parts/Sheet'
import { offeredNow } from './offered'
import { QRMenuCheckoutSheet } from './QRMenuCheckoutSheet'

/** The cart under the thumb; a tap opens it, and from there the checkout. */
export function QRMenuCartBar() {
  const { menuData, cartItems, cartTotalItems, cartTotalAmount, updateCartQuantity } = useQRMenu()
  const [isOpen, setIsOpen] = useState(false)
  const [isCheckout, setIsCheckout] = useState(false)

  if (!menuData?.config.orders_enabled) return null
  // Has to stand before the check for an empty cart: an order to be paid at the table empties the
  // cart, and the checkout must stay mounted to show its number.
  if (isCheckout) return <QRMenuCheckoutSheet onClose={() => setIsCheckout(false)} />
  // Setting state while rendering makes React render again at once; the test of isOpen keeps that
  // from repeating endlessly.
  if (cartItems.length === 0) {
    // what is added after an order does not open the cart by itself
    if (isOpen) setIsOpen(false)
    return null
  }
  const bar = (
    <button type="button" className="k-btn k-btn--primary k-go g-float" onClick={() => setIsOpen(true)}>
      <ShoppingBag aria-hidden />
      <u>{cartTotalItems}</u>
      Koszyk
      <span>{formatAmount(cartTotalAmount)}</span>
      <ChevronRight aria-hidden />
    </button>
  )
  // Each line is checked against the current menu, and one that can no longer be ordered as it was
  // chosen gets a Gone notice. Removing it sets the quantity to 0, which drops the line from the
  // cart.
  const sheet = (
    <Sheet labelledBy="cart" onClose={() => setIsOpen(false)}>
      <header className="g-sheet__head">
        <h2 id="cart">
          Koszyk <span className="k-count">{cartTotalItems}</span>
        </h2>
        <button
          type="button"
          className="k-btn k-btn--plain k-btn--icon"
          aria-label="Zamknij"
          onClick={() => setIsOpen(false)}
        >
          <X aria-hidden />
        </button>
      </header>
      <ul className="g-sheet__middle g-basket">
        {cartItems.map((item) => (
          <li key={item.id}>
            <b>{item.product_name}</b>
            <em>{formatAmount(item.total_price)}</em>
            <div>
              {item.variant_name && <p>{item.variant_name}</p>}
              {item.addons.length > 0 && <p>+ {item.addons.map(({ addon_name }) => addon_name).join(', ')}</p>}
              {item.notes && <p>„{item.notes}”</p>}
              {!offeredNow(item, menuData) && <Gone item={item} onRemove={() => updateCartQuantity(item.id, 0)} />}
            </div>
            <Amount
              of={item.product_name}
              quantity={item.quantity}
              onChange={(quantity) => updateCartQuantity(item.id, quantity)}
            />
          </li>
        ))}
      </ul>
      <footer>
        <p className="g-sum">
          <span>Suma</span>
          <b>{formatAmount(cartTotalAmount)}</b>
        </p>
        <button type="button" className="k-btn k-btn--primary k-go" onClick={() => setIsCheckout(true)}>
          Zamów <ArrowRight aria-hidden />
        </button>
      </footer>
    </Sheet>
  )
  // the bar waits behind the sheet, where the focus comes back to
  return (
    <>
      {bar}
      {isOpen && sheet}
    </>
  )
}
