import { usePosContext } from '@/core/organisation'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { DialogSetting } from '../DialogSetting'
import { POSDiscountsPanel } from '../discounts/POSDiscountsPanel'
import { PaymentMethodsDialog } from '../payments/PaymentMethodsDialog'
import { SettingsSection } from '../SettingsSection'

/** The tills of a branch and how one pays there. */
export default function SaleTab() {
  const { selectedBranch } = usePosContext()
  return (
    <>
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
      <POSDiscountsPanel branchId={selectedBranch} />
    </>
  )
}
