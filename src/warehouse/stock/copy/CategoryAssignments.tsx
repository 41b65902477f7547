/*
 * The second step of copying products: one tab per target branch shows under which category each
 * product will stand there and lets the user change it. The assignments belong to the parent. A
 * row turns its assignment into a string for the select, decodes the chosen string again and sends
 * it up under the key of branch and product. Rows are rendered for the open tab only, while the
 * totals count all branches.
 */
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Field, type Option, Select, Tabs } from '@/core/ui'
import {
  type Assignment,
  assignmentKey,
  type Assignments,
  type CopyPreview,
  CREATE_CATEGORY_PREFIX,
  decodeAssignment,
  encodeAssignment,
  NO_CATEGORY_VALUE,
  type PreviewedProduct,
} from './assignments'

/**
 * Counts the products that the target already has and that will be left out.
 */
const standingIn = ({ products }: CopyPreview) => products.filter(({ name_collision }) => name_collision).length

/** Under which category each copy will stand, branch by branch. */
export function CategoryAssignments({
  preview,
  targets,
  assignments,
  onAssign,
  isBusy,
  onBack,
  onCopy,
}: {
  preview: CopyPreview[]
  targets: Branch[]
  assignments: Assignments
  onAssign: (key: string, assignment: Assignment) => void
  isBusy: boolean
  onBack: () => void
  onCopy: () => void
}) {
  const { t, count } = useLanguage()
  // An empty preview has no branch to open: no rows appear, and copied is 0, which disables the
  // copy button.
  const [open, setOpen] = useState(preview[0]?.branch_id ?? '')
  const shown = preview.find(({ branch_id }) => branch_id === open)
  const skipped = preview.reduce((sum, target) => sum + standingIn(target), 0)
  // Counts copies and not distinct products: 3 products for 2 branches, one of them already there,
  // give 6 − 1 = 5.
  const copied = preview.reduce((sum, { products }) => sum + products.length, 0) - skipped
  return (
    <>
      <div className="k-form">
        <p className="k-soft">{t('warehouse.copy.checkText')}</p>
        <Tabs
          aria-label={t('warehouse.copy.targets')}
          value={open}
          onValueChange={setOpen}
          tabs={preview.map((target) => ({
            value: target.branch_id,
            label: targets.find(({ id }) => id === target.branch_id)?.name ?? '?',
            count: target.products.length - standingIn(target),
          }))}
        />
        {shown?.products.map((product) => {
          // The branch is part of the key because the same product can go under a different
          // category in each branch. As React key it also keeps rows of different tabs apart.
          const key = assignmentKey(shown.branch_id, product.source_product_id)
          return (
            <CategoryAssignmentRow
              key={key}
              product={product}
              categories={shown.categories}
              assignment={assignments.get(key) ?? null}
              onAssign={(assignment) => onAssign(key, assignment)}
            />
          )
        })}
        {skipped > 0 && <p className="k-soft">{t('warehouse.copy.willSkip', { skipped })}</p>}
      </div>
      <ActionBar>
        <Button onClick={onBack} disabled={isBusy}>
          {t('common.back')}
        </Button>
        <Button variant="primary" disabled={copied === 0} busy={isBusy} onClick={onCopy}>
          {t('warehouse.copy.copy', { products: count(copied, 'warehouse.copy.products') })}
        </Button>
      </ActionBar>
    </>
  )
}

/**
 * Keeps no state of its own; a product that the target already has is shown but can't be changed.
 */
function CategoryAssignmentRow({
  product: { source_product_name, source_category_name, matched_target_category_id, name_collision },
  categories,
  assignment,
  onAssign,
}: {
  product: PreviewedProduct
  categories: CopyPreview['categories']
  assignment: Assignment
  onAssign: (assignment: Assignment) => void
}) {
  const { t } = useLanguage()
  // Creating is offered only if the product has a category at its source, and takes that name. The
  // values have the form that encodeAssignment gives, so that the select finds the option of the
  // current assignment.
  const options: Option<string>[] = [
    ...(source_category_name
      ? [
          {
            value: CREATE_CATEGORY_PREFIX + source_category_name,
            label: t('warehouse.copy.create', { name: source_category_name }),
          },
        ]
      : []),
    { value: NO_CATEGORY_VALUE, label: t('warehouse.noCategoryOption') },
    ...categories.map(({ id, name }) => ({ value: id, label: name, group: t('warehouse.copy.existing') })),
  ]
  // The order of the tests matters. A collision comes first, because such a product is not copied
  // whatever is assigned to it. Null has to be ruled out before the in test, which throws on null.
  const marker = name_collision
    ? 'warehouse.copy.stands'
    : !assignment
      ? 'warehouse.copy.withoutCategory'
      : 'create' in assignment
        ? 'warehouse.copy.newCategory'
        : matched_target_category_id
          ? 'warehouse.copy.matched'
          : null
  // Leads the help text in each row; the marker follows after a dot if there is one.
  const source = t('warehouse.copy.source', { category: source_category_name ?? t('warehouse.copy.withoutCategory') })
  return (
    <Field
      label={source_product_name}
      disabled={name_collision}
      help={[source, marker && t(marker)].filter(Boolean).join(' · ')}
    >
      <Select
        aria-label={source_product_name}
        disabled={name_collision}
        options={options}
        value={encodeAssignment(assignment)}
        onValueChange={(value) => onAssign(decodeAssignment(value))}
      />
    </Field>
  )
}
