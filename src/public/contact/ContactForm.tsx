/*
 * Draws the message form as plain HTML whose action, required fields and length limits work
 * without a script. The page script finds it by the class `s-write`, sends the same field names
 * and writes the result into the empty `output`. The keys of SUBJECTS become the option values,
 * which are what gets submitted and what the script compares with the subject it is asked to
 * choose.
 */
import { Send } from 'lucide-react'
import type { ComponentProps } from 'react'
import { PageScript } from '../frame/files'
import { SUBJECTS } from './subjects'

/**
 * The label encloses its input, which ties the two together without an id. The other props are
 * spread after `className`, so a class passed in would replace `k-input`, not join it.
 */
const Line = ({ label, ...input }: { label: string } & ComponentProps<'input'>) => (
  <label className="k-field">
    <span className="k-label">{label}</span>
    <input className="k-input" {...input} />
  </label>
)

/** A browser without scripts sends it by itself and gets a page for an answer. */
export const ContactForm = () => (
  <form className="s-write" method="post" action="/functions/v1/contact-message">
    <PageScript file="contact/contact.script.ts" />
    <Line
      label="Imię i nazwisko *"
      name="name"
      autoComplete="name"
      placeholder="Jan Kowalski"
      maxLength={100}
      required
    />
    <Line
      label="Email *"
      type="email"
      name="email"
      autoComplete="email"
      placeholder="jan@twojlokal.pl"
      maxLength={200}
      required
    />
    <Line label="Telefon" type="tel" name="phone" autoComplete="tel" placeholder="+48 123 456 789" maxLength={30} />
    <Line label="Nazwa lokalu" name="company" autoComplete="organization" placeholder="Pizzeria Roma" maxLength={200} />
    <label className="k-field">
      <span className="k-label">Temat *</span>
      <select className="k-input" name="subject" defaultValue="" required>
        <option value="" disabled>
          Wybierz temat
        </option>
        {Object.entries(SUBJECTS).map(([value, label]) => (
          <option key={value} value={value}>
            {label}
          </option>
        ))}
      </select>
    </label>
    <label className="k-field">
      <span className="k-label">Wiadomość *</span>
      <textarea
        className="k-input"
        name="message"
        rows={5}
        placeholder="W czym możemy pomóc?"
        maxLength={5000}
        required
      />
    </label>
    <button className="k-btn k-btn--primary">
      <Send aria-hidden />
      <span>Wyślij wiadomość</span>
    </button>
    <output />
  </form>
)
