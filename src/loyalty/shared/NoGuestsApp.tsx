import { productSetting } from '@/core/client/productSettings'
import { useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'

/** Whether guests can get the application in which they join and collect. */
export const hasGuestsApp = () =>
  Boolean(productSetting('LOYALTY_APP_ANDROID_STORE_URL') || productSetting('LOYALTY_APP_IOS_STORE_URL'))

/** Told before somebody makes a programme that no guest can join yet. */
export function NoGuestsApp() {
  const { t } = useLanguage()
  return hasGuestsApp() ? null : <Alert variant="wait">{t('loyalty.noGuestsApp')}</Alert>
}
