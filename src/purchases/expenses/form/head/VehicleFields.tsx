/*
 * Asks for the kind of vehicle cost and for the vehicle itself, either from the given list or by a
 * typed plate. The checkbox switches between the two and empties the one left behind, so after a
 * switch the form holds at most one of them.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Checkbox, FormField, Select, TextInput } from '@/core/ui'
import { vehicleCosts } from '../../shared/vehicleCosts'
import type { ExpenseForm } from '../expense'

interface Vehicle {
  id: string
  brand: string
  model: string
  /**
   * Without a plate the label is brand and model alone, with no empty brackets.
   */
  license_plate: string | null
}

/**
 * An undefined list becomes an empty one, so the field is disabled and says there are no vehicles
 * until some arrive.
 */
export function VehicleFields({ form, vehicles = [] }: { form: ExpenseForm; vehicles: Vehicle[] | undefined }) {
  const { t } = useLanguage()
  const isElsewhere = useWatch({ control: form.control, name: 'is_temporary_vehicle' })
  // Turned on, it empties vehicle_id; turned off, temporary_vehicle_plate. The field that
  // disappears would otherwise keep its value and be saved along with the visible one.
  const leaveList = (isOn: boolean) => {
    form.setValue('is_temporary_vehicle', isOn, { shouldDirty: true })
    form.setValue(isOn ? 'vehicle_id' : 'temporary_vehicle_plate', null, { shouldDirty: true })
  }
  return (
    <>
      <FormField form={form} name="expense_vehicle_type" label={t('expenses.vehicleExpenseType')} required>
        {(field) => (
          <Select
            {...field}
            placeholder={t('expenses.selectVehicleExpenseType')}
            options={Object.entries(vehicleCosts).map(([value, key]) => ({ value, label: t(key) }))}
          />
        )}
      </FormField>
      {isElsewhere ? (
        <FormField form={form} name="temporary_vehicle_plate" label={t('expenses.licensePlate')} required>
          {(field) => <TextInput {...field} placeholder={t('expenses.licensePlatePlaceholder')} autoComplete="off" />}
        </FormField>
      ) : (
        <FormField form={form} name="vehicle_id" label={t('expenses.vehicle')} required>
          {(field) => (
            <Select
              {...field}
              disabled={vehicles.length === 0}
              placeholder={vehicles.length ? t('expenses.selectVehicle') : t('expenses.noVehicles')}
              options={vehicles.map(({ id, brand, model, license_plate }) => ({
                value: id,
                label: `${brand} ${model}${license_plate ? ` (${license_plate})` : ''}`,
              }))}
            />
          )}
        </FormField>
      )}
      {/* beside the field, below its label */}
      <div className="md:pt-6">
        <Checkbox label={t('expenses.temporaryVehicle')} value={isElsewhere} onValueChange={leaveList} />
      </div>
    </>
  )
}
