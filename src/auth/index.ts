export { BACKEND_PUBLISHABLE_KEY, BACKEND_URL, backendClient } from '@/core/client/backendClient'
export { getPasswordStrength, isPasswordValid, PASSWORD_REQUIREMENTS, type PasswordRequirement } from './passwordRules'
export { AuthProvider, useAuth, type AuthContextValue } from './AuthProvider'
