/*
 * Keeps the state of one talk and sends its questions to the backend one at a time. `ask` shows
 * the question at once and starts `answer`, which either adds the reply or takes the question back
 * into the input field.
 */
import { useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { useToast } from '@/core/ui'
import type { Message } from './TalkPanel'

/** One talk with the assistant, for as long as the caller is on screen. */
export function useChat() {
  const { toast } = useToast()
  const organizationId = useOrganization().currentOrganization?.id
  const [messages, setMessages] = useState<Message[]>([])
  const [typed, setTyped] = useState('')
  const [isAnswering, setIsAnswering] = useState(false)
  // A ref, as nothing drawn depends on it; null begins a new conversation.
  const conversation = useRef<string | null>(null)

  function ask(): void {
    const message = typed.trim()
    // While an answer is pending no second question gets in; the rollback in `answer` relies on
    // this.
    if (!message || isAnswering || !organizationId) return
    setTyped('')
    setMessages((said) => [...said, { role: 'user', content: message }])
    setIsAnswering(true)
    void answer(message, organizationId).finally(() => setIsAnswering(false))
  }

  async function answer(message: string, organization_id: string): Promise<void> {
    const { data, error } = await backendClient.invoke('ai-assistant', {
      body: { action: 'chat', message, conversation_id: conversation.current, organization_id },
    })
    // Only undefined means success. An empty error text still counts as a failure, and the toast
    // then shows the general text.
    const failure = error ? failureText(error) : data.error
    if (failure === undefined) {
      // The first id received is kept for the following questions.
      conversation.current ??= data?.conversation_id ?? null
      setMessages((said) => [...said, { role: 'assistant', content: data?.message || translate('assistant.noAnswer') }])
    } else {
      // The last message is the failed question, since nothing else was added meanwhile.
      setMessages((said) => said.slice(0, -1))
      setTyped(message)
      toast({
        title: translate('assistant.failed'),
        description: failure || translate('assistant.failedText'),
        variant: 'destructive',
      })
    }
  }

  return { messages, typed, setTyped, isAnswering, ask }
}
