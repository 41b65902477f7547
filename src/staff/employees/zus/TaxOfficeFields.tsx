/*
 * Narrows the choice of a tax office in three steps: voivodeship, town, office. Only the office's
 * name is handed to the caller; the place is either looked up from that name or, once the user has
 * changed it, kept in local state. Each step stays disabled until the one before it has a value.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, SearchSelect, Select } from '@/core/ui'
import {
  findTaxOfficeCity,
  findTaxOfficeVoivodeship,
  getTaxOfficeCities,
  getTaxOffices,
  getTaxOfficeVoivodeships,
} from '../reference/taxOffices'

/**
 * The name serves as both value and label, so what is stored is the office's name itself.
 */
const named = (list: readonly { name: string }[]) => list.map(({ name }) => ({ value: name, label: name }))

/** Leads to an office by its voivodeship and town, which are found again from its name. */
export function TaxOfficeFields({
  value,
  onValueChange,
  disabled,
}: {
  value: string | null
  onValueChange: (office: string | null) => void
  disabled: boolean
}) {
  const { t } = useLanguage()
  // Null until the user picks a different place. From then on it outranks the place found from
  // `value`, even after an office is chosen.
  const [chosen, setChosen] = useState<{ voivodeship: string; city: string | null } | null>(null)
  // With a saved office and nothing chosen, both fields are filled from its name; with neither,
  // they stay empty.
  const voivodeship = chosen ? chosen.voivodeship : value && findTaxOfficeVoivodeship(value)
  const city = chosen ? chosen.city : value && findTaxOfficeCity(value)

  const choose = (place: { voivodeship: string; city: string | null }) => {
    // Picking the current place again must not erase the saved office.
    if (place.voivodeship === voivodeship && place.city === city) return
    // The place has to be remembered here, because the next line clears the office from which it
    // was found. A new voivodeship comes with `city: null`, so the town must be picked again too.
    setChosen(place)
    // The old office belongs to the old place, so the caller gets null until a new one is
    // selected.
    onValueChange(null)
  }
  return (
    <div className="grid gap-5">
      <div className="grid gap-5 md:grid-cols-2">
        <Field label={t('zusTab.voivodeship')} disabled={disabled}>
          <Select
            value={voivodeship}
            onValueChange={(name) => name !== voivodeship && choose({ voivodeship: name, city: null })}
            options={named(getTaxOfficeVoivodeships())}
            placeholder={t('zusTab.selectVoivodeship')}
            disabled={disabled}
          />
        </Field>
        <Field label={t('zusTab.city')} disabled={disabled || !voivodeship}>
          <SearchSelect
            value={city}
            onValueChange={(name) => choose({ voivodeship: voivodeship!, city: name })}
            options={named(getTaxOfficeCities(voivodeship ?? ''))}
            placeholder={t(voivodeship ? 'zusTab.selectCity' : 'zusTab.selectVoivodeshipFirst')}
            disabled={disabled || !voivodeship}
          />
        </Field>
      </div>
      <Field label={t('zusTab.taxOfficeName')} disabled={disabled || !city}>
        <Select
          value={value}
          onValueChange={onValueChange}
          options={named(getTaxOffices(voivodeship ?? '', city ?? ''))}
          placeholder={t(city ? 'zusTab.selectTaxOffice' : 'zusTab.selectCityFirst')}
          disabled={disabled || !city}
        />
      </Field>
    </div>
  )
}
