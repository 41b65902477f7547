/*
 * Lets the user switch the receipt of goods on and tie lines of an expense to products of one
 * branch, each with a quantity. It holds no state: every change builds a new `mappings` object,
 * keyed by line id, and hands it to the parent through `onChange`. Null means that the receipt is
 * off, an empty object that it is on with nothing tied yet. Switching it off therefore drops the
 * ties made so far.
 */
import { useLanguage } from '@/core/texts'
import { Checkbox, Field, formatMoney, More, NumberInput, SearchSelect } from '@/core/ui'
import type { ExpenseLine } from '../lines/expenseLine'
import type { StockMappings } from './stockReceipt'
import { useStockProducts } from './useStockProducts'

/** Ties the lines of a new expense to stock products, which come in with it. Without mappings nothing does. */
export function StockReceipt({
  organizationId,
  branch,
  items,
  mappings,
  onChange,
}: {
  organizationId: string
  branch: { id: string; name: string }
  items: ExpenseLine[]
  mappings: StockMappings | null
  onChange: (mappings: StockMappings | null) => void
}) {
  const { t, count } = useLanguage()
  // While the products are not there yet, `products` is undefined rather than empty, so the lines
  // already show, with "don't receive" as their only option. The notice about a branch without
  // products waits for a really empty list.
  const { data: products } = useStockProducts(organizationId, branch.id, mappings !== null)
  // Lines with an empty, zero or negative net amount cannot be tied: a discount of -10 brings no
  // goods.
  const received = items.filter(({ amount_net }) => (amount_net ?? 0) > 0)
  // Counted among the received lines only, so a mapping left on a line whose amount has since
  // dropped to 0 is not part of the note.
  const tied = received.filter(({ id }) => mappings?.[id])

  return (
    <More
      title={t('expenses.warehouseReceipt')}
      note={tied.length ? count(tied.length, 'expenses.receivedLines') : t('expenses.noReceipt')}
    >
      <div className="grid gap-4 pb-4">
        <div>
          <Checkbox
            label={t('expenses.receiveToWarehouse', { branch: branch.name })}
            value={mappings !== null}
            onValueChange={(isOn) => onChange(isOn ? {} : null)}
          />
          <p className="k-help">{t('expenses.receiveToWarehouseHint')}</p>
        </div>
        {mappings &&
          (products?.length === 0 ? (
            <p className="text-amber">{t('expenses.noWarehouseProductsInBranch')}</p>
          ) : received.length === 0 ? (
            <p className="k-soft">{t('expenses.noItemsToMap')}</p>
          ) : (
            received.map(({ id, description, amount_net }) => {
              // Undefined both for a line never tied and for one set back to "don't receive",
              // which keeps its key with an undefined value. A first product starts with quantity
              // 1, and changing to another product keeps the quantity typed before.
              const mapping = mappings[id]
              const unit = products?.find((product) => product.id === mapping?.productId)?.unit
              return (
                <div key={id} className="grid grid-cols-[minmax(0,1fr)_8rem] gap-3">
                  <Field
                    label={`${description || t('expenseItems.line', { n: items.findIndex((line) => line.id === id) + 1 })}, ${formatMoney(amount_net!)} ${t('common.net')}`}
                  >
                    <SearchSelect
                      placeholder={t('expenses.dontReceive')}
                      options={[
                        { value: '', label: t('expenses.dontReceive') },
                        ...(products ?? []).map((product) => ({
                          value: product.id,
                          label: `${product.name} (${product.unit})`,
                          note: product.inventory_categories?.name,
                        })),
                      ]}
                      value={mapping?.productId ?? ''}
                      onValueChange={(productId) =>
                        onChange({
                          ...mappings,
                          [id]: productId ? { productId, quantity: mapping?.quantity ?? 1 } : undefined,
                        })
                      }
                    />
                  </Field>
                  {mapping && (
                    <Field label={t('expenses.receiptQuantity')}>
                      <NumberInput
                        decimals={3}
                        unit={unit}
                        value={mapping.quantity}
                        onValueChange={(quantity) => onChange({ ...mappings, [id]: { ...mapping, quantity } })}
                        onBlur={() => !mapping.quantity && onChange({ ...mappings, [id]: { ...mapping, quantity: 1 } })}
                      />
                    </Field>
                  )}
                </div>
              )
            })
          ))}
      </div>
    </More>
  )
}
