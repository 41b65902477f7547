/*
 * Puts the SUP packaging list on the configuration page as a section with one setting, whose
 * dialog state is handed on to SupPackagingDialog.
 */
import { useLanguage } from '@/core/texts'
import { DialogSetting } from '../DialogSetting'
import { SettingsSection } from '../SettingsSection'
import { SupPackagingDialog } from './SupPackagingDialog'

/**
 * Has to remain the default export, because tabs.ts loads this module lazily through it.
 */
export default function SupTab() {
  const { t } = useLanguage()
  return (
    <SettingsSection title={t('posConfig.sup.title')} description={t('posConfig.sup.about2')}>
      <DialogSetting label={t('posConfig.sup.listTitle')} help={t('posConfig.sup.listNote')}>
        {(dialog) => <SupPackagingDialog {...dialog} />}
      </DialogSetting>
    </SettingsSection>
  )
}
