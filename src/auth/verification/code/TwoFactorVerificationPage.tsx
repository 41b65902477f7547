/*
 * Puts the code form on a page of its own: it waits for the session, sends visitors without a user
 * to /auth, and leads on to /login-verification with the wanted destination kept in the router
 * state.
 */
import { Navigate, useLocation, useNavigate } from 'react-router'
import { useAuth } from '../../AuthProvider'
import { FullPageSpinner } from '../FullPageSpinner'
import { TwoFactorCodeForm } from './TwoFactorCodeForm'

export { TwoFactorCodeForm }

export default function TwoFactorVerificationPage() {
  const { user, loading, signOut } = useAuth()
  const navigate = useNavigate()
  // the guard says where the user wanted to go
  const state = useLocation().state as unknown

  // Leaves by a full page load, even when signOut fails, so nothing held in memory survives.
  const leave = async () => {
    try {
      await signOut()
    } catch (error) {
      console.error('Error during signOut in 2FA cancel:', error)
    }
    window.location.assign('/auth')
  }

  if (loading) return <FullPageSpinner />
  if (!user) return <Navigate to="/auth" replace />
  return (
    <TwoFactorCodeForm
      userId={user.id}
      userEmail={user.email}
      onVerificationSuccess={() => void navigate('/login-verification', { replace: true, state })}
      onVerificationFailed={() => void leave()}
    />
  )
}
