/*
 * Builds the chat panel once, when the module loads, and runs the talk in it. openChat puts the
 * panel into the page; a typed or offered question then goes through ask, which stores and shows
 * it, and answer, which sends it and shows what comes back. Messages and the open, small and
 * owed-contact states live in kept, and change also writes them to the tab's storage, from which
 * the next page redraws the talk. launcher is set by openChat, which therefore has to run before
 * close.
 */
import { Challenge } from './challenge'
import { call, getVisitorId, readUtmParams } from './calls'
import { draw, icon } from './drawing'
import { keep, read } from './keeping'
import { change, kept, type Message, reread } from './keptTalk'
import './styles/panel.css'
import { NOTE, PRESENCE, SALES_CHAT_QUICK_REPLIES } from './words'

/**
 * Stored for the tab alone, by the default of keep and read, while the visitor's id is shared by
 * the whole browser.
 */
const CONVERSATION_KEY = 'kx_sales_conv_id'
const MAX_CHAT_MESSAGE_LENGTH = 500
/** The server keeps the talk itself; what is sent along stays small however long it has become. */
const SENT_ALONG = 10
const LEAD_DELAY_MS = 800

const panel = draw(`
  <aside class="k-chat s-chat" aria-label="Doradca Kelmora" tabindex="-1">
    <header>
      <div><h2>Doradca Kelmora</h2><p>${PRESENCE}</p></div>
      <button type="button" class="k-btn k-btn--plain k-btn--icon" data-size></button>
      <button type="button" class="k-btn k-btn--plain k-btn--icon" data-close aria-label="Zamknij">${icon('close')}</button>
    </header>
    <div class="k-chat__body" role="log"></div>
    <form>
      <input class="k-input" aria-label="Wiadomość" placeholder="Napisz wiadomość..." autocomplete="off" maxlength="${MAX_CHAT_MESSAGE_LENGTH}">
      <button class="k-btn k-btn--primary k-btn--icon" aria-label="Wyślij" disabled>${icon('send')}</button>
    </form>
    <p>${NOTE}</p>
    <span></span>
  </aside>`)
const find = <Found extends HTMLElement>(selector: string) => panel.querySelector<Found>(selector)!
const [body, form, field, submit] = [
  find('[role=log]'),
  find<HTMLFormElement>('form'),
  find<HTMLInputElement>('input'),
  find<HTMLButtonElement>('form button'),
]
const resize = find<HTMLButtonElement>('[data-size]')
const challenge = new Challenge(find('span'))
let launcher: HTMLAnchorElement
let isSending = false

/** The greeting is read from its beginning. */
const toEnd = () => kept.messages.length > 1 && body.scrollTo({ top: body.scrollHeight })

/** On a phone the keyboard would cover what there is to read. */
const takeFocus = () => (window.matchMedia('(pointer: coarse)').matches ? panel : field).focus()

function show({ role, content }: Message): void {
  const bubble = draw(`<div class="k-bubble ${role === 'user' ? 'k-bubble--own' : 'k-prose'}"></div>`)
  // The content goes in as text, so typed markup is not interpreted, and an answer can be read
  // before the markdown module has loaded.
  bubble.textContent = content
  body.append(bubble)
  if (role === 'assistant')
    void import('./markdown').then(({ writeAnswer }) => {
      // Formatting can change the bubble's height, hence the second scroll to the end.
      bubble.replaceChildren(writeAnswer(content))
      toEnd()
    })
  toEnd()
}

const say = (message: Message) => {
  // Stored before it is shown, because toEnd scrolls only when kept holds more than the greeting.
  change({ messages: [...kept.messages, message] })
  show(message)
}

function offerReplies(): void {
  // The greeting counts as the first message, so a length above 1 means that the talk has begun.
  if (kept.messages.length > 1 || SALES_CHAT_QUICK_REPLIES.length === 0) return
  const offer = draw('<div class="s-replies"></div>')
  for (const text of SALES_CHAT_QUICK_REPLIES) {
    const button = draw<HTMLButtonElement>('<button type="button" class="k-btn"></button>')
    button.textContent = text
    button.addEventListener('click', () => ask(text))
    offer.append(button)
  }
  body.append(offer)
}

function wait(isWaiting: boolean): void {
  isSending = isWaiting
  field.disabled = isWaiting
  // ask has emptied the field, so after an answer the button stays disabled until something is
  // typed.
  submit.disabled = isWaiting || !field.value.trim()
  submit.setAttribute('aria-busy', String(isWaiting))
  // Removed in either case, so there is at most one typing bubble, and it is gone before the
  // answer is appended.
  body.querySelector('.s-typing')?.remove()
  if (isWaiting)
    body.append(draw('<div class="k-bubble s-typing" aria-label="Doradca pisze"><i></i><i></i><i></i></div>'))
  toEnd()
}

const askForContact = () =>
  import('./lead').then(({ openLead }) =>
    openLead(panel, {
      conversation: () => read(CONVERSATION_KEY),
      onGiven() {
        change({ owesContact: false })
        remindOfContact()
      },
    }),
  )

