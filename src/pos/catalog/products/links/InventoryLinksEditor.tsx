/*
 * Links stock products to one target, each with the quantity that a sale deducts. The links and
 * the branch's active stock are read by separate queries, and the dialog offers the stock that is
 * not linked yet. A new link is collected in local state and sent by save, while quantities of
 * existing links are edited in their rows and written straight through the change mutation. After
 * each successful mutation the links are refreshed, which updates the rows and the choices.
 */
import { useState } from 'react'
import { Field, notify, SearchSelect, TextInput } from '@/core/ui'
import type { LinkTarget } from '../../records/records'
import { AddLinkDialog } from './AddLinkDialog'
import { LinkList, LinkRow } from './LinkList'
import { parseQuantity } from './quantity'
import { QuantityInput } from './QuantityInput'
import { useInventoryLinks, useInventoryProducts } from './useLinks'

/** What each sale takes off the stock; every change is stored at once. */
export function InventoryLinksEditor({
  type,
  targetId,
  branchId,
  perKilogram = false,
}: {
  type: LinkTarget
  targetId: string
  /**
   * Limits the products on offer to this branch's stock; the links themselves are read by target
   * alone.
   */
  branchId: string
  /** it is sold by weight */
  perKilogram?: boolean
}) {
  const { links, add, change, remove } = useInventoryLinks(type, targetId)
  // stock is an empty list while loading as well, so isSuccess is what tells a branch without
  // products from one whose products have not arrived yet.
  const { data: stock = [], isSuccess } = useInventoryProducts(branchId)
  const [open, setOpen] = useState(false)
  const [productId, setProductId] = useState<string | null>(null)
  // Kept as text so that unfinished input such as "0." can stand in the field; it becomes a number
  // only in save.
  const [quantity, setQuantity] = useState('1')

  // Built from the ids stored in the links, not from the joined products, so a link counts even
  // when its product is missing from the stock list.
  const linked = new Set(links.data?.map(({ inventory_product_id }) => inventory_product_id))
  const free = stock.filter(({ id }) => !linked.has(id))

  // Both opening and closing put the form back to no product and a quantity of 1.
  const begin = (isOpen: boolean) => {
    setOpen(isOpen)
    setProductId(null)
    setQuantity('1')
  }
  const save = () => {
    // An empty field or "0" becomes 1 here, so the check below rejects only negative numbers: "-2"
    // brings the error, "0" is stored as 1.
    const deduction_qty = parseQuantity(quantity)
    if (!productId) return notify.error('Wybierz produkt magazynowy')
    if (deduction_qty < 0) return notify.error('Ilość musi być większa od 0')
    // Closing waits for success, so a refused add leaves the product and the quantity in the
    // dialog.
    add.mutate({ inventory_product_id: productId, deduction_qty }, { onSuccess: () => begin(false) })
  }

  return (
    <>
      <LinkList
        title="Powiązania z magazynem"
        none={
          isSuccess && stock.length === 0
            ? 'W magazynie tego lokalu nie ma jeszcze produktów. Dodaj je na stronie Magazyn.'
            : 'Brak powiązań z magazynem'
        }
        from={links}
        isComplete={free.length === 0}
        onAdd={() => begin(true)}
      >
        {({ id, inventory_product, deduction_qty }) => {
          // The joined product can be null, in which case the row keeps a fallback name and can
          // still be removed. The warning compares with false strictly, so a missing product does
          // not count as one taken out of the stock.
          const name = inventory_product?.name ?? 'Nieznany produkt'
          return (
            <LinkRow
              name={name}
              warning={inventory_product?.is_active === false && 'Usunięty z magazynu. Wybierz inny produkt.'}
              onRemove={() => remove.mutate(id)}
            >
              <QuantityInput
                label={`Ilość: ${name}`}
                value={deduction_qty}
                onChange={(changed, undo) => change.mutate({ id, deduction_qty: changed }, { onError: undo })}
              />
              <span className="min-w-8 text-sm text-soft">
                {inventory_product?.unit ?? 'szt'}
                {perKilogram && ' na 1 kg'}
              </span>
            </LinkRow>
          )
        }}
      </LinkList>
      <AddLinkDialog
        open={open}
        onOpenChange={begin}
        title="Dodaj powiązanie z magazynem"
        description={
          perKilogram
            ? 'Wybierz produkt magazynowy i określ ilość do odjęcia na każdy sprzedany kilogram.'
            : 'Wybierz produkt magazynowy i określ ilość do odjęcia przy każdej sprzedaży.'
        }
        isChosen={productId !== null}
        isAdding={add.isPending}
        onAdd={save}
      >
        <Field label="Produkt magazynowy">
          <SearchSelect
            options={free.map(({ id, name, unit }) => ({ value: id, label: `${name} (${unit})` }))}
            value={productId}
            onValueChange={setProductId}
            placeholder="Wyszukaj produkt..."
            searchPlaceholder="Wpisz nazwę produktu..."
            nothingFound="Nie znaleziono produktów"
          />
        </Field>
        <Field
          label={perKilogram ? 'Ilość do odjęcia na 1 kg sprzedaży' : 'Ilość do odjęcia przy sprzedaży'}
          help="Obsługuje wartości dziesiętne, np. 0.5 lub 0.25"
        >
          <TextInput inputMode="decimal" placeholder="np. 0.5" value={quantity} onValueChange={setQuantity} />
        </Field>
      </AddLinkDialog>
    </>
  )
}
