import { Nfc } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, RecordHead, Rule, Rules } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { BranchNfcTagsManager } from './BranchNfcTagsManager'
import { useNfcTags } from './useNfcTags'
import { useSaveManualEdit } from './useSaveManualEdit'

/** Which tags the time clock accepts, and whether hours may be entered without it. */
export default function BranchNfcSecuritySettings({ branchId, organizationId, branch, onUpdate }: BranchPanelProps) {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('branches')
  const tags = useNfcTags({ branchId, organizationId })
  const [isOpen, setIsOpen] = useState(false)
  const stored = branch.allow_manual_time_edit ?? true
  const [allowed, setAllowed] = useState(stored)
  const [shown, setShown] = useState(branch)
  if (branch !== shown) {
    setShown(branch)
    setAllowed(stored)
  }
  const save = useSaveManualEdit(branchId, organizationId)
  return (
    <section className="mt-10">
      <RecordHead title={t('branchNfcSecurity.nfcTagsTitle')}>{t('branchNfcSecurity.nfcTagsDescription')}</RecordHead>
      <Button icon={Nfc} className="mt-3" disabled={!canEdit} onClick={() => setIsOpen(true)}>
        {t('branchNfcTags.manageNfcTags')} ({tags.data?.length ?? 0})
      </Button>
      <div className="mt-10">
        <RecordHead title={t('branchNfcSecurity.securityTitle')}>
          {t('branchNfcSecurity.securityDescription')}
        </RecordHead>
        <Rules>
          <Rule
            title={t('branchNfcSecurity.allowManual')}
            note={t('branchNfcSecurity.allowManualText')}
            value={allowed}
            onValueChange={setAllowed}
            disabled={!canEdit}
          />
        </Rules>
        {canEdit && (
          <Button onClick={() => save.mutateAsync(allowed).then(onUpdate, () => {})}>
            {t('branchNfcSecurity.saveSettings')}
          </Button>
        )}
      </div>
      <BranchNfcTagsManager {...{ branchId, organizationId }} open={isOpen} onClose={() => setIsOpen(false)} />
    </section>
  )
}
