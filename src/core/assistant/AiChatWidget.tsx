import { lazy, Suspense } from 'react'
import { useAssistantAccess } from './useAssistantAccess'

const Chat = lazy(() => import('./Chat'))

/** The assistant at the edge of every signed-in page, for those who may ask it. */
export const AiChatWidget = () =>
  useAssistantAccess() && (
    <Suspense>
      <Chat />
    </Suspense>
  )
