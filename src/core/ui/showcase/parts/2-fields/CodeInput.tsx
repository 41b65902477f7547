/*
 * One code field whose error can be called up by hand.
 */
import { useState } from 'react'
import { CodeInput, Field } from '../../..'

export const about =
  'For a code that somebody reads in an e-mail or on another screen. Pasting replaces all of it; a phone fills it in by itself.'

/**
 * Typing 000000 brings the error; with any other code the expression is `false`, which shows no
 * message.
 */
export function Code() {
  const [code, setCode] = useState('')
  return (
    <div className="max-w-88">
      <Field label="Kod" error={code === '000000' && 'Wpisz kod z ostatniej wiadomości. Ten już wygasł.'}>
        <CodeInput value={code} onValueChange={setCode} />
      </Field>
    </div>
  )
}
