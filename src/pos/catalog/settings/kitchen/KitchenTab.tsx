import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { HelpBox } from '../HelpBox'

export default function KitchenTab() {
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
            <HelpBox title="Jak działają stanowiska kuchenne?">
              <ol>
                <li>Dodaj stanowiska, na przykład Grill, Pizza i Bar, przyciskiem „Zarządzaj”</li>
                <li>Wejdź w edycję produktu (zakładka Produkty) i przypisz go do stanowiska</li>
                <li>W widoku kuchni pojawi się filtr stanowisk — każdy kucharz widzi tylko swoje zamówienia</li>
              </ol>
              <p className="mt-2">
                Produkty bez przypisanego stanowiska będą widoczne dla wszystkich. Wyłączenie tej opcji nie kasuje
                przypisań — można ją włączyć ponownie.
              </p>
            </HelpBox>
          )}
        </>
      )}
    </BranchSettingsSection>
  )
}
