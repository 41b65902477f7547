import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Field,
  formatMoney,
  formatNumber,
  Loaded,
  MoneyInput,
  NumberInput,
  Picker,
  SearchInput,
  Select,
} from '@/core/ui'
import { formatStock } from '../../shared/units'
import { type DraftLine, lineOf, type PickedLine, settled, VAT_CODES } from './pickedLine'
import { type OfferedProduct, SHORTEST_SEARCH, useProductsForInvoice } from './useProductsForInvoice'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** Offers the products of this branch alone. */
  branchId?: string
  /** For goods that are bought: they begin with what they cost, not with what they are sold for. */
  isPurchase?: boolean
  /** Gets the lines in the order in which they were picked, at least one. */
  onProductsSelected: (lines: PickedLine[]) => void
}

/** Picks several stock products at once, each with a quantity, a price and a rate, for whoever writes a document. */
export function WarehouseProductPicker({ open, onOpenChange, ...rest }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        size="large"
        title={t('invoiceForm.selectFromWarehouse')}
        description={t('invoiceForm.selectProductsToAdd')}
      >
        <Choice {...rest} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Choice({
  branchId,
  isPurchase,
  onProductsSelected,
  onDone,
}: Pick<Props, 'branchId' | 'isPurchase' | 'onProductsSelected'> & { onDone: () => void }) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const [lines, setLines] = useState<ReadonlyMap<string, DraftLine>>(new Map())
  const found = useProductsForInvoice(branchId, search.trim())

  const pick = (offered: OfferedProduct[], chosen: string[]) => {
    const next = new Map(lines)
    for (const product of offered)
      if (!chosen.includes(product.id)) next.delete(product.id)
      else if (!next.has(product.id)) next.set(product.id, lineOf(product, isPurchase))
    setLines(next)
  }
  const change = (id: string, changed: Partial<DraftLine>) =>
    setLines(new Map([...lines].map(([key, line]) => [key, key === id ? { ...line, ...changed } : line])))

  return (
    <>
      <div className="k-form">
        <SearchInput
          aria-label={t('invoiceForm.searchProducts')}
          placeholder={t('invoiceForm.searchProducts')}
          delay={200}
          value={search}
          onValueChange={setSearch}
        />
        <Loaded from={found}>
          {(products) =>
            products.length === 0 ? (
              <p className="k-soft">
                {t(
                  search.trim().length >= SHORTEST_SEARCH ? 'invoiceForm.noProductsFound' : 'invoiceForm.typeToSearch',
                )}
              </p>
            ) : (
              <Picker
                aria-label={t('invoiceForm.selectFromWarehouse')}
                options={products.map((product) => ({
                  value: product.id,
                  label: product.name,
                  note: <About product={product} />,
                  side: formatStock(product.current_quantity, product.unit),
                }))}
                value={[...lines.keys()]}
                onValueChange={(chosen) => pick(products, chosen)}
                fields={(id) => <LineFields line={lines.get(id)!} onChange={(changed) => change(id, changed)} />}
              />
            )
          }
        </Loaded>
      </div>
      <ActionBar apart={<span className="k-soft">{`${t('invoiceForm.selectedProducts')}: ${lines.size}`}</span>}>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button
          variant="primary"
          disabled={lines.size === 0}
          onClick={() => {
            onProductsSelected([...lines.values()].map(settled))
            onDone()
          }}
        >
          {t('invoiceForm.addSelected')}
        </Button>
      </ActionBar>
    </>
  )
}

function About({ product }: { product: OfferedProduct }) {
  const { t } = useLanguage()
  const { inventory_categories, vat_rate, sell_price_net, last_purchase_price } = product
  return [
    inventory_categories?.name,
    vat_rate !== null && `VAT: ${formatNumber(vat_rate)}%`,
    sell_price_net !== null && t('warehouse.soldFor', { price: formatMoney(sell_price_net) }),
    last_purchase_price !== null && t('warehouse.lastBoughtFor', { price: formatMoney(last_purchase_price) }),
  ]
    .filter(Boolean)
    .join(' | ')
}

function LineFields({ line, onChange }: { line: DraftLine; onChange: (changed: Partial<DraftLine>) => void }) {
  const { t } = useLanguage()
  const settle = () => onChange(settled(line))
  return (
    <>
      <Field label={t('invoiceForm.quantity')}>
        <NumberInput
          unit={line.unit}
          value={line.quantity}
          onValueChange={(quantity) => onChange({ quantity })}
          onBlur={settle}
        />
      </Field>
      <Field label={t('invoiceForm.priceNet')}>
        <MoneyInput value={line.price} onValueChange={(price) => onChange({ price })} onBlur={settle} />
      </Field>
      <Field label="VAT">
        <Select
          options={VAT_CODES.map(([value, label]) => ({ value: value as string, label }))}
          value={line.vat_rate}
          onValueChange={(vat_rate) => onChange({ vat_rate })}
        />
      </Field>
    </>
  )
}
