/*
 * Gives a vehicle to an employee from a chosen day, in a drawer with a short form. The employees
 * of the vehicle's organisation are narrowed to its branch unless the caller offers everybody.
 * Submitting calls `handOver`; on success the vehicle data is renewed and the drawer closes, on
 * failure the form stays open with the reason.
 */
import { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  notify,
  requiredText,
  SearchSelect,
  SubmitButton,
  useForm,
} from '@/core/ui'
import { personName } from '../../holders/holder'
import { useEmployees, worksIn } from '../../holders/useEmployees'
import { useRenewVehicles } from '../record/vehicle'
import type { DrivenVehicle } from './Driver'
import { handOver } from './useDrivers'

interface Props {
  vehicle: DrivenVehicle
  offersEverybody: boolean
  onClose: () => void
}

/**
 * `open` stays with the drawer and everything else goes on to the form. Closing the drawer and
 * cancelling the form both end in the same `onClose`, since the caller holds the open state.
 */
export function HandOverDrawer({ open, ...form }: Props & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={form.onClose}>
      <DrawerContent title={t('vehicleProfile.assignEmployee')}>
        <HandOverForm {...form} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The employee must be chosen, but the date may be cleared; null passes here and is read as today
 * on submit.
 */
const schema = z.object({ user_id: requiredText(), assigned_date: z.iso.date().nullable() })

function HandOverForm({ vehicle, offersEverybody, onClose }: Props) {
  const { t } = useLanguage()
  const renew = useRenewVehicles()
  const employees = useEmployees(vehicle.organization_id)
  // A vehicle without a branch has nothing to filter by, so it offers every employee that was
  // loaded, just as `offersEverybody` does. If the branch filter leaves nobody, the select says so
  // through `nothingFound`.
  const offered = vehicle.branch_id && !offersEverybody ? employees.filter(worksIn(vehicle.branch_id)) : employees
  // Starts with today's date and no employee, so somebody has to be picked deliberately.
  const form = useForm(schema, { defaultValues: { assigned_date: getPolishToday() } })
  return (
    <Form
      form={form}
      onSubmit={async ({ user_id, assigned_date }) => {
        try {
          await handOver(vehicle.id, user_id, assigned_date ?? getPolishToday())
        } catch (error) {
          // Returned rather than thrown, so the text lands in the form. `onClose` is not reached,
          // and the choices made remain for another try.
          return { form: `${t('vehicleProfile.assignmentError')}: ${failureText(error)}` }
        }
        // Started but not awaited, so the drawer closes without waiting for the lists.
        void renew()
        notify.success(t('vehicleProfile.employeeAssigned'))
        onClose()
      }}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('vehicleProfile.assign')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="user_id" label={t('vehicleProfile.employee')}>
        {(field) => (
          <SearchSelect
            {...field}
            placeholder={t('vehicleProfile.selectEmployee')}
            nothingFound={offered.length === 0 ? t('equipmentAssignments.noEmployeesInBranch') : undefined}
            options={offered.map((person) => ({ value: person.employee_id, label: personName(person) }))}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="assigned_date"
        label={t('vehicleProfile.assignmentDate')}
        help={t('vehicleProfile.assignmentDateNote')}
      >
        {(field) => <DateInput {...field} />}
      </FormField>
    </Form>
  )
}
