/*
 * Lets the user manage deposit types within a `ChargeDialog`, beside the products that carry a
 * deposit. `DepositTypes` shows either the list or the form in its place, depending on its
 * `edited` state. Edit, add and preset buttons only set that state; nothing is written until the
 * form is submitted.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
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

/**
 * The hook `useDepositCarriers` is handed over uncalled, so its query is not started here but by
 * whoever calls it with its `isWanted` flag.
 */
export const DepositTypesDialog = (dialog: DialogState) => {
  const { t } = useLanguage()
  return (
    <ChargeDialog
      {...dialog}
      title={t('posConfig.deposits.title')}
      description={t('posConfig.deposits.note')}
      typesTitle={t('posConfig.deposits.types')}
      types={<DepositTypes />}
      useCarriers={useDepositCarriers}
      noCarriers={
        <>
          <p>{t('posConfig.deposits.noCarriers')}</p>
          <p className="text-soft">{t('posConfig.deposits.assign')}</p>
        </>
      }
    />
  )
}

/**
 * `edited` is null for the list, a row for a stored type, a preset for a prefilled new one and
 * `{}` for a blank one. The empty object works because it is truthy.
 */
function DepositTypes() {
  const { t } = useLanguage()
  const types = useAllDepositTypes()
  /** A stored type, or what a new one begins with. */
  const [edited, setEdited] = useState<DepositType | Partial<DepositType> | null>(null)
  // 23503 is PostgreSQL's code for a broken foreign key: a type that links still point to is kept,
  // and the user is told that it is in use.
  const removal = useDeleteEntry(depositEntries, {
    done: () => t('posConfig.deposits.deleted'),
    refused: { '23503': t('posConfig.deposits.inUse') },
  })
  // Nothing is deleted unless the question is confirmed. The outcome is reported by the messages
  // given to `removal`, not by this function.
  const remove = async ({ id, name }: DepositType) => {
    const title = t('posConfig.deposits.deleteQuestion', { name })
    if (await confirm({ title, action: t('posConfig.deposits.delete') })) removal.mutate(id)
  }

  // This early return has to stay below all hooks, since React needs them to run in the same order
  // on every render. `place` is worked out for edits too, but the form uses it only for a new
  // type.
  if (edited) return <DepositTypeForm type={edited} place={nextPlace(types.data)} onClose={() => setEdited(null)} />
  // A loaded but empty list passes no add label, and `none` offers the presets as buttons instead.
  return (
    <EntryList
      from={types}
      none={
        <>
          <p>{t('posConfig.deposits.none')}</p>
          <div className="mt-3 flex flex-wrap gap-2">
            {DEPOSIT_TYPE_PRESETS.map((preset) => (
              <Button key={preset.code} onClick={() => setEdited(preset)}>
                {preset.name} ({formatAmount(preset.amount)} PLN)
              </Button>
            ))}
          </div>
        </>
      }
      add={types.data?.length === 0 ? undefined : t('posConfig.deposits.add')}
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
