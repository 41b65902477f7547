import type { Session } from '@/core/client/session'

/** How long work may go on with a session that cannot be renewed. */
export const OFFLINE_SESSION_MAX_AGE_MS = 8 * 60 * 60 * 1000

const BACKUP_KEY = 'offline_session_backup'
const RECEIVED_KEY = 'offline_last_online_timestamp'

function readBackup(): Session | null {
  const text = localStorage.getItem(BACKUP_KEY)
  try {
    return text === null ? null : (JSON.parse(text) as Session)
  } catch (error) {
    console.error('[Auth] Failed to parse backup session:', error)
    return null
  }
}

/** Keeps the session and when it came; one that is kept already came earlier. */
export function keepForOffline(session: Session): void {
  if (readBackup()?.refresh_token === session.refresh_token) return
  localStorage.setItem(BACKUP_KEY, JSON.stringify(session))
  localStorage.setItem(RECEIVED_KEY, String(Date.now()))
}

/** Whether this browser held the session before, or somebody has just come in by a link. */
export const isKnownSignIn = ({ refresh_token }: Session) =>
  readBackup()?.refresh_token.split('.')[0] === refresh_token.split('.')[0]

export const isWithinOfflineAllowance = () =>
  Date.now() - Number(localStorage.getItem(RECEIVED_KEY)) < OFFLINE_SESSION_MAX_AGE_MS

export const offlineSession = (isLasting: boolean) => (isLasting || isWithinOfflineAllowance() ? readBackup() : null)
