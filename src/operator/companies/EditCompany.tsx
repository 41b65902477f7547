/*
 * Puts the organisation's billing form into a drawer for the company with the given id. The form
 * gets `reread` for after a save, and closes through the drawer's own onOpenChange, so the parent
 * keeps the open state.
 */
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent } from '@/core/ui'
import { BillingForm } from '@/organisation'
import { useCompanyActions } from './useCompany'

/** The company's own form, in the operator's hands. */
export function EditCompany({
  companyId,
  ...dialog
}: {
  companyId: string
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  const { reread } = useCompanyActions()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('operator.company.data')}>
        <BillingForm organizationId={companyId} hasPhone onSaved={reread} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}
