/*
 * Renders the head of the expense form and keeps fields that depend on each other in step. A
 * change of branch empties what belonged to the former branch, and a change of category empties
 * the vehicle fields unless it is the car category. The values live in the form passed in, while
 * the lists to choose from come from the caller. Branch and category are not shown while the
 * expense is split.
 */
import { useWatch } from 'react-hook-form'
import { ContractorCombobox } from '@/core/contractors'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { DateInput, FieldRow, FormField, Select, TextInput } from '@/core/ui'
import { expenseTypes } from '../../shared/expenseTypes'
import { CAR_CATEGORY, type ExpenseForm, noVehicle } from '../expense'
import type { BranchChoices } from '../useExpense'
import { useDuplicateNote } from './duplicates'
import { PaymentFields } from './PaymentFields'
import { VehicleFields } from './VehicleFields'

/** What stands at the head of the paper, where its cost belongs and how it was paid. */
export function HeadFields({
  form,
  id,
  organizationId,
  branches,
  choices,
  isCarCost,
}: {
  form: ExpenseForm
  /**
   * Passed to the duplicate search, which leaves this expense out so that it is not found as its
   * own duplicate.
   */
  id: string
  organizationId: string
  branches: { isLoading: boolean; offered: { id: string; name: string }[] }
  choices: BranchChoices
  isCarCost: boolean
}) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const [isSplit, branch] = useWatch({ control: form.control, name: ['is_split', 'branch_id'] })
  // Until the categories arrive the list is undefined, not empty, so the hint to add some appears
  // only for a list that really came back empty.
  const { data: categories, isLoading } = choices.categories
  const duplicateNote = useDuplicateNote(form, id, organizationId)
  const lacks = (text: string) => <span className="text-amber">{text}</span>

  // Takes the place of the field's own change handler, because category, register and vehicle hang
  // on the branch. Example: an expense stored in branch 1 with category 5 gets a null category
  // when branch 2 is chosen, and 5 again on return to branch 1.
  const chooseBranch = (chosen: string) => {
    // Before the first submit nothing is validated here, so the emptied fields are not reported at
    // once; afterwards the errors follow the change.
    const set = (values: object) => {
      for (const [name, value] of Object.entries(values))
        form.setValue(name as 'branch_id', value as string, {
          shouldDirty: true,
          shouldValidate: form.formState.isSubmitted,
        })
    }
    // what was chosen in one branch is not there in another; back in the first, it is
    const saved = form.formState.defaultValues
    // Compared with the form's default values, not with the last choice, so a detour through
    // several branches still ends in the saved values. The vehicle is emptied even on return.
    const isBack = saved?.branch_id === chosen
    set({
      branch_id: chosen,
      category_id: isBack ? (saved.category_id ?? null) : null,
      cash_register_id: isBack ? (saved.cash_register_id ?? null) : null,
      vehicle_id: null,
    })
  }
  // CAR_CATEGORY is a name, so the chosen id has to be looked up in the list first. For another
  // category the four vehicle fields are reset together; otherwise a value no longer wanted would
  // be saved with a cost that has no vehicle.
  const chooseCategory = (chosen: string) => {
    form.setValue('category_id', chosen, { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
    if (categories?.find((category) => category.id === chosen)?.name === CAR_CATEGORY) return
    for (const [name, value] of Object.entries(noVehicle))
      form.setValue(name as 'vehicle_id', value as null, { shouldDirty: true })
  }
  return (
    <FieldRow>
      <FormField form={form} name="contractor_id" label={t('expenses.contractor')} className="col-span-2">
        {({ value, onValueChange }) => (
          <ContractorCombobox
            value={value}
            organizationId={organizationId}
            onValueChange={onValueChange}
            canCreateContractors={canPerformAction('contractors', 'create')}
          />
        )}
      </FormField>
      <FormField form={form} name="invoice_number" label={t('expenses.invoiceNumberLabel')} required>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      {/* its place is kept free, for it comes while somebody is on the way to the next field */}
      <output className="col-span-full text-sm max-md:empty:hidden md:-my-3 md:h-6 md:truncate">{duplicateNote}</output>
      <FormField form={form} name="expense_date" label={t('expenses.issueDate')} required>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="payment_due_date" label={t('expenses.paymentDueDate')}>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="expense_type" label={t('expenses.expenseType')} required>
        {(field) => (
          <Select {...field} options={Object.entries(expenseTypes).map(([value, key]) => ({ value, label: t(key) }))} />
        )}
      </FormField>
      {!isSplit && (
        <>
          <FormField
            form={form}
            name="branch_id"
            label={t('expenses.branch')}
            required
            help={!branches.isLoading && branches.offered.length === 0 && lacks(t('expenses.noBranchesAssigned'))}
          >
            {(field) => (
              <Select
                {...field}
                disabled={branches.isLoading || branches.offered.length === 0}
                placeholder={branches.isLoading ? t('common.loading') : t('expenses.selectBranch')}
                options={branches.offered.map((one) => ({ value: one.id, label: one.name }))}
                onValueChange={chooseBranch}
              />
            )}
          </FormField>
          <FormField
            form={form}
            name="category_id"
            label={t('expenses.category')}
            required
            help={categories?.length === 0 && lacks(t('expenses.addCategoriesInSettings'))}
          >
            {(field) => (
              <Select
                {...field}
                disabled={!branch || !categories?.length}
                placeholder={isLoading ? t('common.loading') : t('expenses.selectCategory')}
                options={(categories ?? []).map(({ id: value, name }) => ({ value, label: name }))}
                onValueChange={chooseCategory}
              />
            )}
          </FormField>
        </>
      )}
      <PaymentFields form={form} registers={choices.registers} />
      {isCarCost && <VehicleFields form={form} vehicles={choices.vehicles} />}
    </FieldRow>
  )
}
