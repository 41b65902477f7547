import { useState } from 'react'
import { Badge, confirm } from '@/core/ui'
import { formatFee, POS_VAT_RATE_OPTIONS } from '../../records/values'
import { nextPlace } from '../charges/carriers'
import { ChargeDialog, type DialogState } from '../charges/ChargeDialog'
import { EntryList } from '../entries/EntryList'
import { EntryRow } from '../entries/EntryRow'
import { useDeleteEntry } from '../entries/useEntryChanges'
import { SupPackagingForm } from './SupPackagingForm'
import { supEntries, type SupPackagingType, useAllSupPackagingTypes, useSupCarriers } from './supPackaging'

export const SupPackagingDialog = (dialog: DialogState) => (
  <ChargeDialog
    {...dialog}
    title="Opakowania SUP"
    description="Zarządzaj listą opakowań jednorazowych objętych opłatą SUP, którą gość płaci za jednorazowy plastik."
    typesTitle="Opakowania"
    types={<SupPackagingTypes />}
    useCarriers={useSupCarriers}
    noCarriers={
      <>
        <p>Brak produktów z przypisanymi opłatami SUP.</p>
        <p className="text-soft">Przypisz opakowania SUP do produktów w edycji produktu.</p>
      </>
    }
  />
)

const rateLabel = (rate: number) => POS_VAT_RATE_OPTIONS.find(({ value }) => value === rate)?.label ?? `${rate}%`

function SupPackagingTypes() {
  const types = useAllSupPackagingTypes()
  const [edited, setEdited] = useState<SupPackagingType | 'new' | null>(null)
  const removal = useDeleteEntry(supEntries, {
    done: () => 'Opakowanie usunięte',
    refused: { '23503': 'Nie można usunąć - opakowanie jest przypisane do produktów' },
  })
  const remove = async ({ id, name }: SupPackagingType) => {
    const title = `Czy na pewno chcesz usunąć opakowanie "${name}"?`
    if (await confirm({ title, action: 'Usuń opakowanie' })) removal.mutate(id)
  }

  if (edited)
    return (
      <SupPackagingForm
        type={edited === 'new' ? null : edited}
        place={nextPlace(types.data)}
        onClose={() => setEdited(null)}
      />
    )
  return (
    <EntryList
      from={types}
      none={<p>Brak opakowań SUP. Dodaj pierwsze opakowanie.</p>}
      add="Dodaj opakowanie"
      onAdd={() => setEdited('new')}
    >
      {(type) => (
        <EntryRow
          key={type.id}
          entries={supEntries}
          entry={type}
          badges={type.code && <Badge>{type.code}</Badge>}
          note={type.description}
          figure={
            <>
              <span className="font-semibold">{formatFee(type.sell_price_gross)}</span>
              <p className="text-sm text-soft">
                netto: {formatFee(type.sell_price_net)} • {rateLabel(type.vat_rate)} VAT
              </p>
            </>
          }
          onEdit={() => setEdited(type)}
          onDelete={() => remove(type)}
        />
      )}
    </EntryList>
  )
}
