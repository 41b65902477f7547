/*
 * Finds out which payment apps are installed by asking the native plugin about every pair of brand
 * and environment. The pairs come from the lists in paymentApp, so a brand or environment added
 * there is asked for here too, and needs its translated name for the label. A pair that fails is
 * left out without stopping the others.
 */
import { plugin } from '@/core/native'
import { translate } from '@/core/texts'
import { APP_BRANDS, APP_ENVIRONMENTS, type AppBrand, type AppEnvironment } from './paymentApp'

export interface InstalledPaymentApp {
  /**
   * Together with the environment this is what `bind` takes to choose the app.
   */
  brand: AppBrand
  environment: AppEnvironment
  /** its name in Android */
  packageName: string
  label: string
}

/** The payment apps on this device. */
export async function findInstalledPaymentApps(): Promise<InstalledPaymentApp[]> {
  const apps: InstalledPaymentApp[] = []
  // Two brands in three environments make six questions, put one after another. The result
  // therefore keeps the order of the lists, with eservice in prod first if it is there.
  for (const brand of APP_BRANDS)
    for (const environment of APP_ENVIRONMENTS)
      try {
        // The call to `plugin` stands inside the try as well, so if it throws for each pair the
        // caller gets an empty list and no error.
        const { installed, packageName = '' } = await plugin('GPTomApp2App').isAppInstalled({ brand, environment })
        const label = `${translate(`cardTerminal.brand.${brand}`)} — ${translate(`cardTerminal.environment.${environment}`)}`
        if (installed) apps.push({ brand, environment, packageName, label })
      } catch {
        // this one cannot be asked for
      }
  return apps
}
