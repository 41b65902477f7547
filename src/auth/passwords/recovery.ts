const RECOVERY_KEY = 'password_recovery_in_progress'

export const isRecovering = () => sessionStorage.getItem(RECOVERY_KEY) === 'true'
export const noteRecovery = () => sessionStorage.setItem(RECOVERY_KEY, 'true')
export const endRecovery = () => sessionStorage.removeItem(RECOVERY_KEY)

/** What a link for a new password carries, without the tokens themselves. */
export function readRecoveryAddress({ hash, search }: { hash: string; search: string } = window.location) {
  const fromHash = new URLSearchParams(hash.slice(1))
  const [hashType, queryType] = [fromHash.get('type'), new URLSearchParams(search).get('type')]
  return {
    hashType,
    queryType,
    hasTokens: fromHash.has('access_token') && fromHash.has('refresh_token'),
    isRecovery: hashType === 'recovery' || queryType === 'recovery',
  }
}

/** The page for a new password, with what the link has brought. The client may have taken the tokens out already. */
export const recoveryPage = () => ({
  pathname: '/reset-password',
  search: window.location.search,
  hash: window.location.hash,
})
