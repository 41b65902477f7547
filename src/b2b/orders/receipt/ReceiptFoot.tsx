/*
 * Sums up the receipt and sends it off. It follows the whole receipt store, so an entry on any
 * line leads to a new count of empty, differing and unmapped ones by summaryOf. An empty field
 * blocks the confirmation, while an unmapped product only leads to a question. After that,
 * receiptOf turns the entries into what useTakeIn sends.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, confirm } from '@/core/ui'
import type { Taking } from '../lines/LineRow'
import type { TradeOrder } from '../records/useTradeOrder'
import { receiptOf, summaryOf, useEntry } from './receipt'
import { useTakeIn } from './useTakeIn'

/** What the entries come to, and the button that takes the goods in. */
export function ReceiptFoot({ order, taking: { receipt, buyer } }: { order: TradeOrder; taking: Taking }) {
  const { t, count } = useLanguage()
  const entries = useEntry(receipt, (all) => all)
  const { lines } = order
  const { empty, different, unmapped } = summaryOf(entries, lines, buyer.suggestions)
  const take = useTakeIn(order)
  const [isAdding, setAdding] = useState(false)
  // Before products and mappings have loaded there are no suggestions, and lines that have a match
  // would be sent without a product.
  const isReady = buyer.isKnown && empty.length === 0

  // a company that has just begun has no products yet
  const addAll = async () => {
    setAdding(true)
    // add reports a failure itself and returns what it had made until then, so the finished
    // products are entered and the button is freed again.
    const added = await buyer.add!(unmapped)
    receipt.set(({ products }) => ({ products: { ...products, ...added } }))
    setAdding(false)
  }

  const confirmReceipt = async () => {
    // With nothing unmapped the question is skipped.
    const isSure =
      unmapped.length === 0 ||
      (await confirm({
        title: count(unmapped.length, 'b2b.unmappedQuestion'),
        text: t('b2b.unmappedText'),
        action: t('b2b.confirmReceipt'),
        keep: t('b2b.backToLines'),
        danger: false,
      }))
    // Reads the store at this moment, as the entries of this render may be older than the answer
    // to the question.
    if (isSure) await take(receiptOf(receipt.get(), lines, buyer.suggestions))
  }
  return (
    <ActionBar
      says={
        <>
          {t('b2b.entered', { entered: lines.length - empty.length, total: lines.length })}
          {different > 0 && `, ${count(different, 'b2b.differences')}`}.{' '}
          {buyer.isKnown && unmapped.length > 0 && (
            <>
              <span className="text-amber">{count(unmapped.length, 'b2b.unmappedWarning')}</span>{' '}
              {buyer.add && (
                <button type="button" disabled={isAdding} onClick={addAll}>
                  {t('b2b.addAllToStock')}
                </button>
              )}
            </>
          )}{' '}
          {empty.length > 0 && <span className="text-red">{t('b2b.fillAll')}</span>}
          {buyer.error && <span className="text-red">{t('b2b.noBuyerProducts')}</span>}
        </>
      }
    >
      <Button onClick={() => receipt.set({ quantities: {} })}>{t('b2b.allAsShipped')}</Button>
      <Button variant="primary" disabled={!isReady} onClick={confirmReceipt}>
        {t('b2b.confirmReceipt')}
      </Button>
    </ActionBar>
  )
}
