/** The signed-in user as the sign-in service knows him. */
export interface User {
  id: string
  email: string
  app_metadata: { provider: string }
  /** what the user told at the sign-up */
  user_metadata: Record<string, string>
}

export interface Session {
  access_token: string
  refresh_token: string
  token_type: 'bearer'
  /** seconds from the answer until the access token lapses */
  expires_in: number
  /** the same as an instant, in seconds since 1970 */
  expires_at: number
  /** how the user came in: by password, by the link of an e-mail, by another service */
  opened_by: 'password' | 'link' | 'recovery' | 'google' | 'facebook'
  /** the link that confirmed the address was opened where the account was made: it counts as the e-mailed code */
  confirmed_here?: true
  user: User
}
