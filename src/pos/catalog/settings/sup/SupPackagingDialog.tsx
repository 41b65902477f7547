/*
 * Shows the dialog for SUP packaging: its types, which can be added, edited and deleted, and the
 * products that carry them. The outer component fills the shared ChargeDialog with texts, the list
 * of types and the hook that loads the carriers. The inner one holds a single piece of state that
 * decides whether the list or the form is on view.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, confirm } from '@/core/ui'
import { formatFee, POS_VAT_RATE_OPTIONS } from '../../records/values'
import { nextPlace } from '../charges/carriers'
import { ChargeDialog, type DialogState } from '../charges/ChargeDialog'
import { EntryList } from '../entries/EntryList'
import { EntryRow } from '../entries/EntryRow'
import { useDeleteEntry } from '../entries/useEntryChanges'
import { SupPackagingForm } from './SupPackagingForm'
import { supEntries, type SupPackagingType, useAllSupPackagingTypes, useSupCarriers } from './supPackaging'

/**
 * `useSupCarriers` is handed over uncalled, because it takes a flag that says whether the carriers
 * are wanted yet. The dialog state passes through unchanged.
 */
export const SupPackagingDialog = (dialog: DialogState) => {
  const { t } = useLanguage()
  return (
    <ChargeDialog
      {...dialog}
      title={t('posConfig.sup.title')}
      description={t('posConfig.sup.note')}
      typesTitle={t('posConfig.sup.list')}
      types={<SupPackagingTypes />}
      useCarriers={useSupCarriers}
      noCarriers={
        <>
          <p>{t('posConfig.sup.noCarriers')}</p>
          <p className="text-soft">{t('posConfig.sup.assign')}</p>
        </>
      }
    />
  )
}

/**
 * A stored rate that is no longer among the options still gets a label: if 7 is not listed, it
 * shows as 7%.
 */
const rateLabel = (rate: number) => POS_VAT_RATE_OPTIONS.find(({ value }) => value === rate)?.label ?? `${rate}%`

function SupPackagingTypes() {
  const { t } = useLanguage()
  const types = useAllSupPackagingTypes()
  // null shows the list, 'new' an empty form, and a row the form filled with that row. Closing the
  // form sets null again.
  const [edited, setEdited] = useState<SupPackagingType | 'new' | null>(null)
  // 23503 is PostgreSQL's code for a foreign key violation: links to products or variants still
  // point at the type, so the user is told that it is in use.
  const removal = useDeleteEntry(supEntries, {
    done: () => t('posConfig.sup.deleted'),
    refused: { '23503': t('posConfig.sup.inUse') },
  })
  // Nothing is deleted unless the question is confirmed; the name in it shows which row is meant.
  const remove = async ({ id, name }: SupPackagingType) => {
    const title = t('posConfig.sup.deleteQuestion', { name })
    if (await confirm({ title, action: t('posConfig.sup.delete') })) removal.mutate(id)
  }

  // The form takes the place of the list. This return has to stay below the hooks, since React
  // needs them called in the same order on every render.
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
      none={<p>{t('posConfig.sup.none')}</p>}
      add={t('posConfig.sup.add')}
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
                {t('posConfig.sup.net')} {formatFee(type.sell_price_net)} • {rateLabel(type.vat_rate)} VAT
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