/** Whoever has put the question off, or has gone on to another page, finds it below what was said. */
function remindOfContact(): void {
  // Taken out and appended anew, which moves the button below the latest message and prevents a
  // second one.
  body.querySelector('.s-reach')?.remove()
  if (!kept.owesContact) return
  const button = draw<HTMLButtonElement>('<button type="button" class="k-btn s-reach">Zostaw kontakt</button>')
  // where the question cannot be fetched, the contact form takes the answer
  button.addEventListener('click', () => askForContact().catch(() => window.location.assign(launcher.href)))
  body.append(button)
}

/** Brings the answer to the last message of the talk. */
async function answer(): Promise<void> {
  // The last message has to be the visitor's: ask has just added it, and openChat checks its role.
  // It is sent apart from the history; of 14 kept messages the 14th is the question and the 4th to
  // 13th go along.
  const message = kept.messages.at(-1)!.content
  // Held for the whole exchange, since the challenge can drop or replace its token during the
  // wait, and the renewal below depends on whether one was sent.
  const { token } = challenge
  wait(true)
  const told = await call(
    'marketing-assistant',
    {
      conversation_id: read(CONVERSATION_KEY),
      visitor_id: getVisitorId(),
      message,
      history: kept.messages.slice(0, -1).slice(-SENT_ALONG),
      utm: readUtmParams(),
      ...(document.referrer && { referer: document.referrer }),
      user_agent: navigator.userAgent,
    },
    token,
  )
  wait(false)
  if (told.error !== undefined) say({ role: 'assistant', content: `⚠️ ${told.error}` })
  else {
    if (told.conversation_id) keep(CONVERSATION_KEY, told.conversation_id)
    say({ role: 'assistant', content: told.reply ?? '' })
    if (token) challenge.renew()
  }
  if (told.show_lead_form) {
    // Noted before the dialog is fetched, so the button from remindOfContact remains even if the
    // fetch fails or the page is left. After a reply the dialog waits 800 ms; after an error it is
    // requested without that delay.
    change({ owesContact: true })
    setTimeout(() => void askForContact().catch(() => {}), told.error === undefined ? LEAD_DELAY_MS : 0)
  }
  remindOfContact()
  toEnd()
  takeFocus()
}

function ask(text: string): void {
  const message = text.trim()
  // The disabled field stops typing during a wait; isSending also stops any other way into ask, so
  // two requests cannot overlap.
  if (!message || isSending) return
  body.querySelector('.s-replies')?.remove()
  field.value = ''
  say({ role: 'user', content: message })
  void answer()
}

function fit(): void {
  panel.toggleAttribute('data-full', !kept.isSmall)
  resize.innerHTML = icon(kept.isSmall ? 'more' : 'less')
  resize.setAttribute('aria-label', kept.isSmall ? 'Maksymalizuj' : 'Minimalizuj')
}

function close(): void {
  // Stored first, as launcher.script.ts reopens the chat on the next page while isOpen is true.
  // Resetting isSmall makes the next opening full size.
  change({ isOpen: false, isSmall: false })
  panel.remove()
  launcher.hidden = false
  launcher.focus()
}

form.addEventListener('submit', (event) => {
  event.preventDefault()
  ask(field.value)
})
field.addEventListener('input', () => (submit.disabled = isSending || !field.value.trim()))
resize.addEventListener('click', () => {
  change({ isSmall: !kept.isSmall })
  fit()
  toEnd()
})
find('[data-close]').addEventListener('click', close)
// While the contact dialog is open, Escape belongs to it; without the check, the key event rising
// from the dialog would close the whole chat.
panel.addEventListener('keydown', ({ key }) => key === 'Escape' && !panel.querySelector('dialog[open]') && close())

// on a phone the chat covers the page to which its links lead
body.addEventListener('click', ({ target }) => {
  const link = (target as Element).closest('a')
  // A panel as wide as the window covers the page. Links to other sites carry target _blank from
  // writeAnswer and leave the chat open.
  if (link && link.target !== '_blank' && panel.clientWidth === window.innerWidth) close()
})

function showAll(): void {
  body.replaceChildren()
  kept.messages.forEach(show)
  offerReplies()
  remindOfContact()
}

// Drawn while still detached from the page; openChat only has to attach the panel.
showAll()
window.addEventListener('pageshow', ({ persisted }) => {
  if (!persisted) return
  reread()
  showAll()
  // The chat was closed on another page meanwhile, so the restored page follows. isConnected also
  // ensures that openChat has set launcher.
  if (!kept.isOpen && panel.isConnected) close()
})

/** Shows the chat in place of the button that opens it. */
export function openChat(button: HTMLAnchorElement, isByHand: boolean): void {
  // Set before anything else, since close and the contact button's fallback depend on it.
  launcher = button
  launcher.hidden = true
  change({ isOpen: true })
  fit()
  document.body.append(panel)
  toEnd()
  // the page before was left before the answer had come
  if (kept.messages.at(-1)?.role === 'user' && !isSending) void answer()
  if (isByHand) takeFocus()
}
