import { useState } from 'react'
import { Field, TextInput } from '@/core/ui'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { HelpBox } from '../HelpBox'

const USUAL_NAME = 'Runda'

export default function WaiterTab() {
  return (
    <BranchSettingsSection
      title="Tryb obsługi stolików"
      description="Włącz dodatkowe funkcje dla restauracji z obsługą kelnerską"
    >
      {(settings, save, saving) => (
        <>
          <SettingSwitch
            column="table_service_mode"
            label="Tryb stolików"
            help="Umożliwia podział zamówień na sekcje/rundy do wydania osobno"
          />
          {settings.table_service_mode && (
            <>
              <SectionName
                stored={settings.default_section_name || USUAL_NAME}
                disabled={saving}
                onSave={(default_section_name) => save({ default_section_name })}
              />
              <SettingSwitch
                column="auto_send_to_kitchen"
                label="Automatyczne wysyłanie do kuchni"
                help="Automatycznie wysyłaj sekcje do kuchni po ich zamknięciu"
              />
              <HelpBox title="Jak działają sekcje?">
                <ul>
                  <li>Każde zamówienie może zawierać wiele sekcji (rund)</li>
                  <li>Kelner może dodawać produkty do różnych sekcji</li>
                  <li>Sekcje mogą być wysyłane do kuchni razem lub osobno</li>
                  <li>W widoku kuchni zamówienie jest pogrupowane według sekcji</li>
                  {settings.auto_send_to_kitchen && (
                    <li>Gdy kelner dodaje następną sekcję, poprzednia idzie do kuchni. Ostatnią wysyła sam.</li>
                  )}
                </ul>
              </HelpBox>
            </>
          )}
        </>
      )}
    </BranchSettingsSection>
  )
}

/** Saved when one leaves the field; a blank one takes the usual name. */
function SectionName({
  stored,
  disabled,
  onSave,
}: {
  stored: string
  disabled: boolean
  onSave: (name: string) => unknown
}) {
  const [typed, setTyped] = useState<string | null>(null)
  const leave = () => {
    const name = typed?.trim() || USUAL_NAME
    if (typed !== null && name !== stored) onSave(name)
    setTyped(null)
  }
  return (
    <Field label="Domyślna nazwa sekcji" help="Na przykład „Runda”, „Seria” albo „Kurs”.">
      <TextInput
        value={typed ?? stored}
        onValueChange={setTyped}
        onBlur={leave}
        onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
        disabled={disabled}
        placeholder={USUAL_NAME}
      />
    </Field>
  )
}
