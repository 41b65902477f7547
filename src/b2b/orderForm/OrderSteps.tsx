/*
 * Leads a buyer through an order in five steps: supplier, branch, date, products and summary. The
 * form from useOrderForm is the one source of truth, and each choice changes it and moves the step
 * on. Offers are read from the products step onwards and laid over the cart, which yields the
 * lines at present prices, the products no longer offered and those with a new price. These lists
 * decide which banners show and whether the user may go on. Saving, sending and leaving belong to
 * useFinishOrder.
 */
import { useCallback, useEffect, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Banner, Button, confirm, formatMoney, PageHeader, Steps, useSettledPress } from '@/core/ui'
import { TRADE } from '../shared/pages'
import type { Partner } from '../shared/usePartners'
import { isWhole, type OrderFormLine, totalsOf } from './order/line'
import { useOrderForm } from './order/useOrderForm'
import { useFinishOrder } from './order/useFinishOrder'
import { keepWizardState, type OrderWizardState } from './order/wizardState'
import { Offered } from './products/Offered'
import { ProductStep } from './products/ProductStep'
import { atPresentPrice, useOffers } from './products/useOffers'
import { BranchStep } from './steps/BranchStep'
import { DateStep } from './steps/DateStep'
import { SupplierStep } from './steps/SupplierStep'
import { useStepFocus } from './steps/useStepFocus'
import { SummaryStep } from './summary/SummaryStep'
import './orderForm.css'

const STEPS = [
  'b2b.selectSupplier',
  'b2b.selectDeliveryBranch',
  'b2b.selectDeliveryDate',
  'b2b.stepProducts',
  'b2b.orderSummary',
] as const
/**
 * Steps count from 1, while the Steps bar counts from 0, hence the - 1 and + 1 where the two meet.
 */
const [SUPPLIER, BRANCH, DATE, PRODUCTS, SUMMARY] = [1, 2, 3, 4, 5]

