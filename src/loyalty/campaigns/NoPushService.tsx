/*
 * Shows a waiting banner while the PUSH_MESSAGES setting is anything but 'on', and nothing
 * otherwise; canPush answers the same question for the form's send button.
 */
import { productSetting } from '@/core/client/productSettings'
import { useLanguage } from '@/core/texts'
import { Banner } from '@/core/ui'

/** Whether anything could reach the customers' phones. */
export const canPush = () => productSetting('PUSH_MESSAGES') === 'on'

export function NoPushService() {
  const { t } = useLanguage()
  return canPush() ? null : <Banner tone="wait">{t('loyalty.campaigns.noService')}</Banner>
}
