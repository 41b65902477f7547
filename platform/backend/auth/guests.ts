import type { Run } from '../database/database'

/** Where the guests' loyalty application has its sign-ins sent. */
const handOver = '/loyalty/auth-callback'

/** Somebody whose first sign-in went there is a guest: no company is made for him if he opens the staff's application. */
export async function markGuest(run: Run, account: string, target: string): Promise<void> {
  if (new URL(target).pathname.replace(/\/$/, '') !== handOver) return
  await run(`update auth.users set app_metadata = app_metadata || '{"guest": true}' where id = $1`, [account])
}

/** Once, for a guest who opens a company of his own. */
export async function isGuestNoMore(run: Run, account: string): Promise<boolean> {
  const changed = await run(
    `update auth.users set app_metadata = app_metadata - 'guest' where id = $1 and app_metadata ? 'guest' returning 1`,
    [account],
  )
  return changed.length > 0
}
