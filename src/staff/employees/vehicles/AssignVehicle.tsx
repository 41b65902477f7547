/*
 * Shows a drawer with a form for handing a vehicle to an employee. The outer component owns the
 * drawer and passes the rest of its props to the inner one, which validates the entries, sends
 * them through `onAssign` and closes the drawer only after success. The list of vehicles and the
 * saving itself come from the caller.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Checkbox,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  notify,
  type Option,
  optionalText,
  requiredText,
  SearchSelect,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import type { VehicleEntries } from './useVehicles'

/**
 * Both dates may be emptied; an empty assignment date is filled in on submit, while an empty
 * return date stays null.
 */
const schema = z.object({
  vehicle_id: requiredText(),
  assigned_date: z.iso.date().nullable(),
  return_date: z.iso.date().nullable(),
  notes: optionalText(),
  is_primary: z.boolean(),
})

/** Gives the employee one of the vehicles on offer. */
export function AssignVehicle({
  open,
  onOpenChange,
  ...form
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  offered: Option<string>[]
  /**
   * Must reject when saving fails, since a resolved promise is reported as success.
   */
  onAssign: (entries: VehicleEntries) => Promise<void>
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('vehiclesTab.assignVehicleToEmployee')}>
        <Entries {...form} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({
  offered,
  onAssign,
  onDone,
}: {
  offered: Option<string>[]
  onAssign: (entries: VehicleEntries) => Promise<void>
  onDone: () => void
}) {
  const { t } = useLanguage()
  const form = useForm(schema, {
    defaultValues: {
      assigned_date: getPolishToday(),
    },
  })
  // Watched so that the submit button is enabled as soon as a vehicle is chosen.
  const vehicle = useWatch({ control: form.control, name: 'vehicle_id' })

  const assign = async (entries: z.output<typeof schema>) => {
    try {
      // A cleared date falls back to today in Poland, the same day the form starts with.
      await onAssign({ ...entries, assigned_date: entries.assigned_date ?? getPolishToday() })
    } catch (error) {
      // PostgreSQL's code for a unique violation, shown here as the vehicle being already
      // assigned; other failures get the general message.
      const isTaken = (error as { code?: string }).code === '23505'
      notify.error(t(isTaken ? 'vehiclesTab.vehicleAlreadyAssigned' : 'vehiclesTab.errorAssigning'))
      // Leaves before `onDone`, so the drawer stays open and the choice can be corrected.
      return false
    }
    notify.success(t('vehiclesTab.vehicleAssigned'))
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={assign}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('vehiclesTab.cancel')}</Button>
          <SubmitButton disabled={!vehicle}>{t('vehiclesTab.assign')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="vehicle_id" label={t('vehiclesTab.vehicle')}>
        {(field) => <SearchSelect {...field} options={offered} placeholder={t('vehiclesTab.selectVehicle')} />}
      </FormField>
      <FormField form={form} name="assigned_date" label={t('vehiclesTab.assignmentDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="return_date" label={t('vehiclesTab.returnDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="notes" label={t('vehiclesTab.notes')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
      <FormField form={form} name="is_primary">
        {(field) => <Checkbox {...field} label={t('vehiclesTab.setAsMainVehicle')} />}
      </FormField>
    </Form>
  )
}
