import type { Settings } from '#backend/settings'

/** Google's interfaces, each with an address of its own. */
const addresses = {
  consent: 'https://accounts.google.com/o/oauth2/v2/auth',
  tokens: 'https://oauth2.googleapis.com/token',
  accounts: 'https://mybusinessaccountmanagement.googleapis.com/v1',
  information: 'https://mybusinessbusinessinformation.googleapis.com/v1',
  /** reviews with their replies, posts, photos and menus */
  listing: 'https://mybusiness.googleapis.com/v4',
  uploads: 'https://mybusiness.googleapis.com/upload/v1',
  actions: 'https://mybusinessplaceactions.googleapis.com/v1',
  performance: 'https://businessprofileperformance.googleapis.com/v1',
  verifications: 'https://mybusinessverifications.googleapis.com/v1',
}

export type Interface = keyof typeof addresses

/** Where an interface stands: GOOGLE_BUSINESS_LISTING_URL and the like lead elsewhere. */
export const addressOf = (settings: Settings, name: Interface): string =>
  (settings.get(`GOOGLE_BUSINESS_${name.toUpperCase()}_URL`) ?? addresses[name]).replace(/\/+$/, '')

/** The operator's own access, without which Google lets nobody in. */
export const clientOf = ({ get }: Settings) => ({
  client_id: get('GOOGLE_BUSINESS_CLIENT_ID') ?? '',
  client_secret: get('GOOGLE_BUSINESS_CLIENT_SECRET') ?? '',
})
