/*
 * Lets somebody change a register's name, description and uses in a drawer. The stored row is
 * turned into form entries by one function, both for the values shown at first and for the newest
 * ones read from the table. On saving, the entries before and after become records, and the
 * difference between those is what gets written.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  changesOf,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import type { Register } from './records'
import { RegisterFields } from './RegisterFields'
import { recordOf, registerEntries } from './registerForm'
import { useRegisterWrites } from './useRegisterWrites'

const schema = z.object(registerEntries)

/**
 * Takes a register without its balance, which no entry needs, so the register passed in and the
 * row from newestRow both fit.
 */
const entriesOf = (register: Omit<Register, 'current_balance'>): z.input<typeof schema> => ({
  name: register.name,
  description: register.description,
  include_in_daily_report: register.include_in_daily_report,
  max_cash_for_report: register.max_cash_for_report,
  available_for_pos: register.available_for_pos,
  available_for_wages: register.available_for_wages,
  is_safe: register.is_safe,
  always_show_safe_transfer: register.always_show_safe_transfer,
})

/** What a register is called and used for. */
export function EditCashRegisterDialog({
  register,
  ...dialog
}: {
  register: Register
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('cash.editCashRegister')}>
        <Entries register={register} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ register, onDone }: { register: Register; onDone: () => void }) {
  const { t } = useLanguage()
  const { changeRegister } = useRegisterWrites()
  const form = useForm(schema, {
    values: entriesOf(register),
    newest: async () => entriesOf(await newestRow('cash_registers', register.id)),
  })

  // The form's own list of changes is left aside, because the difference is taken between records.
  const save = async (
    entries: z.output<typeof schema>,
    _changes: Partial<z.output<typeof schema>>,
    before: z.output<typeof schema>,
  ) => {
    // Comparing what recordOf makes of both sides also catches a column whose value follows from
    // another entry.
    const changes = changesOf(recordOf(before), recordOf(entries))
    // With nothing changed there is no write and the drawer simply closes. A failed write returns
    // false before onDone, so the drawer stays open with what was typed.
    if (Object.keys(changes).length && !(await changeRegister(register.id, changes))) return false
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('cash.cancel')}</Button>
          <SubmitButton>{t('cash.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('cash.cashRegisterName')}>
        {(field) => <TextInput {...field} placeholder={t('cash.cashRegisterNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="description" label={t('cash.description')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
      <RegisterFields form={form} />
    </Form>
  )
}
