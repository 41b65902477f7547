/*
 * Shows a question that the terminal asks during a payment and passes the cashier's reply to
 * `onAnswer`. The kind of input picks the controls: two buttons for yes or no, one button for each
 * option, or a text field. Each kind fills a different field of the answer: `accepted`,
 * `selectionIndex` or `text`. Nothing is hidden here after a reply; the question goes away when
 * the owner of the status clears it.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, TextInput } from '@/core/ui'
import type { TerminalAnswer, TerminalQuestion } from '../plugins/gptomApp2App'

interface TerminalQuestionPanelProps {
  question: TerminalQuestion
  onAnswer: (answer: TerminalAnswer) => Promise<void>
}

/** What the terminal asks the cashier in the middle of a payment. */
export function TerminalQuestionPanel({ question, onAnswer }: TerminalQuestionPanelProps) {
  const { t } = useLanguage()
  // With no options given, a selection shows its prompt without buttons. The answer is the
  // position counted from 0, so the third option sends 2, and the order must stay as the terminal
  // gave it.
  const { prompt, inputKind, options = [] } = question
  return (
    <section className="grid gap-3" aria-live="assertive">
      <h3>{prompt}</h3>
      {inputKind === 'yesno' && (
        <div className="grid grid-cols-2 gap-2">
          <Button className="min-h-18" onClick={() => onAnswer({ accepted: true })}>
            {t('common.yes')}
          </Button>
          <Button className="min-h-18" onClick={() => onAnswer({ accepted: false })}>
            {t('common.no')}
          </Button>
        </div>
      )}
      {inputKind === 'selection' && (
        <div className="grid gap-2">
          {options.map((option, selectionIndex) => (
            <Button key={selectionIndex} className="min-h-14" onClick={() => onAnswer({ selectionIndex })}>
              {option}
            </Button>
          ))}
        </div>
      )}
      {inputKind === 'text' && <TextAnswer question={question} onAnswer={onAnswer} />}
    </section>
  )
}

/**
 * A `maxLen` of 0 or none means no limit, as the field then gets no `maxLength`.
 */
function TextAnswer({ question: { prompt, minLen = 0, maxLen }, onAnswer }: TerminalQuestionPanelProps) {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  // With a `minLen` of 4, “123” is too short and “1234” may go; with 0 even an empty answer may be
  // sent.
  const isTooShort = minLen > 0 && text.length < minLen
  return (
    <form
      className="grid grid-cols-[1fr_auto] gap-2"
      onSubmit={(event) => {
        event.preventDefault()
        if (isTooShort) return
        setText('')
        // Clearing the field takes effect at the next render, so `text` still holds what was
        // typed.
        void onAnswer({ text })
      }}
    >
      <TextInput
        // eslint-disable-next-line jsx-a11y/no-autofocus -- the terminal waits for nothing else
        autoFocus
        autoComplete="off"
        aria-label={prompt}
        placeholder={t('cardPayment.typeAnswer')}
        maxLength={maxLen || undefined}
        value={text}
        onValueChange={setText}
      />
      <Button type="submit" variant="primary" disabled={isTooShort}>
        OK
      </Button>
    </form>
  )
}
