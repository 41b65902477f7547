/*
 * Waits while access is still undefined, so nobody is sent away too early; a refusal replaces the
 * address, and Back does not return to it.
 */
import type { ReactNode } from 'react'
import { Navigate } from 'react-router'
import { useAssistantAccess } from '@/core/assistant'
import { Spinner } from '@/core/ui'

/** Lets in whom the operator named. */
export function AiAssistantAccessGate({ children }: { children: ReactNode }) {
  const mayAsk = useAssistantAccess()
  if (mayAsk === undefined) return <Spinner />
  return mayAsk ? children : <Navigate to="/dashboard" replace />
}
