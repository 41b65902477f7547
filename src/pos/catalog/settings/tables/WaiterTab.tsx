/*
 * Lets a branch switch table service on and set how its rounds behave. BranchSettingsSection
 * supplies the stored settings, a save function and a flag for a save in progress; the name, the
 * automatic sending and the help appear just while table service is on. The name field keeps its
 * own draft and saves it on leaving, not with each keystroke.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, TextInput } from '@/core/ui'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { HelpBox } from '../HelpBox'

/**
 * Stands in for a name that is not set, for one that was cleared, and as the placeholder. It is a
 * fixed text, the same in all languages.
 */
const USUAL_NAME = 'Runda'

export default function WaiterTab() {
  const { t } = useLanguage()
  return (
    <BranchSettingsSection title={t('posConfig.tables.title')} description={t('posConfig.tables.note')}>
      {(settings, save, saving) => (
        <>
          <SettingSwitch
            column="table_service_mode"
            label={t('posConfig.tables.mode')}
            help={t('posConfig.tables.modeNote')}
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
                label={t('posConfig.tables.autoSend')}
                help={t('posConfig.tables.autoSendNote')}
              />
              <HelpBox title={t('posConfig.tables.how')}>
                <ul>
                  <li>{t('posConfig.tables.how1')}</li>
                  <li>{t('posConfig.tables.how2')}</li>
                  <li>{t('posConfig.tables.how3')}</li>
                  <li>{t('posConfig.tables.how4')}</li>
                  {settings.auto_send_to_kitchen && <li>{t('posConfig.tables.how5')}</li>}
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
  /**
   * Already has the usual name filled in if none is set, so it is not empty when `leave` compares
   * against it.
   */
  stored: string
  disabled: boolean
  onSave: (name: string) => unknown
}) {
  const { t } = useLanguage()
  // null means untouched and shows the stored name; an empty string means the user cleared the
  // field, which has to stay visibly empty while typing.
  const [typed, setTyped] = useState<string | null>(null)
  // Saves real changes alone. With 'Runda' stored, typing ' Kurs ' saves 'Kurs', while clearing
  // the field gives 'Runda' again and saves nothing. With 'Kurs' stored, clearing it saves
  // 'Runda'. Passing through the field without typing leaves the draft null and saves nothing.
  // Enter takes the same path, as it merely blurs the field.
  const leave = () => {
    const name = typed?.trim() || USUAL_NAME
    if (typed !== null && name !== stored) onSave(name)
    // Drops the draft, so the field follows the stored name again.
    setTyped(null)
  }
  return (
    <Field label={t('posConfig.tables.name')} help={t('posConfig.tables.nameNote')}>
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
