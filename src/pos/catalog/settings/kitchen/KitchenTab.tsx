import { usePosContext } from '@/core/organisation'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { DialogSetting } from '../DialogSetting'
import { HelpBox } from '../HelpBox'
import { KitchenStationsDialog } from './KitchenStationsDialog'

export default function KitchenTab() {
  const { selectedBranch } = usePosContext()
  return (
    <BranchSettingsSection
      title="Stanowiska kuchenne"
      description="Podziel kuchnię na stanowiska i filtruj zamówienia w widoku kuchni"
    >
      {({ kitchen_stations_enabled }) => (
        <>
          <SettingSwitch
            column="kitchen_stations_enabled"
            label="Tryb stanowisk"
            help="Umożliwia przypisanie produktów do stanowisk i filtrowanie w widoku kuchni"
          />
          {kitchen_stations_enabled && (
            <>
              <DialogSetting label="Lista stanowisk" help="Zarządzaj stanowiskami kuchennymi dla tego lokalu">
                {(dialog) => <KitchenStationsDialog {...dialog} branchId={selectedBranch} />}
              </DialogSetting>
              <HelpBox title="Jak działają stanowiska kuchenne?">
                <ol>
                  <li>Dodaj stanowiska, na przykład Grill, Pizza i Bar, przyciskiem „Zarządzaj”</li>
                  <li>Wejdź w edycję produktu (zakładka Menu) i przypisz go do stanowiska</li>
                  <li>W widoku kuchni pojawi się filtr stanowisk — każdy kucharz widzi tylko swoje zamówienia</li>
                </ol>
                <p className="mt-2">
                  Produkty bez przypisanego stanowiska będą widoczne dla wszystkich. Wyłączenie tej opcji nie kasuje
                  przypisań — można ją włączyć ponownie.
                </p>
              </HelpBox>
            </>
          )}
        </>
      )}
    </BranchSettingsSection>
  )
}
