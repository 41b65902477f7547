/*
 * Collects what is needed for a new register in a drawer and adds it. It shares its entries, usage
 * fields and recordOf with the edit dialog, and adds two things that are asked only at the start:
 * the branch and the opening balance.
 */
import { z } from 'zod'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  MoneyInput,
  requiredText,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { RegisterFields } from './RegisterFields'
import { recordOf, registerEntries } from './registerForm'
import { useRegisterWrites } from './useRegisterWrites'

/**
 * The form may start with no branch, so requiredText is what makes somebody choose one. The
 * opening balance may be null.
 */
const schema = z.object({ ...registerEntries, branch_id: requiredText(), initial_balance: z.number().nullable() })

/** Makes a register or a safe, in this branch unless somebody chooses another. */
export const NewCashRegisterDialog = ({
  branchId,
  ...dialog
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * When left out, as on the page that lists the registers, the form tries to settle the branch by
   * itself.
   */
  branchId?: string | undefined
}) => {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('cash.addNewCashRegister')}>
        <Entries branchId={branchId} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ branchId, onDone }: { branchId: string | undefined; onDone: () => void }) {
  const { t } = useLanguage()
  const { accessibleBranches } = useUserBranches({ moduleName: 'cash_registers' })
  const { addRegister } = useRegisterWrites()
  // A given branch comes first. Without one, a person with a single accessible branch gets that
  // branch, and a person with two or more, or none, starts from null and has to choose. A new
  // register begins with balance 0, in the daily report and available for sales.
  const form = useForm(schema, {
    defaultValues: {
      branch_id: branchId ?? (accessibleBranches.length === 1 ? accessibleBranches[0]!.id : null),
      initial_balance: 0,
      include_in_daily_report: true,
      available_for_pos: true,
    },
  })

  const add = async (entries: z.output<typeof schema>) => {
    // A refused addition returns false before onDone, so the drawer keeps the entries for another
    // try.
    if (!(await addRegister(recordOf(entries)))) return false
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={add}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('cash.cancel')}</Button>
          <SubmitButton>{t('cash.addCashRegister')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('cash.cashRegisterName')}>
        {(field) => <TextInput {...field} placeholder={t('cash.cashRegisterNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="branch_id" label={t('cash.branch')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('cash.selectBranch')}
            options={accessibleBranches.map(({ id, name }) => ({ value: id, label: name }))}
          />
        )}
      </FormField>
      <FormField form={form} name="initial_balance" label={t('cash.initialBalance')}>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('cash.description')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
      <RegisterFields form={form} />
    </Form>
  )
}
