/*
 * Edits the product lines of a delivery inside a form owned by the parent. The lines come in as a
 * prop, but each change is written back to the form as a whole new array, and the parent's watch
 * brings it round again. A product stands on one line at most, because the choices of a line leave
 * out what the others have taken. Much of the memoising serves the product fields, which would
 * otherwise render again at each keystroke in an amount.
 */
import { memo, useCallback, useMemo } from 'react'
import { useLanguage } from '@/core/texts'
import {
  formatMoney,
  formatNumber,
  Ledger,
  type LedgerColumn,
  MoneyInput,
  NumberInput,
  type Option,
  SearchSelect,
} from '@/core/ui'
import { useStockRights } from '../shared/useStockRights'
import { formatStock } from '../shared/units'
import { type BulkReceiptLine, createEmptyReceiptLine, type DeliveryForm, valueOf, withProduct } from './lines'
import { type ReceivableProduct, useReceivableProducts } from './useReceivableProducts'

/** What came, how much of it and, for whoever may see that, at what price. */
export function BulkReceiptLines({
  form,
  branchId,
  lines,
}: {
  form: DeliveryForm
  branchId: string | null
  lines: BulkReceiptLine[]
}) {
  const { t } = useLanguage()
  const { seesPurchasePrices } = useStockRights()
  const { data: products = [], isPending, isError } = useReceivableProducts(branchId)
  const options = useMemo(
    () =>
      products.map(({ id, name, unit, current_quantity }): Option<string> => ({
        value: id,
        label: `${name} (${unit})`,
        note: t('warehouse.bulkReceipt.stock', { stock: formatStock(current_quantity, unit) }),
      })),
    [products, t],
  )
  // A string is compared by its content, unlike the array of lines, which is new after each
  // change. Lines with p1 and p4 give "p1,p4" before and after an amount is typed, so `free` keeps
  // its identity and the memoised fields are left alone.
  const taken = lines.map(({ product }) => product?.id).join()
  const free = useMemo(() => {
    const chosen = new Set(taken.split(','))
    return options.filter(({ value }) => !chosen.has(value))
  }, [options, taken])

  const write = (changed: BulkReceiptLine[]) => form.setValue('lines', changed, { shouldDirty: true })
  // Reads the current lines from the form rather than from the prop, so two changes before the
  // next render do not overwrite each other. An id that is on no line changes nothing.
  const change = (id: string, entry: Partial<BulkReceiptLine>) =>
    write(form.getValues('lines').map((line) => (line.id === id ? { ...line, ...entry } : line)))
  // Has to keep its identity between renders, or the memo of `ProductChoice` would be useless; it
  // changes only with the form or the products.
  const choose = useCallback(
    (id: string, productId: string) => {
      const product = products.find((one) => one.id === productId)!
      // Choosing the product a line already has leaves that line as it is.
      const chosen = form
        .getValues('lines')
        .map((line) => (line.id === id && line.product?.id !== productId ? withProduct(line, product) : line))
      form.setValue('lines', chosen, { shouldDirty: true })
      // The usual supplier of a product is filled in only while none is chosen, so the first
      // product that has one decides, and a choice made by hand is not overwritten.
      if (product.default_contractor_id && !form.getValues('contractor_id'))
        form.setValue('contractor_id', product.default_contractor_id, { shouldDirty: true })
    },
    [form, products],
  )
  // A failure is checked before loading, and only a list that has arrived may claim that there is
  // no such product.
  const nothingFound = t(
    isError ? 'errors.loadFailed' : isPending ? 'common.loading' : 'warehouse.bulkReceipt.noProduct',
  )

  const columns: LedgerColumn<BulkReceiptLine>[] = [
    {
      key: 'product',
      head: t('warehouse.product'),
      cell: ({ id, product }) => (
        <ProductChoice lineId={id} product={product} free={free} nothingFound={nothingFound} onChoose={choose} />
      ),
    },
    {
      key: 'quantity',
      head: t('warehouse.quantity'),
      money: true,
      width: '8rem',
      cell: ({ id, product, quantity }) => (
        <NumberInput
          aria-label={t('warehouse.quantity')}
          unit={product?.unit}
          value={quantity}
          onValueChange={(typed) => change(id, { quantity: typed })}
        />
      ),
    },
  ]
  // Without the right to see purchase prices the column is not there at all, rather than empty or
  // locked.
  if (seesPurchasePrices)
    columns.push({
      key: 'price',
      head: t('warehouse.unitPrice'),
      money: true,
      width: '8rem',
      cell: ({ id, unitPrice }) => (
        <MoneyInput
          aria-label={t('warehouse.unitPrice')}
          value={unitPrice}
          onValueChange={(typed) => change(id, { unitPrice: typed })}
        />
      ),
    })
  // With one line left there is no `onRemove`, so the last line cannot be taken away.
  return (
    <Ledger
      aria-label={t('warehouse.bulkReceipt.products')}
      lines={lines}
      columns={columns}
      paper={(line) => ({
        title: line.product?.name ?? t('warehouse.bulkReceipt.chooseProduct'),
        sum: line.quantity === null ? '' : `${formatNumber(line.quantity)} ${line.product?.unit ?? ''}`,
        note: line.unitPrice !== null && `${formatMoney(line.unitPrice)} · ${formatMoney(valueOf(line))}`,
      })}
      addLabel={t('warehouse.bulkReceipt.addProduct')}
      onAdd={() => write([...lines, createEmptyReceiptLine()])}
      onRemove={lines.length > 1 ? ({ id }) => write(lines.filter((line) => line.id !== id)) : undefined}
    />
  )
}

/** Typing an amount leaves the choices of all the other lines alone. */
const ProductChoice = memo(function ProductChoice({
  lineId,
  product,
  free,
  nothingFound,
  onChoose,
}: {
  /**
   * Passed as a plain string next to the shared `onChoose`: a closure made per line would be new
   * on each render and defeat the memo.
   */
  lineId: string
  product: ReceivableProduct | null
  /** Products that stand on no line yet. */
  free: Option<string>[]
  nothingFound: string
  onChoose: (lineId: string, productId: string) => void
}) {
  const { t } = useLanguage()
  // The product of this line counts as taken and is missing from `free`, so it is put back in
  // front. With p1 here and p4 on another line, the choices are p1 and whatever is free, but not
  // p4.
  const own = product && { value: product.id, label: `${product.name} (${product.unit})` }
  return (
    <SearchSelect
      aria-label={t('warehouse.product')}
      placeholder={t('warehouse.bulkReceipt.chooseProduct')}
      searchPlaceholder={t('warehouse.bulkReceipt.searchProduct')}
      nothingFound={nothingFound}
      options={own ? [own, ...free] : free}
      value={product?.id ?? null}
      onValueChange={(chosen) => onChoose(lineId, chosen)}
    />
  )
})
