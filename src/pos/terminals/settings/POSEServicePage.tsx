/*
 * Draws the settings page for card terminals in one of three states: a skeleton while permissions
 * load, a refusal for those without access to the configuration, or the page itself. The chosen
 * branch lives in the POS context; the header's picker changes it, and the sections below appear
 * once there is one.
 */
import { ShieldX } from 'lucide-react'
import { usePosContext } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle, PageHeader, SkeletonLines } from '@/core/ui'
import { TerminalPaymentsReport } from '../report/TerminalPaymentsReport'
import { CertificationLogCollector } from './certification/CertificationLogCollector'
import { PaymentTerminalSettingsPanel } from './PaymentTerminalSettingsPanel'

/** The card terminals of a branch, for whoever may set up its POS. */
export default function POSEServicePage() {
  const { t } = useLanguage()
  const { canAccessConfig, loading } = usePosPermissions()
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  const back = { to: '/dashboard/pos', label: t('terminalSettings.back') }
  // Comes before the access check, so that the refusal does not flash up while the permissions are
  // still unknown.
  if (loading) return <SkeletonLines lines={6} />
  if (!canAccessConfig)
    return (
      <>
        <PageHeader title={t('terminalSettings.title')} back={back} />
        <Alert variant="destructive">
          <ShieldX aria-hidden />
          <AlertTitle>{t('common.accessDenied')}</AlertTitle>
          <AlertDescription>{t('pos.noConfigAccess')}</AlertDescription>
        </Alert>
      </>
    )
  // The keys carry the branch, so a change of branch mounts the panel and the report afresh and
  // drops open dialogs and half-made choices. The report's suffix keeps the two sibling keys
  // apart.
  return (
    <>
      <PageHeader
        title={t('terminalSettings.title')}
        note={t('terminalSettings.about')}
        back={back}
        branch={{ branches, value: selectedBranch, onValueChange: setSelectedBranch }}
      />
      <div className="grid max-w-[56.5rem] pt-2 gap-8">
        {selectedBranch && (
          <>
            <PaymentTerminalSettingsPanel key={selectedBranch} branchId={selectedBranch} />
            <TerminalPaymentsReport key={`${selectedBranch} report`} branchId={selectedBranch} />
            <CertificationLogCollector />
          </>
        )}
      </div>
    </>
  )
}
