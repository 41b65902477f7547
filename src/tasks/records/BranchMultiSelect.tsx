/*
 * Shows a checkbox per branch, with select-all, clear and a count once there is more than one
 * branch. The selection lives with the caller, and each change hands over the complete new list of
 * ids, not a difference.
 */
import { useLanguage } from '@/core/texts'
import { Button, CheckboxGroup } from '@/core/ui'

/** Several branches, ticked one by one or all at once. A Field around it says what they are for. */
export function BranchMultiSelect({
  branches,
  selectedBranchIds,
  onSelectionChange,
  disabled = false,
}: {
  branches: readonly { id: string; name: string }[]
  selectedBranchIds: readonly string[]
  onSelectionChange: (ids: string[]) => void
  disabled?: boolean
}) {
  const { t } = useLanguage()
  // Returning here also keeps `every` below from running on an empty list, where it would be true.
  if (branches.length === 0) return <p className="k-soft">{t('branchMultiSelect.none')}</p>
  const all = branches.map(({ id }) => id)
  // Asks whether each offered branch is selected rather than comparing lengths, so an id outside
  // the offered ones cannot make the selection look whole.
  const isWhole = all.every((id) => selectedBranchIds.includes(id))
  return (
    <div className="grid gap-2">
      {branches.length > 1 && (
        <div className="flex flex-wrap items-center gap-2">
          <Button disabled={disabled || isWhole} onClick={() => onSelectionChange(all)}>
            {t('branchMultiSelect.all')}
          </Button>
          <Button disabled={disabled || selectedBranchIds.length === 0} onClick={() => onSelectionChange([])}>
            {t('branchMultiSelect.clear')}
          </Button>
          {selectedBranchIds.length > 0 && (
            <span className="k-soft">
              {t('branchMultiSelect.chosen', { count: selectedBranchIds.length, all: all.length })}
            </span>
          )}
        </div>
      )}
      <CheckboxGroup
        className="max-h-72 overflow-auto"
        options={branches.map(({ id, name }) => ({ value: id, label: name }))}
        value={[...selectedBranchIds]}
        onValueChange={onSelectionChange}
        disabled={disabled}
      />
    </div>
  )
}
