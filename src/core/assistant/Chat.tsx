import { Bot, ChevronDown, ChevronUp, Send, X } from 'lucide-react'
import { type FormEvent, useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, IconButton, Spinner, TextInput } from '@/core/ui'
import { AssistantText } from './AssistantText'
import { type Message, useChat } from './useChat'

type Size = 'closed' | 'bar' | 'full'

/** A round button that opens a talk with the assistant; the talk outlives the closing of its panel. */
export default function Chat() {
  const { t } = useLanguage()
  const [size, setSize] = useState<Size>('closed')
  const chat = useChat()
  if (size === 'closed')
    return (
      <IconButton
        variant="quiet"
        icon={Bot}
        label={t('nav.aiAssistant')}
        className="k-chat-button"
        onClick={() => setSize('full')}
      />
    )
  const isFull = size === 'full'
  return (
    <aside className="k-chat" aria-label={t('nav.aiAssistant')} data-full={isFull || undefined}>
      <header>
        <Bot aria-hidden />
        <h2>{t('nav.aiAssistant')}</h2>
        <IconButton
          icon={isFull ? ChevronDown : ChevronUp}
          label={t(isFull ? 'assistant.minimise' : 'assistant.restore')}
          onClick={() => setSize(isFull ? 'bar' : 'full')}
        />
        <IconButton icon={X} label={t('common.close')} onClick={() => setSize('closed')} />
      </header>
      {isFull && <Talk {...chat} onClose={() => setSize('closed')} />}
    </aside>
  )
}

function Talk({
  messages,
  typed,
  setTyped,
  isAnswering,
  ask,
  onClose,
}: ReturnType<typeof useChat> & { onClose: () => void }) {
  const { t } = useLanguage()
  const body = useRef<HTMLDivElement>(null)
  const field = useRef<HTMLInputElement>(null)

  useEffect(() => {
    const timer = setTimeout(() => body.current?.scrollTo({ top: body.current.scrollHeight }), 100)
    return () => clearTimeout(timer)
  }, [messages.length])
  useEffect(() => {
    // the field let go of the keyboard while it was shut
    if (!isAnswering) field.current?.focus()
  }, [isAnswering])

  const submit = (event: FormEvent) => {
    event.preventDefault()
    ask()
  }
  return (
    <>
      <div ref={body} className="k-chat__body" role="log">
        {messages.length === 0 && !isAnswering && (
          <p className="m-auto text-center text-soft">
            <Bot aria-hidden className="mx-auto mb-2 size-8" />
            {t('assistant.invitation')}
          </p>
        )}
        {messages.map((message, index) => (
          <Bubble key={index} {...message} onNavigate={onClose} />
        ))}
        {isAnswering && (
          <div className="k-bubble">
            <Spinner />
          </div>
        )}
      </div>
      <form className="flex gap-2 p-3" onSubmit={submit}>
        <TextInput
          ref={field}
          aria-label={t('assistant.placeholder')}
          placeholder={t('assistant.placeholder')}
          autoComplete="off"
          value={typed}
          onValueChange={setTyped}
          disabled={isAnswering}
        />
        <IconButton
          type="submit"
          variant="primary"
          icon={Send}
          label={t('common.send')}
          disabled={isAnswering || !typed.trim()}
        />
      </form>
    </>
  )
}

const Bubble = ({ role, content, onNavigate }: Message & { onNavigate: () => void }) => (
  <div className={cx('k-bubble', role === 'user' && 'k-bubble--own')}>
    {role === 'user' ? content : <AssistantText onNavigate={onNavigate}>{content}</AssistantText>}
  </div>
)
