/*
 * Renders the deposits section of the settings with one entry, which opens the deposit types
 * dialog and passes the dialog state it receives straight on.
 */
import { useLanguage } from '@/core/texts'
import { DialogSetting } from '../DialogSetting'
import { SettingsSection } from '../SettingsSection'
import { DepositTypesDialog } from './DepositTypesDialog'

export default function DepositsTab() {
  const { t } = useLanguage()
  return (
    <SettingsSection title={t('posConfig.deposits.title')} description={t('posConfig.deposits.about2')}>
      <DialogSetting label={t('posConfig.deposits.types')} help={t('posConfig.deposits.typesNote')}>
        {(dialog) => <DepositTypesDialog {...dialog} />}
      </DialogSetting>
    </SettingsSection>
  )
}
