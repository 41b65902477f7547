/*
 * Enters a new repair or edits a known one in a drawer, with one set of fields for both.
 * RepairDrawer picks NewRepair or KnownRepair by whether a repair was handed in; each builds its
 * own form and submits through useSave. A save that succeeds renews the cached queries, notifies
 * and closes the drawer. One that fails returns its message to the form, and the drawer stays open
 * with the entries.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type { UseFormReturn } from 'react-hook-form'
import { getPolishToday } from '@/core/dates'
import { failureText, newestRow } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  MoneyInput,
  notify,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { useRenewEquipment } from '../record/equipment'
import { type Repair, REPAIR_STATUSES, type RepairEntries, repairSchema, reportedSchema } from './repair'
import { saveRepair } from './useRepairs'

interface Edited {
  /** null for a new one */
  repair: Repair | null
  /**
   * Values laid over the stored ones when the form opens. They reach KnownRepair only; a new
   * repair ignores them.
   */
  begun?: Partial<RepairEntries>
}

export function RepairDrawer({
  equipmentId,
  edited,
  onClose,
}: {
  /**
   * Used for a new repair only; a known one is saved under its own equipment_id.
   */
  equipmentId: string
  edited: Edited | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Whether the drawer is open hangs on edited itself, but its content on what useLast gives, so
  // content need not vanish in the moment edited turns null.
  const shown = useLast(edited)
  return (
    <Drawer open={edited !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent title={t(shown.repair ? 'equipmentRepairs.editRepair' : 'equipmentRepairs.newRepair')}>
          {shown.repair ? (
            <KnownRepair repair={shown.repair} begun={shown.begun} onClose={onClose} />
          ) : (
            <NewRepair equipmentId={equipmentId} onClose={onClose} />
          )}
        </DrawerContent>
      )}
    </Drawer>
  )
}

/**
 * Gives the submit handler that both forms share. It returns nothing after success and an object
 * of messages by field name after failure, with form for what belongs to no single field.
 */
function useSave(equipmentId: string, onClose: () => void) {
  const { t } = useLanguage()
  const renew = useRenewEquipment()
  return async (id: string, changes: Partial<RepairEntries>, done: TextKey) => {
    try {
      await saveRepair(id, equipmentId, changes)
    } catch (error) {
      const text = failureText(error)
      // Code 23514 puts the message beside return_date; any other failure goes to the form as a
      // whole, with the saving error in front.
      return (error as { code?: string }).code === '23514'
        ? { return_date: text }
        : { form: `${t('equipmentRepairs.errorSaving')}: ${text}` }
    }
    // Not awaited, so the drawer closes without waiting for the lists to be fetched again.
    void renew()
    notify.success(t(done))
    onClose()
  }
}

function NewRepair({ equipmentId, onClose }: { equipmentId: string; onClose: () => void }) {
  // Drawn once per mount, not per submit: pressing again after a failed save sends the same id.
  const [id] = useState(() => crypto.randomUUID())
  const save = useSave(equipmentId, onClose)
  const form = useForm(repairSchema, { defaultValues: { repair_date: getPolishToday() } })
  return (
    <Form
      form={form}
      onSubmit={(entries) => save(id, entries, 'equipmentRepairs.repairAdded')}
      foot={<Foot save="common.add" onClose={onClose} />}
    >
      <Fields form={form as never} />
    </Form>
  )
}

function KnownRepair({
  repair,
  begun = {},
  onClose,
}: {
  repair: Repair
  begun?: Partial<RepairEntries>
  onClose: () => void
}) {
  const save = useSave(repair.equipment_id, onClose)
  // sent_to is required once the repair has one, or when this opening begins with a sent_date. A
  // reported fault opened through its next step carries { sent_date: today } and so needs sent_to;
  // the same fault opened by plain editing may be saved without it.
  const form = useForm(repair.sent_to || begun.sent_date ? repairSchema : reportedSchema, {
    values: repair,
    newest: () => newestRow('equipment_repairs', repair.id),
  }) as UseFormReturn<RepairEntries, unknown, RepairEntries>
  // Set after the stored values and marked dirty, so that they count as edits to the row and not
  // as its starting state. As an effect event it can read begun and form without being a
  // dependency.
  const begin = useEffectEvent(() => {
    for (const [name, value] of Object.entries(begun))
      form.setValue(name as keyof RepairEntries, value, { shouldDirty: true })
  })
  // The empty list makes this run on mount only; running again on later renders would overwrite
  // what the user has typed since.
  useEffect(() => begin(), [])
  return (
    <Form
      form={form}
      onSubmit={(_, changes) => save(repair.id, changes, 'equipmentRepairs.repairUpdated')}
      foot={<Foot save="common.save" onClose={onClose} />}
    >
      <Fields form={form} isKnown />
    </Form>
  )
}

function Foot({ save, onClose }: { save: TextKey; onClose: () => void }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <Button onClick={onClose}>{t('common.cancel')}</Button>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}

/**
 * The replacement serial number is offered for known repairs only, so a new one cannot be entered
 * with it.
 */
function Fields({
  form,
  isKnown = false,
}: {
  form: UseFormReturn<RepairEntries, unknown, RepairEntries>
  isKnown?: boolean
}) {
  const { t } = useLanguage()
  return (
    <>
      <FormField form={form} name="repair_date" label={t('equipmentRepairs.reportDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="status" label={t('equipmentRepairs.status')} short>
        {(field) => (
          <Select
            {...field}
            options={Object.entries(REPAIR_STATUSES).map(([value, { label }]) => ({ value, label: t(label) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="sent_to" label={t('equipmentRepairs.sentTo')}>
        {(field) => <TextInput {...field} placeholder={t('equipmentRepairs.sentToPlaceholder')} />}
      </FormField>
      <FormField form={form} name="sent_date" label={t('equipmentRepairs.sentDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="return_date" label={t('equipmentRepairs.returnDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="cost" label={t('equipmentRepairs.cost')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('equipmentRepairs.faultDescription')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('equipmentRepairs.faultDescriptionPlaceholder')} />}
      </FormField>
      {isKnown && (
        <FormField
          form={form}
          name="replacement_serial_number"
          label={t('equipmentRepairs.replacementSerialNumber')}
          help={t('equipmentRepairs.replacementInfo')}
        >
          {(field) => (
            <TextInput {...field} autoComplete="off" placeholder={t('equipmentRepairs.replacementPlaceholder')} />
          )}
        </FormField>
      )}
    </>
  )
}
