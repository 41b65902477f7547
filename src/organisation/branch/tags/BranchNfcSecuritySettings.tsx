/*
 * Shows the number of a branch's tags with a button to their dialog, and two switches for the time
 * clock's rules. Switches change nothing at once: they gather in changes, are laid over the branch
 * for display and go out together with the save button. After a save the parent is told through
 * onUpdate, and a new branch object coming down clears what was gathered. Without the right to
 * edit, the switches and the tags button are disabled and the save button is left out.
 */
import { Nfc } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, RecordHead, Rule, Rules } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { BranchNfcTagsManager } from './BranchNfcTagsManager'
import { useNfcTags } from './useNfcTags'
import { type ClockRules, useSaveClockRules } from './useSaveClockRules'

/** Which tags the time clock accepts, what it asks for besides, and whether hours may be entered without it. */
export default function BranchNfcSecuritySettings({ branchId, organizationId, branch, onUpdate }: BranchPanelProps) {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('branches')
  const tags = useNfcTags({ branchId, organizationId })
  const [isOpen, setIsOpen] = useState(false)
  // Holds only the fields that were touched, and only these are sent. An empty object means there
  // is nothing to save.
  const [changes, setChanges] = useState<Partial<ClockRules>>({})
  const [shown, setShown] = useState(branch)
  // Compares by identity while rendering, so old changes are never painted over a new branch.
  // shown has to be set along with the changes, or the condition would stay true and rendering
  // would loop.
  if (branch !== shown) {
    setShown(branch)
    setChanges({})
  }
  // Changes come last so that they win over the stored values. If allow_manual_time_edit is not
  // set at all, its switch shows as on.
  const rules = { ...branch, ...changes }
  // A switch turned there and back stays among the changes, so the save button remains enabled.
  const change = (changed: Partial<ClockRules>) => setChanges({ ...changes, ...changed })
  // When saving fails, the button's handler swallows the rejection, onUpdate is not called and the
  // changes stay.
  const save = useSaveClockRules(branchId, organizationId)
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
            value={rules.allow_manual_time_edit ?? true}
            onValueChange={(allow_manual_time_edit) => change({ allow_manual_time_edit })}
            disabled={!canEdit}
          />
          <Rule
            title={t('branchNfcSecurity.requirePresence')}
            note={t('branchNfcSecurity.requirePresenceText')}
            value={rules.require_biometric_for_nfc}
            onValueChange={(require_biometric_for_nfc) => change({ require_biometric_for_nfc })}
            disabled={!canEdit}
          />
        </Rules>
        {canEdit && (
          <Button
            disabled={Object.keys(changes).length === 0}
            onClick={() => save.mutateAsync(changes).then(onUpdate, () => {})}
          >
            {t('branchNfcSecurity.saveSettings')}
          </Button>
        )}
      </div>
      <BranchNfcTagsManager {...{ branchId, organizationId }} open={isOpen} onClose={() => setIsOpen(false)} />
    </section>
  )
}
