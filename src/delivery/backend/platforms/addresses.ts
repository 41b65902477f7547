import type { Platform } from '../../orders/orderStates'

/** Where the platforms are that tell everybody how to reach them; their stand-ins answer there, too. */
export const officialAddresses = {
  wolt: {
    API_URL: 'https://pos-integration-service.wolt.com',
    TOKEN_URL: 'https://integrations-authentication-service.wolt.com',
  },
  uber_eats: { API_URL: 'https://api.uber.com', SIGN_IN_URL: 'https://auth.uber.com' },
  glovo: { API_URL: 'https://api.glovoapp.com' },
} as const satisfies Partial<Record<Platform, Partial<Record<Address, string>>>>

export type Address = 'API_URL' | 'SIGN_IN_URL' | 'TOKEN_URL'
export type DirectPlatform = keyof typeof officialAddresses

export const isDirect = (platform: string): platform is DirectPlatform => Object.hasOwn(officialAddresses, platform)
