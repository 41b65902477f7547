/*
 * Lets the user pick a category for each branch and applies the picks in two steps. The first
 * button runs a dry count, whose result opens AssignmentQuestion; agreeing there sends the same
 * kind of assignment to the run that writes. Choices and mode live here, and both runs read them
 * through one assignment object. A successful write clears the count, which closes the question,
 * while a failed one leaves it open for another try.
 */
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, type Column, Field, notify, RadioGroup, Select, Table } from '@/core/ui'
import type { Contractor } from '../contractor'
import { AssignmentQuestion } from './AssignmentQuestion'
import type { BranchCategory, BranchCosts, CategoryChoices } from './startChoices'
import { useApplyCategories } from './useContractorKsef'

/** Sets the category of all that a contractor has sent, for each branch its own. */
export function CategoryAssignment({
  contractor,
  costs,
  categories,
  start,
}: {
  contractor: Contractor
  costs: BranchCosts[]
  categories: BranchCategory[]
  /**
   * Serves as the lazy initialiser of the choices, so it runs when the component mounts. Later
   * data does not replace what the user has picked, which is why the parent must have everything
   * loaded before it renders this.
   */
  start: () => CategoryChoices
}) {
  const { t, count } = useLanguage()
  const { canEdit } = useModulePermissions('expenses')
  const [choices, setChoices] = useState(start)
  const [mode, setMode] = useState<'fill' | 'overwrite'>('fill')
  // Two separate mutations, so that each has its own data and pending state: the count's data
  // opens the question, and the write's pending state locks it.
  const counting = useApplyCategories(contractor, true)
  const writing = useApplyCategories(contractor, false)

  // A category counts only if it is the one chosen for its own branch. With choices { a: 'a2', b:
  // null } just a2 remains, and branch b is not sent at all.
  const chosen = categories.filter(({ id, branch_id }) => choices[branch_id] === id)
  const assignment = {
    assignments: chosen.map(({ id, branch_id }) => ({ branch_id, category_id: id })),
    overwrite: mode === 'overwrite',
  }
  const apply = () =>
    writing.mutate(assignment, {
      onSuccess({ expenses_updated, splits_updated }) {
        // Clearing the count makes its data undefined, and that closes the question.
        counting.reset()
        const changed = [
          count(expenses_updated, 'contractors.expenses'),
          splits_updated > 0 && count(splits_updated, 'contractors.ksef.splits'),
        ]
        notify.success(t('contractors.ksef.updated', { changed: changed.filter(Boolean).join(', ') }))
      },
    })

  // A total of 12 with 3 open shows 12 and a soft note about the 3; with none open the bare total
  // stands.
  const withOpen = (total: number, open: number) =>
    open > 0 ? (
      <>
        {total} <span className="k-soft">{t('contractors.ksef.withoutCategory', { count: open })}</span>
      </>
    ) : (
      total
    )
  // The column for splits is added only when at least one branch has any, so the table has no
  // column of zeros.
  const columns: Column<BranchCosts>[] = [
    { key: 'branch', head: t('contractors.branch'), phone: 'title', cell: ({ branch_name }) => branch_name },
    {
      key: 'expenses',
      head: t('contractors.ksef.expenses'),
      number: true,
      phone: 'sum',
      cell: ({ expenses_total, expenses_no_category }) => withOpen(expenses_total, expenses_no_category),
    },
    ...(costs.some(({ splits_total }) => splits_total > 0)
      ? [
          {
            key: 'splits',
            head: t('contractors.ksef.splitPositions'),
            number: true,
            phone: 'meta' as const,
            cell: ({ splits_total, splits_no_category }: BranchCosts) => withOpen(splits_total, splits_no_category),
          },
        ]
      : []),
    {
      key: 'category',
      head: t('contractors.ksef.categoryToSet'),
      phone: 'axis',
      cell: ({ branch_id, branch_name }) => {
        // Only categories of this row's branch are offered. A branch without any gets a note
        // instead of a select that could only skip.
        const own = categories.filter((category) => category.branch_id === branch_id)
        if (own.length === 0) return <span className="k-soft">{t('contractors.ksef.noCategories')}</span>
        return (
          <Select<string | null>
            aria-label={`${t('contractors.ksef.categoryToSet')}: ${branch_name}`}
            disabled={!canEdit}
            options={[
              { value: null, label: t('contractors.ksef.skip') },
              ...own.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            value={choices[branch_id] ?? null}
            onValueChange={(category) => setChoices((now) => ({ ...now, [branch_id]: category }))}
          />
        )
      },
    },
  ]
  return (
    <>
      <Field label={t('contractors.ksef.which')}>
        <RadioGroup
          options={[
            { value: 'fill', label: t('contractors.ksef.fill') },
            { value: 'overwrite', label: t('contractors.ksef.overwrite') },
          ]}
          value={mode}
          onValueChange={setMode}
        />
      </Field>
      <Table
        aria-label={t('contractors.ksef.categories')}
        rows={costs}
        columns={columns}
        rowKey={({ branch_id }) => branch_id}
      />
      <div className="flex flex-wrap items-center justify-end gap-4 pt-4">
        {!canEdit && <p className="k-soft text-sm">{t('contractors.ksef.noEditRight')}</p>}
        <Button
          disabled={!canEdit || chosen.length === 0}
          busy={counting.isPending}
          onClick={() => counting.mutate(assignment)}
        >
          {t('contractors.ksef.apply')}
        </Button>
      </div>
      <AssignmentQuestion
        changes={counting.data}
        mode={mode}
        chosen={chosen}
        isBusy={writing.isPending}
        onApply={apply}
        onClose={counting.reset}
      />
    </>
  )
}
