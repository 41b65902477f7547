import { useMemo } from 'react'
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
import { type BulkReceiptLine, createEmptyReceiptLine, valueOf, withProduct } from './lines'
import { useReceivableProducts } from './useReceivableProducts'

/** What came, how much of it and, for whoever may see that, at what price. */
export function BulkReceiptLines({
  branchId,
  lines,
  onChange,
  onSupplier,
}: {
  branchId: string | null
  lines: BulkReceiptLine[]
  onChange: (change: (lines: BulkReceiptLine[]) => BulkReceiptLine[]) => void
  /** Hears who usually brings a product that was chosen. */
  onSupplier: (contractor: string) => void
}) {
  const { t } = useLanguage()
  const { seesPurchasePrices } = useStockRights()
  const { data: products = [] } = useReceivableProducts(branchId)
  const options = useMemo(
    () =>
      products.map(({ id, name, unit, current_quantity }): Option<string> => ({
        value: id,
        label: `${name} (${unit})`,
        note: t('warehouse.bulkReceipt.stock', { stock: formatStock(current_quantity, unit) }),
      })),
    [products, t],
  )
  const taken = lines.map(({ product }) => product?.id).join()
  const free = useMemo(() => {
    const chosen = new Set(taken.split(','))
    return options.filter(({ value }) => !chosen.has(value))
  }, [options, taken])

  const change = (id: string, next: (line: BulkReceiptLine) => BulkReceiptLine) =>
    onChange((now) => now.map((line) => (line.id === id ? next(line) : line)))
  const choose = (id: string, productId: string) => {
    const product = products.find((one) => one.id === productId)!
    change(id, (line) => (line.product?.id === productId ? line : withProduct(line, product)))
    if (product.default_contractor_id) onSupplier(product.default_contractor_id)
  }

  const columns: LedgerColumn<BulkReceiptLine>[] = [
    {
      key: 'product',
      head: t('warehouse.product'),
      cell: ({ id, product }) => {
        const own = product && { value: product.id, label: `${product.name} (${product.unit})` }
        return (
          <SearchSelect
            aria-label={t('warehouse.product')}
            placeholder={t('warehouse.bulkReceipt.chooseProduct')}
            searchPlaceholder={t('warehouse.bulkReceipt.searchProduct')}
            nothingFound={t('warehouse.bulkReceipt.noProduct')}
            options={own ? [own, ...free] : free}
            value={product?.id ?? null}
            onValueChange={(chosen) => choose(id, chosen)}
          />
        )
      },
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
          onValueChange={(typed) => change(id, (line) => ({ ...line, quantity: typed }))}
        />
      ),
    },
  ]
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
          onValueChange={(typed) => change(id, (line) => ({ ...line, unitPrice: typed }))}
        />
      ),
    })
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
      onAdd={() => onChange((now) => [...now, createEmptyReceiptLine()])}
      onRemove={lines.length > 1 ? ({ id }) => onChange((now) => now.filter((line) => line.id !== id)) : undefined}
    />
  )
}
