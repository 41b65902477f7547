/*
 * Lists the deposits linked to one target with their sum, and adds another through a dialog. Two
 * queries feed it, the stored links and the selectable types, and the picker offers the types that
 * are not linked yet. Only the open flag and the picked id are local state; adding and removing go
 * through mutations that refresh the stored links.
 */
import { useState } from 'react'
import { Field, notify, SearchSelect } from '@/core/ui'
import { formatFee } from '../../records/values'
import { AddLinkDialog } from './AddLinkDialog'
import { LinkList, LinkRow } from './LinkList'
import { type ChargeTarget, useDepositLinks, useDepositTypes } from './useLinks'

/** The deposits on a product's containers, one of each for every piece; every change is stored at once. */
export function DepositLinksEditor({
  type,
  targetId,
  targetName,
}: {
  type: ChargeTarget
  targetId: string
  /**
   * Used only in the dialog's description; without it a general text stands there.
   */
  targetName?: string
}) {
  const { links, add, remove } = useDepositLinks(type, targetId)
  const { data: types = [] } = useDepositTypes()
  const [open, setOpen] = useState(false)
  const [typeId, setTypeId] = useState<string | null>(null)

  // Until the links are loaded the set is empty. While the types load, free is empty too, which
  // keeps the list's add button disabled.
  const linked = new Set(links.data?.map(({ deposit_type_id }) => deposit_type_id))
  const free = types.filter(({ id }) => !linked.has(id))
  // A link whose deposit type is missing counts as 0: amounts of 0.5 and 1 and one missing type
  // add up to 1.5.
  const total = (links.data ?? []).reduce((sum, { deposit_type }) => sum + (deposit_type?.amount ?? 0), 0)

  // Runs on opening, on cancelling and after a successful add, so a choice is not carried over to
  // the next opening.
  const begin = (isOpen: boolean) => {
    setOpen(isOpen)
    setTypeId(null)
  }
  const save = () => {
    if (!typeId) return notify.error('Wybierz typ kaucji')
    // The dialog closes on success only; after a failure it stays open with the choice kept, ready
    // for another try.
    add.mutate(typeId, { onSuccess: () => begin(false) })
  }

  return (
    <>
      <LinkList
        title="Kaucje ustawowe"
        none="Brak przypisanych kaucji"
        from={links}
        isComplete={free.length === 0}
        onAdd={() => begin(true)}
        total={`Suma kaucji: ${formatFee(total)}`}
      >
        {({ id, deposit_type }) => (
          <LinkRow name={deposit_type?.name ?? 'Nieznany typ kaucji'} onRemove={() => remove.mutate(id)}>
            <span className="k-money text-sm">{formatFee(deposit_type?.amount ?? 0)}</span>
          </LinkRow>
        )}
      </LinkList>
      <AddLinkDialog
        open={open}
        onOpenChange={begin}
        title="Dodaj kaucję"
        description={targetName ? `Przypisz kaucję ustawową do: ${targetName}` : 'Wybierz typ kaucji do przypisania.'}
        isChosen={typeId !== null}
        isAdding={add.isPending}
        onAdd={save}
      >
        <Field label="Typ kaucji">
          <SearchSelect
            options={free.map(({ id, name, amount }) => ({ value: id, label: `${name} (${formatFee(amount)})` }))}
            value={typeId}
            onValueChange={setTypeId}
            placeholder="Wyszukaj typ kaucji..."
            searchPlaceholder="Wpisz nazwę kaucji..."
            nothingFound="Nie znaleziono typów kaucji"
          />
        </Field>
        <p className="text-sm text-soft">
          Kaucja ustawowa nie podlega VAT i nie zwiększa obrotu. Kwota kaucji jest stała i nie podlega rabatom.
          Drukowana w części niefiskalnej paragonu.
        </p>
      </AddLinkDialog>
    </>
  )
}
