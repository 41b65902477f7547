/*
 * Edits one expense, new or stored, and joins its form fields, lines, branch splits, papers and
 * receipt of goods. Lines and splits belong to the form, whereas chosen files and stock mappings
 * are local state that useSaveExpense is given separately. Branch and category are derived from
 * the fields or, in a divided expense, from the first split; they decide the choices, the car cost
 * check and which stock mappings apply. Goods can be picked and received only for a new expense
 * whose branch is among those offered.
 */
import { Package, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useController, useWatch } from 'react-hook-form'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  ButtonLink,
  Checkbox,
  Form,
  formatAmount,
  FormField,
  More,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import { WarehouseProductPicker } from '@/warehouse'
import { BranchSplitsEditor } from '../shared/splits/BranchSplitsEditor'
import { newSplit, withAmount } from '../shared/splits/splits'
import { CAR_CATEGORY, entriesOf, expenseSchema, newExpense, type StoredExpense } from './expense'
import './expenseForm.css'
import { HeadFields } from './head/HeadFields'
import { ExpenseItemsEditor } from './lines/ExpenseItemsEditor'
import { isEmptyLine, totalsOf } from './lines/expenseLine'
import { Papers } from './papers/Papers'
import { useDeleteExpense } from './saving/useDeleteExpense'
import { useSaveExpense } from './saving/useSaveExpense'
import { linesOfGoods, type StockMappings } from './stock/stockReceipt'
import { StockReceipt } from './stock/StockReceipt'
import { readExpense, useBranchChoices } from './useExpense'
import { useExpenseBranches } from './useExpenseBranches'
import { useWayBack } from './useWayBack'

