/*
 * Shows what would vanish together with a branch and offers the button that deletes it. The
 * amounts come from useBranchContents; the question and the deletion lie in useDeleteBranch, so
 * the click does no more than call ask. Everything stands inside a gate for the delete permission
 * on branches.
 */
import { Trash2 } from 'lucide-react'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Facts, Loaded, RecordHead, Section } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { useBranchContents, useDeleteBranch } from './useDeleteBranch'

/**
 * An amount of 10,000 is still written out, and 10,001 becomes the "many" text. The button stands
 * outside Loaded, so it does not depend on the amounts.
 */
export default function BranchRemoval({ branch }: BranchPanelProps) {
  const { t, count } = useLanguage()
  const contents = useBranchContents(branch.id)
  const remove = useDeleteBranch(branch)
  return (
    <PermissionGate module="branches" action="delete" showAlert>
      <RecordHead title={t('branchRemoval.title')}>{t('branchRemoval.description')}</RecordHead>
      <Section title={t('branchRemoval.goesWithIt')}>
        <Loaded from={contents}>
          {(found) =>
            found.length === 0 ? (
              <p className="pb-4 text-sm text-soft">{t('branchRemoval.empty')}</p>
            ) : (
              <Facts
                facts={found.map(({ kind, amount }) => [
                  t('branchRemoval.contents', kind),
                  amount > 10_000 ? t('branchRemoval.many') : count(amount, 'branchRemoval.entries'),
                ])}
              />
            )
          }
        </Loaded>
        <Button variant="danger" icon={Trash2} className="mt-4" busy={remove.isPending} onClick={remove.ask}>
          {t('branchRemoval.delete')}
        </Button>
      </Section>
    </PermissionGate>
  )
}
