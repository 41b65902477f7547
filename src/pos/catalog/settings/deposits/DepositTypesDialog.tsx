import { useState } from 'react'
import { Badge, Button, confirm, formatAmount } from '@/core/ui'
import { DEPOSIT_TYPE_PRESETS } from '../../records/depositTypes'
import { formatFee } from '../../records/values'
import { nextPlace } from '../charges/carriers'
import { ChargeDialog, type DialogState } from '../charges/ChargeDialog'
import { EntryList } from '../entries/EntryList'
import { EntryRow } from '../entries/EntryRow'
import { useDeleteEntry } from '../entries/useEntryChanges'
import { DepositTypeForm } from './DepositTypeForm'
import { depositEntries, type DepositType, useAllDepositTypes, useDepositCarriers } from './deposits'

export const DepositTypesDialog = (dialog: DialogState) => (
  <ChargeDialog
    {...dialog}
    title="Kaucje ustawowe"
    description="Zarządzaj typami kaucji ustawowych. Kaucja nie podlega VAT i jest wykazywana w części niefiskalnej paragonu."
    typesTitle="Typy kaucji"
    types={<DepositTypes />}
    useCarriers={useDepositCarriers}
    noCarriers={
      <>
        <p>Brak produktów z przypisanymi kaucjami.</p>
        <p className="text-soft">Przypisz kaucje do produktów w edycji produktu lub wariantu.</p>
      </>
    }
  />
)

function DepositTypes() {
  const types = useAllDepositTypes()
  /** A stored type, or what a new one begins with. */
  const [edited, setEdited] = useState<DepositType | Partial<DepositType> | null>(null)
  const removal = useDeleteEntry(depositEntries, {
    done: () => 'Typ kaucji usunięty',
    refused: { '23503': 'Nie można usunąć - kaucja jest przypisana do produktów' },
  })
  const remove = async ({ id, name }: DepositType) => {
    const title = `Czy na pewno chcesz usunąć typ kaucji "${name}"?`
    if (await confirm({ title, action: 'Usuń typ kaucji' })) removal.mutate(id)
  }

  if (edited) return <DepositTypeForm type={edited} place={nextPlace(types.data)} onClose={() => setEdited(null)} />
  return (
    <EntryList
      from={types}
      none={
        <>
          <p>Brak typów kaucji. Dodaj pierwszy typ lub użyj predefiniowanych:</p>
          <div className="mt-3 flex flex-wrap gap-2">
            {DEPOSIT_TYPE_PRESETS.map((preset) => (
              <Button key={preset.code} onClick={() => setEdited(preset)}>
                {preset.name} ({formatAmount(preset.amount)} PLN)
              </Button>
            ))}
          </div>
        </>
      }
      add={types.data?.length === 0 ? undefined : 'Dodaj typ kaucji'}
      onAdd={() => setEdited({})}
    >
      {(type) => (
        <EntryRow
          key={type.id}
          entries={depositEntries}
          entry={type}
          badges={type.code && <Badge>{type.code}</Badge>}
          note={type.description}
          figure={<span className="font-semibold">{formatFee(type.amount)}</span>}
          onEdit={() => setEdited(type)}
          onDelete={() => remove(type)}
        />
      )}
    </EntryList>
  )
}
