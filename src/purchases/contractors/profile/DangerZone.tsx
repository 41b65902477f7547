/*
 * Offers to delete a contractor to those who hold the right, and tells the others that they lack
 * it.
 */
import { Trash2 } from 'lucide-react'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Section } from '@/core/ui'
import type { Contractor } from './contractor'
import { useDeleteContractor } from './useDeleteContractor'

export function DangerZone({ contractor }: { contractor: Contractor }) {
  const { t } = useLanguage()
  // Called outside the gate, as hooks can't depend on a condition. The button starts with ask and
  // shows as busy while the deletion is pending. The backend refuses to delete a contractor that
  // expenses refer to.
  const remove = useDeleteContractor(contractor)
  return (
    <Section title={<span className="text-red">{t('contractors.dangerZone')}</span>}>
      <p className="mb-5">{t('contractors.dangerZoneDescription')}</p>
      <PermissionGate module="contractors" action="delete" fallback={<p>{t('contractors.noDeletePermission')}</p>}>
        <p className="mb-5 text-soft">{t('contractors.deleteContractorDescription')}</p>
        <Button variant="danger" icon={Trash2} busy={remove.isPending} onClick={remove.ask}>
          {t('contractors.deleteContractor')}
        </Button>
      </PermissionGate>
    </Section>
  )
}
