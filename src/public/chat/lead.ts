/*
 * Asks the visitor for contact details in a modal dialog inside the chat panel and sends them to
 * the server. openLead builds the dialog on its first call and shows the same one afterwards, so
 * text typed before it was put off is still there. On submission the fields go out with the
 * conversation's id and the challenge's token. A refusal is shown in the form for another try;
 * success informs the chat through onGiven and swaps the form for thanks.
 */
import { call } from './calls'
import { Challenge } from './challenge'
import { draw, icon } from './drawing'
import { BUSINESS_TYPES, LOCATION_COUNTS, LONGEST } from './leadFields'

const CLOSE_DELAY_MS = 2500

/**
 * The name doubles as the key into LONGEST and as the field sent to the server, so a new text
 * field needs a limit there first.
 */
const line = (name: keyof typeof LONGEST, label: string, more = '') =>
  `<label class="k-field"><span class="k-label">${label}</span><input class="k-input" name="${name}" maxlength="${LONGEST[name]}" ${more}></label>`

const choice = (name: string, label: string, choices: Record<string, string>) => `
  <label class="k-field"><span class="k-label">${label}</span><select class="k-input" name="${name}">
    <option value="">Wybierz</option>
    ${Object.entries(choices)
      .map(([value, text]) => `<option value="${value}">${text}</option>`)
      .join('')}
  </select></label>`

const markup = `
  <dialog class="k-dialog s-lead" aria-labelledby="lead-title">
    <form>
      <h2 id="lead-title">Zostaw kontakt — oddzwonimy</h2>
      <p>Wystarczy imię i adres e-mail. Odpowiemy na Twoje pytanie. <a href="/auth?tab=signup">Konto założysz też od razu</a>, za darmo i bez karty.</p>
      ${line('name', 'Imię *', 'autocomplete="name" required')}
      ${line('email', 'Email *', 'type="email" autocomplete="email" required')}
      ${line('phone', 'Telefon (opcjonalnie — pomaga w szybszym kontakcie)', 'type="tel" autocomplete="tel"')}
      <div>${choice('business_type', 'Typ lokalu', BUSINESS_TYPES)}${choice('location_count', 'Ile lokali', LOCATION_COUNTS)}</div>
      <label class="k-field"><span class="k-label">Co Cię najbardziej boli? (opcjonalnie)</span>
        <textarea class="k-input" name="pain_point" rows="2" maxlength="${LONGEST.pain_point}" placeholder="np. food cost ucieka, grafiki na papierze, KSeF mnie przeraża..."></textarea></label>
      <small>Klikając "Wyślij" wyrażasz zgodę na kontakt mailowy/telefoniczny w sprawie Kelmora. Dane przetwarzane zgodnie z <a href="/polityka-prywatnosci" target="_blank">polityką prywatności</a>.</small>
      <output class="k-error"></output>
      <div class="k-actions">
        <button type="button" class="k-btn" data-close>Może później</button>
        <button class="k-btn k-btn--primary">Wyślij prośbę o kontakt</button>
      </div>
      <span></span>
    </form>
    <div hidden>
      <h2>🎉 Dziękujemy!</h2>
      <p>Konsultant odezwie się najpóźniej w ciągu 1 dnia roboczego z dopasowaną propozycją.</p>
    </div>
    <button type="button" class="k-btn k-btn--plain k-btn--icon k-dialog__close" data-close aria-label="Zamknij">${icon('close')}</button>
  </dialog>`

let dialog: HTMLDialogElement | undefined

interface Lead {
  /**
   * A function rather than a value, because the dialog outlives the call that made it and the id
   * may be stored or changed later.
   */
  conversation: () => string | null
  /** the visitor has said how he can be reached */
  onGiven: () => void
}

function make(panel: HTMLElement, { conversation, onGiven }: Lead): HTMLDialogElement {
  const made = draw<HTMLDialogElement>(markup)
  // Relies on the order in the markup: the form first, the thanks second. The close button that
  // follows is not taken.
  const [form, thanks] = made.children as unknown as [HTMLFormElement, HTMLElement]
  // The empty span at the end of the form gives the challenge its place; the label spans do not
  // match, as an input or another field follows them.
  const challenge = new Challenge(form.querySelector('span:last-child')!)
  const buttons = [...form.querySelectorAll('button')]
  // The submit button has to stay the last one inside the form. The corner close button lies
  // outside it, so it is not in this list and still works during sending.
  const submit = buttons.at(-1)!
  const usual = submit.textContent
  const said = form.querySelector('output')!
  for (const button of made.querySelectorAll('[data-close]')) button.addEventListener('click', () => made.close())

  form.addEventListener('submit', (event) => {
    event.preventDefault()
    // Empty fields are left out instead of being sent as empty strings: with only name and email
    // filled in, phone, business_type, location_count and pain_point are missing from the body.
    const entries = [...new FormData(form)].filter(([, value]) => value !== '')
    const { name = '', email = '', ...rest } = Object.fromEntries(entries) as Record<string, string>
    for (const button of buttons) button.disabled = true
    submit.textContent = 'Zapisywanie...'
    said.textContent = ''
    // call turns a failed request into a result with an error, so this one handler covers refusals
    // and lost connections alike and the buttons are enabled again in both cases.
    void call('marketing-lead', { conversation_id: conversation(), name, email, ...rest }, challenge.token).then(
      ({ error }) => {
        for (const button of buttons) button.disabled = false
        submit.textContent = usual
        if (error !== undefined) {
          said.textContent = error
          challenge.renew()
          return
        }
        onGiven()
        form.hidden = true
        thanks.hidden = false
        // If the visitor has closed the dialog meanwhile, the late close does nothing.
        setTimeout(() => made.close(), CLOSE_DELAY_MS)
      },
    )
  })
  panel.append(made)
  return made
}

/** Asks how the visitor can be reached. */
export function openLead(panel: HTMLElement, lead: Lead): void {
  // Only the first lead is bound to the dialog; its callbacks go on serving later openings.
  dialog ??= make(panel, lead)
  // showModal throws for an element outside the document, and the chat may have been closed while
  // this module loaded or the delay ran.
  if (!panel.isConnected || dialog.open) return
  dialog.showModal()
  // on a phone the keyboard would cover what is asked
  if (window.matchMedia('(pointer: fine)').matches) dialog.querySelector('input')?.focus()
}