export function Editor({
  organizationId,
  stored,
  firstBranch,
}: {
  organizationId: string
  stored?: StoredExpense
  firstBranch?: string | undefined
}) {
  const { t } = useLanguage()
  // The initializer runs once per mount, so a new expense has its id before it is stored, and the
  // papers, the save and any repeated save all use the same one.
  const [id] = useState(() => stored?.expense.id ?? crypto.randomUUID())
  const isNew = !stored
  // A stored expense fills the form from its own data and also passes a way to read it afresh
  // under the same id. A new one starts from defaults, with the given first branch or null.
  const form = useForm(
    expenseSchema,
    stored
      ? { values: entriesOf(stored), newest: async () => entriesOf(await readExpense(id)) }
      : { defaultValues: newExpense(firstBranch ?? null) },
  )
  const { canPerformAction, loading } = useActionPermissions()
  // The submit button depends on this alone, while the view-only note also waits for loading to
  // end, so it does not flash up before the permissions are known.
  const mayWrite = canPerformAction('expenses', isNew ? 'create' : 'edit')
  const branches = useExpenseBranches(
    stored && [stored.expense.branch_id, ...stored.splits.map(({ branch_id }) => branch_id)],
  )
  const { list } = useWayBack()

  // Chosen in Papers and passed to the save together with the setter, so both work on the same
  // list.
  const [files, setFiles] = useState<File[]>([])
  /** By branch, for each has its own products; null while no goods are received. */
  const [received, setReceived] = useState<Record<string, StockMappings> | null>(null)
  const [isPicking, setPicking] = useState(false)

  const items = useController({ control: form.control, name: 'items' })
  const splits = useController({ control: form.control, name: 'splits' })
  // Watching these fields renders the editor again when one of them changes, which the values
  // derived below rely on.
  const [type, isSplit, branchField, categoryField, day, notes] = useWatch({
    control: form.control,
    name: ['expense_type', 'is_split', 'branch_id', 'category_id', 'expense_date', 'notes'],
  })
  // a divided expense belongs where its first part does
  const [branchId, categoryId] = isSplit
    ? [splits.field.value[0]?.branch_id ?? null, splits.field.value[0]?.category_id ?? null]
    : [branchField, categoryField]
  // Null says that no goods are being received; an empty object says they are, but that this
  // branch has no mappings yet. With mappings kept for branch A, switching to B gives an empty
  // object, and switching back finds those of A again. An expense without a branch uses the empty
  // key.
  const mappings = received && (received[branchId ?? ''] ?? {})
  // Replaces the mappings of the current branch and keeps those of the others; null ends the
  // receipt for all branches at once.
  const setMappings = (now: StockMappings | null) => setReceived(now && { ...received, [branchId ?? '']: now })
  const choices = useBranchChoices(branchId, stored?.expense)
  // Undefined until the categories have loaded, and also when none is chosen or the chosen one is
  // not among them.
  const category = choices.categories.data?.find(({ id: one }) => one === categoryId)
  // The category is recognised by its name, so one that no longer bears the name in CAR_CATEGORY
  // stops counting as a car cost.
  const isCarCost = category && category.name === CAR_CATEGORY
  // Undefined when no branch is chosen or the chosen one is not offered; the warehouse picker and
  // the stock receipt then do not appear.
  const branch = branches.offered.find((one) => one.id === branchId)
  const totals = totalsOf(items.field.value)

  const save = useSaveExpense({ id, organizationId, isNew, isCarCost, files, setFiles, mappings })
  const remove = useDeleteExpense(id)

  // Dividing starts with a single part that takes over the branch, the category and the whole
  // gross: a total of 123 calls withAmount(123, 123). Turning it off drops all parts, and the
  // branch and category fields, which are not written here, count again. Turning it on once more
  // starts afresh from those fields.
  const divide = (isOn: boolean) => {
    form.setValue('is_split', isOn, { shouldDirty: true })
    const first = newSplit({
      branch_id: branchField,
      category_id: categoryField,
      ...withAmount(totals.gross, totals.gross),
    })
    splits.field.onChange(isOn ? [first] : [])
  }
  // Shows the message that concerns a list as a whole; an error without a message of its own draws
  // nothing here.
  const errorOf = ({ fieldState: { error } }: typeof items | typeof splits) =>
    error?.message && (
      <p role="alert" className="k-error">
        {error.message}
      </p>
    )
  return (
    <div className="k-cost k-rest">
      <Form
        wide
        form={form}
        onSubmit={save}
        foot={
          <ActionBar
            label={t('expenseItems.gross')}
            sum={totals.gross}
            note={t('expenseItems.parts', { net: formatAmount(totals.net), vat: formatAmount(totals.vat) })}
            apart={
              !isNew &&
              canPerformAction('expenses', 'delete') && (
                <Button variant="plain" icon={Trash2} busy={remove.isPending} onClick={remove.ask}>
                  {t('expenses.deleteExpense')}
                </Button>
              )
            }
          >
            <ButtonLink to={list}>{t('expenses.cancel')}</ButtonLink>
            {mayWrite && <SubmitButton>{t(isNew ? 'expenses.addExpenseButton' : 'expenses.saveChanges')}</SubmitButton>}
          </ActionBar>
        }
      >
        {!loading && !mayWrite && <Alert>{t('access.viewOnlyMode')}</Alert>}
        <HeadFields
          form={form}
          id={id}
          organizationId={organizationId}
          branches={branches}
          choices={choices}
          isCarCost={isCarCost ?? false}
        />
        <div>
          <ExpenseItemsEditor
            items={items.field.value}
            onChange={items.field.onChange}
            isCorrection={type === 'korekta'}
            showsFaults={items.fieldState.invalid}
            tools={
              isNew &&
              branch && (
                <Button variant="plain" icon={Package} onClick={() => setPicking(true)}>
                  {t('expenses.addFromWarehouse')}
                </Button>
              )
            }
          />
          {errorOf(items)}
        </div>
        <div>
          <Checkbox label={t('expenses.splitCosts')} value={isSplit} onValueChange={divide} />
          {isSplit && (
            <BranchSplitsEditor
              splits={splits.field.value}
              onChange={splits.field.onChange}
              branches={branches.offered}
              totalAmountGross={totals.gross}
              defaultAttributedMonth={day}
              requireCategory
            />
          )}
          {errorOf(splits)}
        </div>
        <div>
          {isNew && branch && (
            <StockReceipt
              organizationId={organizationId}
              branch={branch}
              items={items.field.value}
              mappings={mappings}
              onChange={setMappings}
            />
          )}
          <More title={t('expenses.notes')} note={notes || t('expenses.noNotes')}>
            <FormField form={form} name="notes">
              {(field) => (
                <Textarea
                  {...field}
                  rows={4}
                  aria-label={t('expenses.notes')}
                  placeholder={t('expenses.notesPlaceholder')}
                />
              )}
            </FormField>
          </More>
        </div>
      </Form>
      <Papers expenseId={id} isStored={!isNew} mayWrite={mayWrite} files={files} onFilesChange={setFiles} />
      {branch && (
        <WarehouseProductPicker
          isPurchase
          open={isPicking}
          onOpenChange={setPicking}
          branchId={branch.id}
          onProductsSelected={(goods) => {
            const { lines, mappings: added } = linesOfGoods(goods)
            // Blank lines make way for the picked goods, so a form with one untouched line does
            // not keep it above them. A line with a description stays, whatever isEmptyLine says
            // of it.
            const before = items.field.value.filter((line) => line.description || !isEmptyLine(line))
            items.field.onChange([...before, ...lines])
            // Spreading null adds nothing, so picking goods while none were being received starts
            // a receipt with just their mappings. Otherwise they join the present ones and win
            // where a key is the same.
            setMappings({ ...mappings, ...added })
          }}
        />
      )}
    </div>
  )
}
