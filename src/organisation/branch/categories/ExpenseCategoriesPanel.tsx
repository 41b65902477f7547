/*
 * Lists the expense categories of a branch and offers adding, editing, deleting, copying and
 * importing to those whose permissions allow it. The queries bring the categories and the other
 * branches, while every write goes through the one `changes` object, shared with the dialogs.
 * Local state decides which dialog shows: `edited` for the category form, `copying` for the two
 * copy dialogs. Categories marked as system ones get a lock in place of their buttons.
 */
import { Lock, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, Dot, EmptyState, IconButton, Loaded, RecordHead, Row, Rows, useLast } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { CategoryDialog, usualColour } from './CategoryDialog'
import { CopyCategories, ImportCategories } from './CopyDialogs'
import {
  type ExpenseCategory,
  isSystemCategory,
  useCategoryChanges,
  useExpenseCategories,
  useOtherBranches,
} from './useExpenseCategories'

/** By which the branch sorts its costs. */
export default function ExpenseCategoriesPanel({ branchId, organizationId }: BranchPanelProps) {
  const { t } = useLanguage()
  // `canEdit` governs adding, copying, importing and the pencil; `canDelete` governs the bin
  // alone. Someone with only the second sees the bins but no buttons above the list.
  const { canEdit, canDelete } = useModulePermissions('branches')
  const place = { branchId, organizationId }
  const categories = useExpenseCategories(place)
  // Empty while loading or after a failure, which hides both copy buttons, as there would be no
  // branch to pick.
  const branches = useOtherBranches(place).data ?? []
  const changes = useCategoryChanges(place)
  // Null means closed, `{ category: null }` a new category, `{ category }` an existing one. The
  // wrapping object keeps "new" apart from "closed", which a bare category could not.
  const [edited, setEdited] = useState<{ category: ExpenseCategory | null } | null>(null)
  // On closing, `edited` is null at once, and a category read from it would look like a new one.
  // So `edited` decides only whether the dialog is open, and its category comes from here.
  const last = useLast(edited)
  // One state for both dialogs, so they cannot be open together. Each is mounted only while
  // chosen, unlike the category dialog, which stays mounted and is switched by `open`.
  const [copying, setCopying] = useState<'copy' | 'import' | null>(null)
  const copies = { branches, changes, onClose: () => setCopying(null) }

  // Nothing is deleted until the question is answered with yes; any other answer ends here without
  // a change.
  const remove = async ({ id, name }: ExpenseCategory) => {
    const isSure = await confirm({
      title: t('branch.confirmDeleteCategory', { name }),
      text: t('expenseCategories.removeText'),
      action: t('expenseCategories.remove'),
    })
    // `mutate` rather than `mutateAsync`: nothing waits for the result here, and the mutation
    // reports its own success or failure. While it runs, the bins of all rows are disabled.
    if (isSure) changes.remove.mutate(id)
  }

  // The buttons wait for the categories to load, because copying depends on having some. Importing
  // needs only another branch, so a branch with no categories can still take them from elsewhere.
  return (
    <>
      <RecordHead title={t('branch.tabs.categories')}>{t('expenseCategories.about')}</RecordHead>
      {canEdit && categories.data && (
        <div className="my-4 flex flex-wrap gap-2">
          <Button icon={Plus} onClick={() => setEdited({ category: null })}>
            {t('expenseCategories.add')}
          </Button>
          {branches.length > 0 && (
            <>
              {categories.data.length > 0 && (
                <Button variant="plain" onClick={() => setCopying('copy')}>
                  {t('expenseCategories.copy')}
                </Button>
              )}
              <Button variant="plain" onClick={() => setCopying('import')}>
                {t('expenseCategories.import')}
              </Button>
            </>
          )}
        </div>
      )}
      <Loaded from={categories}>
        {(listed) =>
          listed.length === 0 ? (
            <EmptyState title={t('expenseCategories.none')}>{t('expenseCategories.noneText')}</EmptyState>
          ) : (
            <Rows aria-label={t('branch.tabs.categories')}>
              {listed.map((category) => (
                <Row
                  key={category.id}
                  title={
                    <span className="flex items-center gap-2">
                      <Dot colour={category.color || usualColour} />
                      {category.name}
                      {isSystemCategory(category) && <Badge>{t('common.system')}</Badge>}
                    </span>
                  }
                  note={category.description}
                >
                  {isSystemCategory(category) ? (
                    <IconButton icon={Lock} label={t('branch.cannotDeleteSystemCategory')} disabled />
                  ) : (
                    <>
                      {canEdit && (
                        <IconButton
                          icon={Pencil}
                          label={t('expenseCategories.editNamed', { name: category.name })}
                          onClick={() => setEdited({ category })}
                        />
                      )}
                      {canDelete && (
                        <IconButton
                          icon={Trash2}
                          label={t('expenseCategories.removeNamed', { name: category.name })}
                          disabled={changes.remove.isPending}
                          onClick={() => remove(category)}
                        />
                      )}
                    </>
                  )}
                </Row>
              ))}
            </Rows>
          )
        }
      </Loaded>
      <CategoryDialog
        open={edited !== null}
        category={last?.category ?? null}
        changes={changes}
        onClose={() => setEdited(null)}
      />
      {copying === 'copy' && <CopyCategories own={categories.data ?? []} {...copies} />}
      {copying === 'import' && <ImportCategories {...copies} />}
    </>
  )
}
