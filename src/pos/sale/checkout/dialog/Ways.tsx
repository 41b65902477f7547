/*
 * Lets the cashier pick the payment method and add what else belongs to the sale: a discount, a
 * buyer, a locator, loyalty. The choices live in the sale, while the store behind openPanel knows
 * only which single panel is open. A button can therefore stay down with its panel closed, because
 * chosen looks at the sale and aria-expanded at the panel.
 */
import { BadgePercent, Building2, MapPin } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { paymentMethodIcon } from '@/pos/catalog'
import { sale, useSale } from '../../cart/state'
import { LoyaltyPanel } from '../../loyalty/LoyaltyPanel'
import { useTill } from '../../screen/TillProvider'
import { usePaymentMethods } from '../methods'
import { askForInvoice, chooseMethod } from './choices'
import { Choice } from './Choice'
import { openPanel, togglePanel, useOpenPanel } from './panel'

/** What else can be said about a sale, each with its panel in the middle. */
function More() {
  const { t } = useLanguage()
  const { branchId, startData, useCustomerLocator } = useTill()
  // One value serves all the buttons, so opening one panel closes the one before it.
  const panel = useOpenPanel()
  const customer = useSale(({ loyaltyCustomer }) => loyaltyCustomer)
  const reward = useSale(({ loyaltyReward }) => loyaltyReward)
  const discount = useSale(({ selectedDiscount }) => selectedDiscount)
  // A press on the buyer button has three outcomes. Without a request it sets one and opens the
  // panel; with a request and the panel not open it only brings the panel back; with both it
  // withdraws the request, and askForInvoice then clears invoiceBuyer too.
  const isInvoiced = useSale(({ invoiceRequested }) => invoiceRequested)
  // Trimmed, so that a locator of spaces alone counts as none: the button stays up and keeps its
  // general label.
  const locator = useSale(({ locatorNumber }) => locatorNumber.trim())
  return (
    <div className="k-ways__more">
      {startData.discounts.length > 0 && (
        <Choice
          icon={BadgePercent}
          chosen={discount !== null}
          aria-expanded={panel === 'discount'}
          onClick={() => togglePanel('discount')}
        >
          {t('pos.discount')}
        </Choice>
      )}
      <Choice
        icon={Building2}
        chosen={isInvoiced}
        aria-expanded={panel === 'buyer'}
        onClick={() => (isInvoiced && panel !== 'buyer' ? openPanel('buyer') : askForInvoice(!isInvoiced))}
      >
        {t('pos.nipReceipt')}
      </Choice>
      {useCustomerLocator && (
        <Choice
          icon={MapPin}
          chosen={locator !== ''}
          aria-expanded={panel === 'locator'}
          onClick={() => togglePanel('locator')}
        >
          {locator || t('till.locator')}
        </Choice>
      )}
      <LoyaltyPanel
        branchId={branchId}
        customer={customer}
        appliedCode={reward}
        onCustomerChange={(loyaltyCustomer) => sale.set({ loyaltyCustomer })}
        onCodeChange={(loyaltyReward) => sale.set({ loyaltyReward })}
      />
    </div>
  )
}

/** The ways to pay, and below them what is seldom needed. */
export function Ways() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const chosen = useSale(({ paymentMethodCode }) => paymentMethodCode)
  // In a mixed payment each part carries its own method, so the single choice is hidden. The code
  // chosen before stays in the sale meanwhile, as payInParts does not touch it.
  const isMixed = useSale(({ mixedPayment }) => mixedPayment)
  return (
    <div className="k-ways">
      {!isMixed && (
        <fieldset className="k-ways__methods" aria-label={t('till.wayToPay')}>
          {methods.map((method) => (
            <Choice
              key={method.id}
              icon={paymentMethodIcon(method.icon)}
              chosen={chosen === method.code}
              onClick={() => chooseMethod(method)}
            >
              {method.name}
            </Choice>
          ))}
        </fieldset>
      )}
      <More />
    </div>
  )
}
