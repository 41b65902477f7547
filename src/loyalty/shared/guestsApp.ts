import { productSetting } from '@/core/client/productSettings'

/** Whether guests can get the application in which they join and collect. */
export const hasGuestsApp = () =>
  Boolean(productSetting('LOYALTY_APP_ANDROID_STORE_URL') || productSetting('LOYALTY_APP_IOS_STORE_URL'))
