import { DialogSetting } from '../DialogSetting'
import { SettingsSection } from '../SettingsSection'
import { SupPackagingDialog } from './SupPackagingDialog'

export default function SupTab() {
  return (
    <SettingsSection
      title="Opakowania SUP"
      description="Zarządzaj listą opakowań jednorazowych objętych opłatą SUP. Gość płaci ją za każde jednorazowe opakowanie z plastiku, na przykład kubek z pokrywką."
    >
      <DialogSetting label="Lista opakowań" help="Dodaj typy opakowań i przypisz je do produktów/wariantów">
        {(dialog) => <SupPackagingDialog {...dialog} />}
      </DialogSetting>
    </SettingsSection>
  )
}
