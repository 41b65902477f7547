import { Suspense } from 'react'
import { useLocation } from 'react-router'
import { quietPart } from '@/core/quietPart'
import { useAssistantAccess } from './useAssistantAccess'

const Chat = quietPart(() => import('./Chat'))

/** The assistant at the edge of every signed-in page, for those who may ask it; it has a page of its own, too. */
export function AiChatWidget() {
  const mayAsk = useAssistantAccess()
  const { pathname } = useLocation()
  return (
    mayAsk &&
    pathname !== '/dashboard/ai-assistant' && (
      <Suspense>
        <Chat />
      </Suspense>
    )
  )
}
