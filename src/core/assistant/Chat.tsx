/*
 * Switches the assistant's panel between a round button, a header bar and the full talk. The
 * messages and the typed text come from `useChat` and are handed on to `Talk`, which is mounted
 * only at full size. Shrinking or closing therefore unmounts the drawing of the talk but not its
 * content.
 */
import { Bot, ChevronDown, ChevronUp, X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { Talk } from './Talk'
import { useChat } from './useChat'

/**
 * The button leads from closed to full; the header toggles between full and bar, and closing works
 * from both.
 */
type Size = 'closed' | 'bar' | 'full'

/** A round button that opens a talk with the assistant; the talk outlives the closing of its panel. */
export default function Chat() {
  const { t } = useLanguage()
  const [size, setSize] = useState<Size>('closed')
  // Must stay above the early return: hooks have to run in the same order in every size, and here
  // the state survives while the panel is closed.
  const chat = useChat()
  const close = () => setSize('closed')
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
  // `|| undefined` drops the attribute altogether in the bar; false would be written out as
  // data-full="false".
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
        <IconButton icon={X} label={t('common.close')} onClick={close} />
      </header>
      {isFull && (
        <Talk {...chat} onNavigate={close}>
          <Bot aria-hidden className="mx-auto mb-2 size-8" />
          {t('assistant.invitation')}
        </Talk>
      )}
    </aside>
  )
}
