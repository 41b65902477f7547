/*
 * Enters voivodeship, county and municipality, by choice from lists in Poland and as free text
 * elsewhere. The form holds all three values, and they are watched here because each list is
 * looked up from the choices before it. An effect clears a county or municipality that its list
 * does not hold, so a changed choice higher up works its way down.
 */
import { useEffect } from 'react'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { SearchSelect, TextInput } from '@/core/ui'
import { getCountyNames, getMunicipalityNames, getVoivodeshipNames } from '../../reference/divisions'
import { EmployeeField, type FieldsProps } from './EmployeeField'

/**
 * Capitals do not count here, as in listed below; if only one of the two were strict, a name could
 * be shown as chosen and cleared at once.
 */
const isIn = (names: readonly string[], name: string) => names.some((one) => one.toLowerCase() === name.toLowerCase())
/**
 * Only the label is changed, 'mazowieckie' to 'Mazowieckie'; the option's value stays as the list
 * has it.
 */
const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1)

/** As the list writes it, whatever the capitals of what is stored. */
const listed = (names: readonly string[], name: string | null) =>
  names.find((one) => one.toLowerCase() === name?.toLowerCase()) ?? null

/** Voivodeship, county and municipality: in Poland each from the list that the one before opens, elsewhere as typed. */
export function AddressRegionSelector({ isInPoland, ...rules }: FieldsProps & { isInPoland: boolean }) {
  const { t } = useLanguage()
  const { control, setValue } = rules.form
  // The values come back in the order of the names, so the two lists must be kept alike.
  const [voivodeship, county, municipality] = useWatch({
    control,
    name: ['address_voivodeship', 'address_county', 'address_municipality'],
  })
  const counties = getCountyNames(voivodeship ?? '')
  const municipalities = getMunicipalityNames(voivodeship ?? '', county ?? '')

  // what does not lie in what was chosen before it is no place
  const isCountyLost = isInPoland && Boolean(county) && !isIn(counties, county!)
  // An empty entry is not lost, so clearing one turns its flag off and the effect comes to rest.
  // Outside Poland both flags are false, and typed names are left alone.
  const isMunicipalityLost = isInPoland && Boolean(municipality) && !isIn(municipalities, municipality!)
  // When the voivodeship changes, the old county is missing from the new list and is set to null,
  // and the municipality is checked against its own list in the same way. Setting values belongs
  // in an effect and not in the render. shouldDirty makes the form count the clearing as a change,
  // though the user did not touch that field.
  useEffect(() => {
    if (isCountyLost) setValue('address_county', null, { shouldDirty: true })
    if (isMunicipalityLost) setValue('address_municipality', null, { shouldDirty: true })
  }, [isCountyLost, isMunicipalityLost, setValue])

  // The same three entries are used as in Poland, only with other labels and controls. Names typed
  // here stay in the form if the country becomes Poland, and the check above then clears a county
  // or municipality that is in no list.
  if (!isInPoland)
    return (
      <>
        <EmployeeField rules={rules} name="address_voivodeship" label="common.voivodeshipRegion">
          {(field) => <TextInput {...field} autoComplete="off" />}
        </EmployeeField>
        <EmployeeField rules={rules} name="address_county" label="common.countyDistrict">
          {(field) => <TextInput {...field} autoComplete="off" />}
        </EmployeeField>
        <EmployeeField rules={rules} name="address_municipality" label="common.municipalityDistrict">
          {(field) => <TextInput {...field} autoComplete="off" />}
        </EmployeeField>
      </>
    )
  // What is stored may differ from the list in its capitals, so listed finds the option's own
  // spelling for each value; without a match it gives null and nothing appears chosen. County and
  // municipality stay disabled until the one before is filled, and their placeholder says which
  // that is.
  return (
    <>
      <EmployeeField rules={rules} name="address_voivodeship" label="common.voivodeship">
        {(field) => (
          <SearchSelect
            {...field}
            value={listed(getVoivodeshipNames(), field.value)}
            options={getVoivodeshipNames().map((name) => ({ value: name, label: capital(name) }))}
            placeholder={t('common.selectVoivodeship')}
          />
        )}
      </EmployeeField>
      <EmployeeField rules={rules} name="address_county" label="common.county">
        {(field) => (
          <SearchSelect
            {...field}
            value={listed(counties, field.value)}
            options={counties.map((name) => ({ value: name, label: capital(name) }))}
            placeholder={t(voivodeship ? 'common.selectCounty' : 'common.selectVoivodeshipFirst')}
            disabled={field.disabled || !voivodeship}
          />
        )}
      </EmployeeField>
      <EmployeeField rules={rules} name="address_municipality" label="common.municipality">
        {(field) => (
          <SearchSelect
            {...field}
            value={listed(municipalities, field.value)}
            options={municipalities.map((name) => ({ value: name, label: name }))}
            placeholder={t(county ? 'common.selectMunicipality' : 'common.selectCountyFirst')}
            disabled={field.disabled || !county}
          />
        )}
      </EmployeeField>
    </>
  )
}
