import { DialogSetting } from '../DialogSetting'
import { SettingsSection } from '../SettingsSection'
import { SupPackagingDialog } from './SupPackagingDialog'

export default function SupTab() {
  return (
    <SettingsSection title="Opakowania SUP" description="Zarządzaj listą opakowań jednorazowych objętych opłatą SUP.">
      <DialogSetting
        label="Lista opakowań"
        help="Dodaj typy opakowań i przypisz je do produktów/wariantów. Gość płaci SUP za jednorazowy plastik, na przykład kubek z pokrywką."
      >
        {(dialog) => <SupPackagingDialog {...dialog} />}
      </DialogSetting>
    </SettingsSection>
  )
}
