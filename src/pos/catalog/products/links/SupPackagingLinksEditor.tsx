/*
 * Manages the packaging linked to one target: how much goes with each piece, whether the customer
 * may decline it and whether its price is included in the product's. Rows edit stored links
 * directly, and each edit sends only the fields that changed. The dialog gathers a new link in a
 * single entry object, which save checks, converts and inserts. Successful mutations refresh the
 * links, and from these the rows, the total and the packaging still on offer are derived again.
 */
import { useState } from 'react'
import { Badge, Field, notify, SearchSelect, Switch, TextInput } from '@/core/ui'
import { round2 } from '@/core/money'
import { formatFee } from '../../records/values'
import { AddLinkDialog } from './AddLinkDialog'
import { LinkList, LinkRow } from './LinkList'
import { parseQuantity } from './quantity'
import { QuantityInput } from './QuantityInput'
import { type ChargeTarget, type SupLinkValues, useSupLinks, useSupPackagingTypes } from './useLinks'

/**
 * The blank form, shared by all openings. It must not be mutated; the fields replace the entry
 * with a changed copy instead. The quantity is text here and becomes a number in save.
 */
const unset = { sup_packaging_id: null as string | null, quantity: '1', is_optional: false, include_in_price: false }

/** The packaging that goes out with each piece; every change is stored at once. */
export function SupPackagingLinksEditor({
  type,
  targetId,
  targetName,
}: {
  type: ChargeTarget
  targetId: string
  targetName?: string
}) {
  // Nothing from links is copied into local state, so a switch in a row shows the stored value and
  // moves once the refreshed links arrive.
  const { links, add, change, remove } = useSupLinks(type, targetId)
  const { data: types = [] } = useSupPackagingTypes()
  const [open, setOpen] = useState(false)
  const [entry, setEntry] = useState(unset)

  // Each packaging can be linked once; what is linked already disappears from the picker, and when
  // nothing is left the add button is disabled.
  const linked = new Set(links.data?.map(({ sup_packaging_id }) => sup_packaging_id))
  const free = types.filter(({ id }) => !linked.has(id))
  // Price times quantity, so 0.25 for each of 3 pieces gives 0.75; a link without its packaging
  // record gives 0. Both the badge of a row and the total use this rounded amount, which keeps the
  // total equal to the sum of the badges.
  const amountOf = (link: { quantity: number; sup_packaging: { sell_price_gross: number } | null }) =>
    round2((link.sup_packaging?.sell_price_gross ?? 0) * link.quantity)
  // Every link counts, including optional packaging and packaging whose price is already part of
  // the product's.
  const total = (links.data ?? []).reduce((sum, link) => sum + amountOf(link), 0)

  // Starts from the blank entry each time, so neither a cancelled form nor the one just saved
  // shows up again.
  const begin = (isOpen: boolean) => {
    setOpen(isOpen)
    setEntry(unset)
  }
  const save = () => {
    // The id is split off so that its check narrows it from null to a string before the insert.
    const { sup_packaging_id, ...values } = entry
    // Empty or zero input gives 1, so only a negative number reaches the error two lines below.
    const quantity = parseQuantity(values.quantity)
    if (!sup_packaging_id) return notify.error('Wybierz opakowanie SUP')
    if (quantity < 0) return notify.error('Ilość musi być większa od 0')
    // The numeric quantity has to come after the spread, because values still holds the typed text
    // under the same name. With "0.5" typed, the insert gets 0.5 and the two flags as chosen.
    add.mutate({ ...values, quantity, sup_packaging_id }, { onSuccess: () => begin(false) })
  }
  // For the switches, which need no undo: they hold no value of their own, so after a refused
  // change they still show what is stored. The quantity field keeps what was typed and therefore
  // passes its own undo to the mutation.
  const set = (id: string, values: Partial<SupLinkValues>) => change.mutate({ id, ...values })

  return (
    <>
      <LinkList
        title="Opakowania SUP"
        none="Brak przypisanych opakowań SUP"
        from={links}
        isComplete={free.length === 0}
        onAdd={() => begin(true)}
        total={`Suma SUP: ${formatFee(total)}`}
      >
        {(link) => {
          const { id, sup_packaging, is_optional, include_in_price } = link
          // The fallback name also goes into the labels of the quantity field and the remove
          // button, so a link without its packaging record can still be found and removed.
          const name = sup_packaging?.name ?? 'Nieznane opakowanie'
          return (
            <>
              <LinkRow name={name} onRemove={() => remove.mutate(id)}>
                <QuantityInput
                  label={`Ilość: ${name}`}
                  value={link.quantity}
                  onChange={(quantity, undo) => change.mutate({ id, quantity }, { onError: undo })}
                />
                <span className="text-sm text-soft">szt</span>
                <Badge>{formatFee(amountOf(link))}</Badge>
              </LinkRow>
              <Switch
                value={is_optional}
                onValueChange={(on) => set(id, { is_optional: on })}
                label={
                  <span className="text-sm">
                    Klient może odmówić (własne opakowanie) {is_optional && <Badge>opcjonalne</Badge>}
                  </span>
                }
              />
              <Switch
                value={include_in_price}
                onValueChange={(on) => set(id, { include_in_price: on })}
                label={
                  <span className="text-sm">
                    Zawarte w cenie produktu (niewidoczne dla klienta) {include_in_price && <Badge>w cenie</Badge>}
                  </span>
                }
              />
            </>
          )
        }}
      </LinkList>
      <AddLinkDialog
        open={open}
        onOpenChange={begin}
        title="Dodaj opakowanie SUP"
        description={
          targetName
            ? `Przypisz opakowanie SUP do: ${targetName}`
            : 'Wybierz opakowanie SUP i określ ilość na 1 sztukę produktu.'
        }
        isChosen={entry.sup_packaging_id !== null}
        isAdding={add.isPending}
        onAdd={save}
      >
        <Field label="Opakowanie SUP">
          <SearchSelect
            options={free.map(({ id, name, sell_price_gross }) => ({
              value: id,
              label: `${name} (${formatFee(sell_price_gross)})`,
            }))}
            value={entry.sup_packaging_id}
            onValueChange={(sup_packaging_id) => setEntry({ ...entry, sup_packaging_id })}
            placeholder="Wyszukaj opakowanie..."
            searchPlaceholder="Wpisz nazwę opakowania..."
            nothingFound="Nie znaleziono opakowań"
          />
        </Field>
        <Field label="Ilość na 1 szt. produktu" help="Ile sztuk tego opakowania przypada na 1 sprzedany produkt">
          <TextInput
            inputMode="decimal"
            placeholder="np. 1 lub 0.5"
            value={entry.quantity}
            onValueChange={(quantity) => setEntry({ ...entry, quantity })}
          />
        </Field>
        <Field help="Klient może odmówić (ma własne opakowanie)">
          <Switch
            label="Opakowanie opcjonalne"
            value={entry.is_optional}
            onValueChange={(is_optional) => setEntry({ ...entry, is_optional })}
          />
        </Field>
        <Field help="Opłata SUP wliczona w cenę, niewidoczna osobno">
          <Switch
            label="Zawarte w cenie produktu"
            value={entry.include_in_price}
            onValueChange={(include_in_price) => setEntry({ ...entry, include_in_price })}
          />
        </Field>
        <p className="text-sm text-soft">
          <strong>VAT:</strong> Stawka VAT dla opłaty SUP zostanie automatycznie pobrana z produktu/wariantu przy
          sprzedaży.
        </p>
      </AddLinkDialog>
    </>
  )
}
