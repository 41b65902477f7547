import { useOrganization, usePosContext } from '@/core/organisation'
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
  const { selectedBranch } = usePosContext()
  const organizationId = useOrganization().currentOrganization?.id
  return (
    <>
      <PosTerminalsPanel branchId={selectedBranch} />
      {organizationId && <TerminalAccountsPanel branchId={selectedBranch} organizationId={organizationId} />}
      <BranchSettingsSection title="Edycja cen w koszyku" description="Zezwól na ręczną zmianę cen produktów w koszyku">
        {() => (
          <SettingSwitch
            column="allow_price_editing"
            label="Zezwól na edycję cen"
            help="Kasjer może zmieniać ceny produktów bezpośrednio w koszyku"
          />
        )}
      </BranchSettingsSection>
      <BranchSettingsSection
        title="Lokalizator klienta"
        description="Numer lokalizatora (buzzer) widoczny w kasie i na ekranie kuchni"
      >
        {() => (
          <SettingSwitch
            column="use_customer_locator"
            label="Włącz lokalizator"
            help="Pole na numer lokalizatora przy płatności"
          />
        )}
      </BranchSettingsSection>
      <SettingsSection title="Metody płatności" description="Skonfiguruj dostępne metody płatności dla tego lokalu">
        <DialogSetting label="Dostępne metody" help="Gotówka, karta, BLIK, przelew i inne metody płatności">
          {(dialog) => <PaymentMethodsDialog {...dialog} branchId={selectedBranch} />}
        </DialogSetting>
      </SettingsSection>
      {organizationId && (
        <SettingsSection
          title="Ekran klienta"
          description="Drugi wyświetlacz przy kasie — pokazuje skład zamówienia, reklamy i informacje"
        >
          <DialogSetting
            label="Konfiguracja wyświetlacza"
            help="Tryb bezczynności, slideshow, logo, tekst powitalny"
            button="Konfiguruj"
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