export function OrderSteps({
  start,
  keeper,
  organizationId,
}: {
  start: OrderWizardState
  /** For whom the tab keeps what is entered; null where the address names the order. */
  keeper: string | null
  organizationId: string
}) {
  const { t, count } = useLanguage()
  // The form needs the prices, but the offers can only be read once the form has told the supplier
  // and the branch. The ref breaks this circle: the form gets a function that looks the prices up
  // when it is called.
  const prices = useRef<ReturnType<typeof useOffers>['byProduct']>(undefined)
  // The empty dependency list keeps one function for the life of the component. It still sees new
  // prices, because it reads the ref at each call.
  const priced = useCallback(
    (lines: readonly OrderFormLine[]) => lines.map((line) => atPresentPrice(line, prices.current?.get(line.productId))),
    [],
  )
  const order = useOrderForm(start, organizationId, priced)
  const { form, change, cart, scheduleAutoSave } = order
  const { step, selectedPartnerId, selectedBranchId, cartItems } = form
  // Before the products step the offers are not wanted yet, so byProduct may be missing below.
  const offers = useOffers(selectedPartnerId, organizationId, selectedBranchId, step >= PRODUCTS)
  useEffect(() => {
    // Runs after each new reading of the offers, so a later call of priced uses them.
    prices.current = offers.byProduct
  }, [offers.byProduct])
  const { forget, leave, saveDraft, sendOrder } = useFinishOrder(order, organizationId)
  useEffect(() => {
    // Each change of the form is kept, so what was entered can outlast a reload of the tab. With a
    // null keeper nothing is stored.
    if (keeper) keepWizardState(keeper, form)
  }, [keeper, form])

  // The cart itself keeps the old prices until the user accepts the new ones in the banner; the
  // lines shown and the totals already use the present ones.
  const lines = cartItems.map((line) => atPresentPrice(line, offers.byProduct?.get(line.productId)))
  // Until the offers are there nothing counts as gone; otherwise the whole cart would be reported
  // while they load.
  const gone = offers.byProduct ? cartItems.filter(({ productId }) => !offers.byProduct!.has(productId)) : []
  // Compares by position, which works because lines is mapped from cartItems and keeps its order
  // and length.
  const repriced = lines.filter((line, place) => line.unitPrice !== cartItems[place]!.unitPrice)
  const broken = lines.filter((line) => !isWhole(line))
  const totals = totalsOf(lines)

  // the button that sends the order comes up under a finger that went on twice
  const { dropMistaken } = useSettledPress([step === SUMMARY ? 'send' : 'next'])
  const content = useStepFocus(step)

  const go = (to: number) => {
    change({ step: to })
    window.scrollTo({ top: 0 })
  }
  // Changes the entries and the step in one go, so no render sees the new choice on the old step
  // or the other way round. Products are not chosen this way; they go through the cart.
  const choose = (entries: Partial<OrderWizardState>) => {
    change({ ...entries, step: step + 1 })
    scheduleAutoSave()
  }
  const chooseSupplier = async ({ organizationId: id, name }: Partner) => {
    // A question is needed only when another supplier would cost the user a filled cart. Choosing
    // the same supplier again, or choosing with an empty cart, goes straight on.
    const isOther = id !== selectedPartnerId && cartItems.length > 0
    const question = {
      title: t('b2b.changeSupplierTitle', { name }),
      text: t('b2b.changeSupplierText'),
      action: t('b2b.changeSupplier'),
      danger: false,
    }
    if (isOther && !(await confirm(question))) return
    // The cart is emptied only for another supplier, since its products belong to the old one.
    // When isOther is false the spread adds nothing and the cart stays.
    choose({ selectedPartnerId: id, selectedPartnerName: name, ...(isOther && { cartItems: [] }) })
  }

  // The date step lets the user go on without a day. The products and the summary share the
  // strictest rule: at least one line, full packs, nothing gone and offers that have been read. A
  // product withdrawn while the summary is open therefore also blocks sending.
  const mayGoOn =
    step === SUPPLIER
      ? Boolean(selectedPartnerId)
      : step === BRANCH
        ? Boolean(selectedBranchId)
        : step === DATE || (lines.length > 0 && broken.length === 0 && gone.length === 0 && !offers.offers.isPending)
  // The button for a draft hangs on this alone, so a draft can be saved even with broken packs or
  // products that are gone.
  const hasCart = step >= PRODUCTS && lines.length > 0
  return (
    <>
      <PageHeader
        title={t('b2b.newPurchaseOrder')}
        note={order.isSaving && t('b2b.autoSaving')}
        back={{ to: TRADE, label: t('b2b.backToB2B'), onLeave: forget }}
      />
      <div className="pb-6">
        <Steps steps={STEPS.map((name) => t(name))} value={step - 1} onValueChange={(place) => go(place + 1)} />
      </div>
      {step >= PRODUCTS && gone.length > 0 && (
        <Banner
          className="mb-4"
          tone="wrong"
          action={
            <Button onClick={() => gone.forEach(({ productId }) => cart.removeLine(productId))}>
              {t('b2b.removeFromOrder')}
            </Button>
          }
        >
          <b>{t('b2b.notOfferedNow')}</b> {gone.map(({ productName }) => productName).join(', ')}
        </Banner>
      )}
      {step >= PRODUCTS && repriced.length > 0 && (
        <Banner
          className="mb-4"
          tone="wait"
          action={<Button onClick={() => change({ cartItems: lines })}>{t('b2b.pricesRead')}</Button>}
        >
          <b>{t('b2b.newPrices')}</b>{' '}
          {repriced
            .map((line) => {
              // The line holds the new price, so the old one is looked up in the cart. It is
              // there, because each line was made from a cart item.
              const { unitPrice } = cartItems.find(({ productId }) => productId === line.productId)!
              return `${line.productName}: ${formatMoney(unitPrice)} → ${formatMoney(line.unitPrice)}`
            })
            .join(', ')}
        </Banner>
      )}

      <div ref={content} tabIndex={-1} className="outline-none">
        {step === SUPPLIER && <SupplierStep chosen={selectedPartnerId} onChoose={chooseSupplier} />}
        {step === BRANCH && (
          <BranchStep
            supplierId={selectedPartnerId}
            chosen={selectedBranchId}
            onChoose={({ id, name }) => choose({ selectedBranchId: id, selectedBranchName: name })}
          />
        )}
        {step === DATE && (
          <DateStep
            value={form.expectedDeliveryDate}
            onValueChange={(day) => change({ expectedDeliveryDate: day })}
            onChoose={(day) => choose({ expectedDeliveryDate: day })}
          />
        )}
        {step === PRODUCTS && selectedPartnerId && (
          <Offered offers={offers} isInternal={selectedPartnerId === organizationId}>
            {(offered) => (
              <ProductStep
                {...{ offered, cart, organizationId }}
                entries={order.entries}
                supplierId={selectedPartnerId}
                branchId={selectedBranchId}
                day={form.expectedDeliveryDate}
              />
            )}
          </Offered>
        )}
        {step === SUMMARY && <SummaryStep lines={lines} totals={totals} order={order} />}
      </div>

      <div className="contents" onClickCapture={dropMistaken}>
        <ActionBar
          // the summary has its sums beside the lines
          sum={hasCart && step === PRODUCTS && broken.length === 0 ? totals.gross : undefined}
          label={hasCart && t('b2b.gross')}
          note={hasCart && count(lines.length, 'b2b.productForms')}
          says={
            step === PRODUCTS &&
            broken.length > 0 &&
            t('b2b.withoutFullPacks', { products: broken.map(({ productName }) => productName).join(', ') })
          }
        >
          {step === SUPPLIER ? (
            <Button onClick={leave}>{t('common.cancel')}</Button>
          ) : (
            <Button onClick={() => go(step - 1)}>{t('common.back')}</Button>
          )}
          {hasCart && <Button onClick={saveDraft}>{t('b2b.saveAsDraft')}</Button>}
          {step === SUMMARY ? (
            <Button variant="primary" disabled={!mayGoOn} onClick={sendOrder}>
              {t('b2b.sendOrder')}
            </Button>
          ) : (
            <Button
              variant="primary"
              disabled={!mayGoOn}
              onClick={() => {
                // The step in this handler is still the one being left, even after go has asked
                // for the next. The check below is therefore true on the way from the products to
                // the summary.
                go(step + 1)
                // the summary shows what the supplier asks now
                if (step === PRODUCTS) scheduleAutoSave()
              }}
            >
              {t('common.next')}
            </Button>
          )}
        </ActionBar>
      </div>
    </>
  )
}
