import { createData } from '@/core/client/data'
import { guestConnection } from '@/core/client/guestConnection'
import { productSetting } from '@/core/client/productSettings'
import type { Branding } from '../shared/branding'

/** What a visitor sees of a programme. */
export interface PublicProgram {
  name: string
  type: string
  stamps_required: number
  points_per_zloty: number
  organization_name: string
  branding: Partial<Branding> | null
}

declare module '@/core/client/schema' {
  interface Shapes {
    loyalty_get_program_by_slug: PublicProgram
  }
}

const { call } = createData(guestConnection())

async function ask(slug: string): Promise<PublicProgram | null> {
  const { data, error } = await call('loyalty_get_program_by_slug', { p_slug: slug })
  if (error) throw error
  return data
}

/** Asks once more when the first answer does not come. */
export const readProgram = (slug: string) => ask(slug).catch(() => ask(slug))

/** The loyalty app's pages in the stores that this phone can use; another device is shown both. */
export function storesFor(userAgent: string) {
  const isAndroid = /android/i.test(userAgent)
  const isApple = /iphone|ipad|ipod/i.test(userAgent)
  return [
    { name: 'Google Play', address: productSetting('LOYALTY_APP_ANDROID_STORE_URL'), fits: isAndroid || !isApple },
    { name: 'App Store', address: productSetting('LOYALTY_APP_IOS_STORE_URL'), fits: isApple || !isAndroid },
  ].filter(({ address, fits }) => fits && address)
}
