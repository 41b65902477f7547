/*
 * Lays out the sale settings of the selected branch: tills, terminal accounts, two switches for
 * the cart and pagers, payment methods, the customer's screen and discounts. The tab stores
 * nothing itself. It hands the branch, and where needed the organisation, to panels and dialogs
 * that do their own work.
 */
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { TerminalAccountsPanel } from '../accounts/TerminalAccountsPanel'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { DialogSetting } from '../DialogSetting'
import { CustomerDisplaySetupDialog } from '../display/CustomerDisplaySetupDialog'
import { POSDiscountsPanel } from '../discounts/POSDiscountsPanel'
import { PaymentMethodsDialog } from '../payments/PaymentMethodsDialog'
import { SettingsSection } from '../SettingsSection'
import { PosTerminalsPanel } from '../stations/PosTerminalsPanel'

/** The tills of a branch and how one pays there. */
export default function SaleTab() {
  const { t } = useLanguage()
  // Passed on as the branchId of the panels and dialogs, so that they all show the same branch.
  const { selectedBranch } = usePosContext()
  // May be undefined. The terminal accounts and the customer's screen need an organisation, so
  // both are left out until there is one. PaymentMethodsDialog needs no such guard, because
  // usePaymentMethods looks up the organisation itself and waits for it.
  const organizationId = useOrganization().currentOrganization?.id
  // Each SettingSwitch is tied to its setting by the column name alone, so that string must match
  // the database column. DialogSetting hands its child the props that open and close a dialog, and
  // these are spread into the dialog it belongs to.
  return (
    <>
      <PosTerminalsPanel branchId={selectedBranch} />
      {organizationId && <TerminalAccountsPanel branchId={selectedBranch} organizationId={organizationId} />}
      <BranchSettingsSection title={t('posConfig.sale.prices')} description={t('posConfig.sale.pricesNote')}>
        {() => (
          <SettingSwitch
            column="allow_price_editing"
            label={t('posConfig.sale.pricesAllowed')}
            help={t('posConfig.sale.pricesAllowedNote')}
          />
        )}
      </BranchSettingsSection>
      <BranchSettingsSection title={t('posConfig.sale.locator')} description={t('posConfig.sale.locatorNote')}>
        {() => (
          <SettingSwitch
            column="use_customer_locator"
            label={t('posConfig.sale.locatorOn')}
            help={t('posConfig.sale.locatorOnNote')}
          />
        )}
      </BranchSettingsSection>
      <SettingsSection title={t('posConfig.payments.title')} description={t('posConfig.payments.note')}>
        <DialogSetting label={t('posConfig.sale.methods')} help={t('posConfig.sale.methodsNote')}>
          {(dialog) => <PaymentMethodsDialog {...dialog} branchId={selectedBranch} />}
        </DialogSetting>
      </SettingsSection>
      {organizationId && (
        <SettingsSection title={t('posConfig.sale.display')} description={t('posConfig.sale.displayNote')}>
          <DialogSetting
            label={t('posConfig.sale.displaySetup')}
            help={t('posConfig.sale.displaySetupNote')}
            button={t('posConfig.sale.setUp')}
          >
            {(dialog) => (
              <CustomerDisplaySetupDialog {...dialog} branchId={selectedBranch} organizationId={organizationId} />
            )}
          </DialogSetting>
        </SettingsSection>
      )}
      <POSDiscountsPanel branchId={selectedBranch} />
    </>
  )
}
