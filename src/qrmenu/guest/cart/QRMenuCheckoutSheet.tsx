/*
 * Collects the guest's name, note and way of payment and hands them to useCheckout, which sends
 * the cart. The form stays up while sending and after a failure, with the problem in the footer
 * and the entries kept. Once orderNumber is set, the order dialog takes the form's place. That
 * happens for orders paid at the table or found to be paid already; where an online payment is
 * due, send goes on to the payment and sets no number.
 */
import { ArrowLeft, ArrowRight, CircleAlert } from 'lucide-react'
import { useState } from 'react'
import { formatAmount } from '../amount'
import { useQRMenu } from '../menu/QRMenuProvider'
import { tableName } from '../menu/tableName'
import { Gone } from '../parts/Gone'
import { Picks } from '../parts/Picks'
import { Sheet } from '../parts/Sheet'
import type { OnlineWay } from '../../serverFunctions'
import { ONLINE_WAYS, useOnlineWays } from '../payment/useOnlineWays'
import { offeredNow } from './offered'
import { type PaymentWay, paymentWays } from './paymentWays'
import { QRMenuOrderPlacedDialog } from './QRMenuOrderPlacedDialog'
import { useCheckout } from './useCheckout'

/**
 * The note for online payment is passed in because it depends on the loaded ways: an empty list
 * gives "Przelew", anything else, including a list that is not there yet, gives "BLIK, karta".
 */
const payments = (online: string) => [
  { value: 'online', name: 'Online', note: online },
  { value: 'table', name: 'Przy stoliku', note: 'Zapłać u obsługi' },
]

/** Until the first session is there nobody can order; the page goes on asking for one. */
const NO_SESSION = 'Łączymy się z restauracją. Jeśli to trwa, sprawdź internet albo zamów u obsługi.'

/**
 * Needs a loaded menu, since menuData is read without a check; QRMenuCartBar returns before
 * rendering this when there is none.
 */
export function QRMenuCheckoutSheet({ onClose }: { onClose: () => void }) {
  const { branchId, menuData, session, cartItems, cartTotalAmount, updateCartQuantity } = useQRMenu()
  const { config, table } = menuData!
  const ways = paymentWays(config)
  // paymentWays returns at least one way, so the first exists; with both enabled it is 'online'.
  // The initial value counts on the first render only, so the guest's pick survives a reload of
  // the menu.
  const [way, setWay] = useState<PaymentWay>(ways[0]!)
  const [name, setName] = useState('')
  const [note, setNote] = useState('')
  const { send, isBusy, problem, orderNumber } = useCheckout()
  const paysOnline = way === 'online'
  // The flag is true only if online payment is enabled and the provider is montonio.
  const onlineWays = useOnlineWays(branchId, ways.includes('online') && config.payment_provider === 'montonio')
  const [chosen, setChosen] = useState<OnlineWay | null>(null)
  // Keeping the guest's pick apart from the default lets the first way apply as soon as the list
  // arrives. With no list or an empty one this is undefined, and the order is sent without a
  // particular way.
  const onlineWay = chosen ?? onlineWays?.[0]
  // cartItems is still the list of this render, with the removed line in it, so a length of 1
  // means that the last line has just gone and the sheet closes.
  const takeOut = (id: string) => {
    updateCartQuantity(id, 0)
    if (cartItems.length === 1) onClose()
  }

  // This comes before the form because the ordered lines have left the cart by now. The session
  // can be relied on here, since send returns early without one and so sets no number.
  if (orderNumber !== null)
    return <QRMenuOrderPlacedDialog orderNumber={orderNumber} sessionToken={session!.session_token} onClose={onClose} />
  // Sending needs a session, at least one line and no order under way. A missing session shows
  // NO_SESSION, unless a problem from sending takes its place. When order notes are switched off
  // the note goes out as '', which useCheckout turns into null.
  return (
    <Sheet labelledBy="final" isFirm={isBusy} onClose={onClose}>
      <header className="g-sheet__head" data-back>
        <button
          type="button"
          className="k-btn k-btn--plain k-btn--icon"
          aria-label="Wróć do koszyka"
          disabled={isBusy}
          onClick={onClose}
        >
          <ArrowLeft aria-hidden />
        </button>
        <h2 id="final">Podsumowanie</h2>
      </header>
      <div className="g-sheet__middle g-final">
        <ul>
          {cartItems.map((item) => (
            <li key={item.id}>
              <b>{item.quantity}x</b>
              <span>
                {item.product_name}
                {item.variant_name && <small>{item.variant_name}</small>}
                {!offeredNow(item, menuData!) && <Gone item={item} onRemove={() => takeOut(item.id)} />}
              </span>
              <span>{formatAmount(item.total_price)}</span>
            </li>
          ))}
        </ul>
        <label className="k-field">
          <span className="k-label">Twoje imię (opcjonalne)</span>
          <input
            className="k-input"
            maxLength={100}
            autoComplete="name"
            placeholder="np. Hania"
            value={name}
            onChange={(event) => setName(event.target.value)}
          />
        </label>
        {config.order_notes_enabled && (
          <label className="k-field">
            <span className="k-label">Uwagi (opcjonalne)</span>
            <textarea
              className="k-input"
              rows={2}
              maxLength={1000}
              placeholder="np. bez cebuli, alergie..."
              value={note}
              onChange={(event) => setNote(event.target.value)}
            />
          </label>
        )}
        {ways.length > 1 ? (
          <Picks
            name="payment"
            legend="Metoda płatności"
            options={payments(onlineWays?.length === 0 ? 'Przelew' : 'BLIK, karta')}
            value={way}
            onChange={(value) => setWay(value as PaymentWay)}
          />
        ) : (
          <p className="g-final__way">
            {paysOnline ? 'Płatność online po złożeniu zamówienia' : 'Płatność przy stoliku u obsługi'}
          </p>
        )}
        {paysOnline && onlineWays && onlineWays.length > 1 && (
          <Picks
            name="online"
            legend="Płatność online"
            options={onlineWays.map((value) => ({ value, name: ONLINE_WAYS[value] }))}
            value={onlineWay ?? null}
            onChange={(value) => setChosen(value as OnlineWay)}
          />
        )}
      </div>
      <footer>
        <div role="alert">
          {(problem || !session) && (
            <p className="k-error g-error">
              <CircleAlert aria-hidden /> {problem ?? NO_SESSION}
            </p>
          )}
        </div>
        <p className="g-sum">
          <span>
            Razem
            {table && <small>{tableName(table)}</small>}
          </span>
          <b>{formatAmount(cartTotalAmount)}</b>
        </p>
        <button
          type="button"
          className="k-btn k-btn--primary k-go"
          disabled={!session || isBusy || cartItems.length === 0}
          aria-busy={isBusy}
          aria-label={isBusy ? 'Wysyłanie zamówienia' : undefined}
          onClick={() => void send({ name, note: config.order_notes_enabled ? note : '', paysOnline, onlineWay })}
        >
          {!isBusy && (
            <>
              {paysOnline ? `Zapłać ${formatAmount(cartTotalAmount)}` : 'Wyślij zamówienie'} <ArrowRight aria-hidden />
            </>
          )}
        </button>
      </footer>
    </Sheet>
  )
}
