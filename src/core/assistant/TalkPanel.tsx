import { Send } from 'lucide-react'
import { type FormEvent, type ReactNode, useEffect, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, IconButton, Spinner, TextInput } from '@/core/ui'
import { AssistantText } from './AssistantText'

export interface Message {
  role: 'user' | 'assistant' | 'system'
  content: string
}

/** What was said, and the line for the next question. */
export default function TalkPanel({
  messages,
  typed,
  setTyped,
  isAnswering,
  isWaiting = isAnswering,
  ask,
  children,
  onNavigate,
}: {
  messages: readonly Message[]
  typed: string
  setTyped: (typed: string) => void
  /** the answer will stand here */
  isAnswering: boolean
  /** no question is taken, as another one is being answered */
  isWaiting?: boolean
  ask: () => void
  /** while nothing was said */
  children: ReactNode
  /** whoever follows a link of an answer leaves the talk */
  onNavigate?: () => void
}) {
  const { t } = useLanguage()
  const body = useRef<HTMLDivElement>(null)
  const field = useRef<HTMLInputElement>(null)

  useEffect(() => {
    const timer = setTimeout(() => body.current?.scrollTo({ top: body.current.scrollHeight }), 100)
    return () => clearTimeout(timer)
  }, [messages, isAnswering])
  const isEmpty = messages.length === 0
  useEffect(() => {
    // the field let go of the keyboard while it was shut; on a phone that would now cover the answer
    if (!isWaiting && (isEmpty || !window.matchMedia('(pointer: coarse)').matches)) field.current?.focus()
  }, [isWaiting, isEmpty])

  const submit = (event: FormEvent) => {
    event.preventDefault()
    ask()
  }
  return (
    <>
      <div ref={body} className="k-chat__body" role="log">
        {messages.length === 0 && !isAnswering && <div className="m-auto text-center text-soft">{children}</div>}
        {messages.map(({ role, content }, index) => (
          <div key={index} className={cx('k-bubble', role === 'user' && 'k-bubble--own')}>
            {role === 'user' ? content : <AssistantText onNavigate={onNavigate}>{content}</AssistantText>}
          </div>
        ))}
        {isAnswering && (
          <div className="k-bubble flex items-center gap-2">
            <Spinner />
            {t('assistant.answering')}
          </div>
        )}
      </div>
      <form className="flex gap-2" onSubmit={submit}>
        <TextInput
          ref={field}
          aria-label={t('assistant.placeholder')}
          placeholder={t('assistant.placeholder')}
          autoComplete="off"
          value={typed}
          onValueChange={setTyped}
          disabled={isWaiting}
        />
        <IconButton
          type="submit"
          variant="primary"
          icon={Send}
          label={t('common.send')}
          disabled={isWaiting || !typed.trim()}
        />
      </form>
    </>
  )
}
