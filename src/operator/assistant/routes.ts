/*
 * Registers the assistant's page, loaded on demand and wrapped in its access gate.
 */
import type { RoomRoutes } from '@/core/routes'
import { AiAssistantAccessGate } from './AiAssistantAccessGate'

export default [
  { path: '/dashboard/ai-assistant', screen: () => import('./AIAssistant'), wrapper: AiAssistantAccessGate },
] satisfies RoomRoutes
