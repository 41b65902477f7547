import { DialogSetting } from '../DialogSetting'
import { SettingsSection } from '../SettingsSection'
import { DepositTypesDialog } from './DepositTypesDialog'

export default function DepositsTab() {
  return (
    <SettingsSection title="Kaucje ustawowe" description="Zarządzaj typami kaucji ustawowych (PET, puszka, szkło)">
      <DialogSetting
        label="Typy kaucji"
        help="Dodaj typy kaucji i przypisz je do produktów/wariantów. Pozycja niefiskalna na paragonie."
      >
        {(dialog) => <DepositTypesDialog {...dialog} />}
      </DialogSetting>
    </SettingsSection>
  )
}
