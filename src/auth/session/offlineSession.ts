import type { Session } from '@/core/client/session'

const BACKUP_KEY = 'offline_session_backup'

function readBackup(): Session | null {
  const text = localStorage.getItem(BACKUP_KEY)
  try {
    return text === null ? null : (JSON.parse(text) as Session)
  } catch (error) {
    console.error('[Auth] Failed to parse backup session:', error)
    return null
  }
}

/** Keeps the session for as long as the server cannot be asked, and to know whoever is signed in again. */
export const keepForOffline = (session: Session) => localStorage.setItem(BACKUP_KEY, JSON.stringify(session))

/** Whether this browser held the session before, or somebody has just come in by a link. */
export const isKnownSignIn = ({ refresh_token }: Session) =>
  readBackup()?.refresh_token.split('.')[0] === refresh_token.split('.')[0]

export const offlineSession = readBackup
