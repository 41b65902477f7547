/*
 * Edits the unit of a line, either from the usual list or as free text. The parent holds the unit;
 * isOwn only decides which of the two fields shows it.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Select, TextInput } from '@/core/ui'
import { INVOICE_UNITS } from '../../shared/codes'

const OWN = 'custom'
const usual: readonly string[] = INVOICE_UNITS
/** The field has just taken the place of the choice that was made. */
const focus = (field: HTMLInputElement | null) => field?.focus()

export function UnitChoice({ value, onValueChange }: { value: string; onValueChange: (unit: string) => void }) {
  const { t } = useLanguage()
  // Read once, when the field first appears: a later value from outside does not switch between
  // list and text.
  const [isOwn, setOwn] = useState(!usual.includes(value))
  const label = t('invoiceForm.unit')
  return isOwn ? (
    <TextInput
      ref={value ? undefined : focus}
      aria-label={label}
      placeholder="J.m."
      value={value}
      onValueChange={onValueChange}
      // left empty, it is a usual one again
      onBlur={() => {
        if (value.trim()) return
        setOwn(false)
        onValueChange(usual[0]!)
      }}
    />
  ) : (
    <Select
      aria-label={label}
      options={[
        ...usual.map((unit) => ({ value: unit, label: unit })),
        { value: OWN, label: t('invoiceForm.otherUnit') },
      ]}
      value={value}
      onValueChange={(unit) => {
        // OWN is a choice of the list and not a unit, so the parent gets an empty text, which also
        // makes the new field take the focus.
        setOwn(unit === OWN)
        onValueChange(unit === OWN ? '' : unit)
      }}
    />
  )
}
