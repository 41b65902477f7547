/*
 * Takes a guest's private message and sends it together with the id and rating from the page
 * around it. What is typed lives in the parent and comes back through answer, so it outlasts this
 * form when the guest goes back. Only the state of the sending is kept here.
 */
import { type FormEvent, useState } from 'react'
import { type GuestAnswer, sendAnswer } from './backend'
import type { DefaultTexts } from './layouts/defaultTexts'

/**
 * Stands outside the component so that it stays the same function: React then calls it only when
 * the textarea comes and, with null, when it goes. One made anew on each render would pull the
 * cursor out of the other fields.
 */
const focus = (field: HTMLElement | null) => field?.focus()

/**
 * The part of an answer that a guest types. The id and the rating stay with the parent.
 */
export type Note = Pick<GuestAnswer, 'feedback' | 'name' | 'email'>

/** What a guest tells the house alone. Nothing is required. */
export function PrivateFeedback({
  texts,
  address,
  answer,
  onChange,
  onBack,
  onSent,
}: {
  texts: DefaultTexts
  address: string
  answer: GuestAnswer
  onChange: (note: Note) => void
  onBack: () => void
  onSent: () => void
}) {
  const [isSending, setSending] = useState(false)
  const [hasFailed, setFailed] = useState(false)
  const { feedback, name, email } = answer
  // Hands over a whole note, because the parent replaces its own with it. Typing the name Ola
  // beside the feedback Zimno gives { feedback: 'Zimno', name: 'Ola', email: '' }.
  const change = (part: Partial<Note>) => onChange({ feedback, name, email, ...part })
  const send = async (event: FormEvent) => {
    // Without this the browser would submit the form itself and load a page anew.
    event.preventDefault()
    if (isSending) return
    setSending(true)
    setFailed(false)
    try {
      await sendAnswer(address, answer)
      onSent()
    } catch (error) {
      console.error('The answer was not sent:', error)
      setFailed(true)
      // Only a failure frees the button again. After a success the parent swaps this form for the
      // thanks. The texts and the id are kept, so another try sends the same answer.
      setSending(false)
    }
  }
  return (
    <>
      <form className="k-feedback__card k-note" onSubmit={send}>
        <h1>
          <span aria-hidden>💡</span> {texts.ui_private_heading}
        </h1>
        <p>{texts.ui_private_subheading}</p>
        <label className="k-field k-note__wide">
          <span className="k-label">{texts.ui_private_label}</span>
          <textarea
            className="k-input"
            rows={4}
            maxLength={5000}
            ref={focus}
            placeholder={texts.ui_private_placeholder}
            value={feedback}
            onChange={({ target }) => change({ feedback: target.value })}
          />
        </label>
        <label className="k-field">
          <span className="k-label">{texts.ui_name_label}</span>
          <input
            className="k-input"
            maxLength={200}
            autoComplete="name"
            placeholder={texts.ui_name_placeholder}
            value={name}
            onChange={({ target }) => change({ name: target.value })}
          />
        </label>
        <label className="k-field">
          <span className="k-label">{texts.ui_email_label}</span>
          <input
            className="k-input"
            type="email"
            maxLength={320}
            autoComplete="email"
            placeholder={texts.ui_email_placeholder}
            value={email}
            onChange={({ target }) => change({ email: target.value })}
          />
        </label>
        <p className="k-error" role="alert">
          {hasFailed && texts.ui_error}
        </p>
        <button type="submit" className="k-btn k-go k-go--main" disabled={isSending}>
          {isSending ? texts.ui_submitting : texts.ui_submit}
        </button>
        <small>{texts.ui_privacy}</small>
      </form>
      <button type="button" className="k-btn k-go k-go--link" onClick={onBack}>
        ← {texts.ui_back}
      </button>
    </>
  )
}
