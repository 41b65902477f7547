/*
 * Lets the user narrow tasks to one of his branches. It keeps no choice itself: the caller holds
 * the value and gets back either a branch id or the word 'all', which is not an id.
 */
import { useLanguage } from '@/core/texts'
import { Select } from '@/core/ui'
import { type BranchFilterProps, useTaskBranches } from './branches'

/** One branch or all; for whoever works with several. */
export function BranchFilter({ branchFilter, onBranchFilterChange }: BranchFilterProps) {
  const { t } = useLanguage()
  const { branches } = useTaskBranches()
  return (
    <Select
      aria-label={t('nav.branches')}
      value={branchFilter}
      onValueChange={onBranchFilterChange}
      options={[
        { value: 'all', label: t('tasks.allBranches') },
        ...branches.map(({ id, name }) => ({ value: id, label: name })),
      ]}
    />
  )
}
