/*
 * Watches the address and shows nothing itself.
 */
import { useEffect } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { noteRecovery, readRecoveryAddress, recoveryPage } from './recovery'

/** Leads a link for a new password to its page, wherever it arrives. */
export function RecoveryLinkGuard() {
  const { pathname, search, hash } = useLocation()
  const navigate = useNavigate()
  useEffect(() => {
    // On the page itself there is nowhere left to lead, and navigating again would only repeat
    // itself.
    if (pathname === '/reset-password' || !readRecoveryAddress({ search, hash }).isRecovery) return
    // Noted before leaving, so the page can still recognise the visit once the tokens are gone
    // from the address.
    noteRecovery()
    console.groupCollapsed('[RecoveryLinkGuard] redirect')
    console.log({ from: pathname, hasQuery: search !== '', hasHash: hash !== '' })
    console.groupEnd()
    void navigate(recoveryPage(), { replace: true })
  }, [pathname, search, hash, navigate])
  return null
}
