/**
 * Adds three server functions to the client schema: which bodies each takes, and what it answers.
 * Where a body has an action, that action picks its member of the union, and so the result.
 */
interface Failure {
  /** shown to the user as it is */
  error?: string
}

declare module '@/core/client/schema' {
  interface ServerFunctions {
    'two-factor-auth':
      | { body: { action: 'check_device'; deviceFingerprint: string }; result: { trusted: boolean } }
      | { body: { action: 'send_code' }; result: { success: boolean } & Failure }
      | {
          body: {
            action: 'verify_code'
            code: string
            deviceFingerprint: string | null
            trustDevice: boolean
            trustDays: number
          }
          result: { verified: boolean } & Failure
        }
    'manage-password':
      | {
          body: { action: 'check_password_expiry' }
          result: { password_change_required: boolean; days_until_expiry: number }
        }
      | { body: { action: 'verify_current_password'; currentPassword: string }; result: { success: boolean } & Failure }
      | { body: { action: 'change_password'; newPassword: string }; result: { success: boolean } & Failure }
    'notify-new-organization': {
      body: Record<
        'email' | 'full_name' | 'phone' | 'nip' | 'organization_name' | 'regon' | 'address' | 'referral_code',
        string
      >
      result: { success: boolean }
    }
  }
}

/**
 * With no import above, this makes a module of the file; in a plain script the block would declare
 * the schema anew instead of adding to it.
 */
export {}
