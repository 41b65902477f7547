/*
 * Redirects to EVENTS, replacing the history entry so that Back skips this route.
 */
import { Navigate } from 'react-router'
import { EVENTS } from './paths'

export default function Events() {
  return <Navigate to={EVENTS} replace />
}
