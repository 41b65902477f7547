import {
  type ConsentChoice,
  everything,
  isConsentGiven,
  keepConsent,
  keptConsent,
  onlyNecessary,
} from '@/core/consent/kept'

/** The page can be scrolled clear of the question, and what gets the focus is. */
function keepClearOf(question: HTMLElement): void {
  const { style } = document.documentElement
  const measure = () => {
    const height = question.isConnected ? window.innerHeight - question.getBoundingClientRect().top : 0
    style.setProperty('--asked', `${height}px`)
  }
  // browsers hold what lies under the question to be in sight
  const uncover = () => {
    const focused = document.activeElement
    if (!question.isConnected || !focused?.matches(':focus-visible') || question.contains(focused)) return
    if (focused.getBoundingClientRect().bottom > question.getBoundingClientRect().top)
      focused.scrollIntoView({ block: 'nearest' })
  }
  // it grows with its details, and goes with the answer
  new ResizeObserver(measure).observe(question)
  document.addEventListener('focusin', uncover)
  measure()
  uncover()
}

/** Asks what may be kept on the device, and tells the answer. Who has answered before sees his choice and may change it. */
export function askForConsent(onAnswer: (choice: ConsentChoice) => void): void {
  document.querySelector('.s-consent')?.remove()
  const template = document.querySelector<HTMLTemplateElement>('template#consent')
  const card = template?.content.cloneNode(true) as DocumentFragment | undefined
  const question = card?.querySelector('aside')
  if (!card || !question) return
  const asker = isConsentGiven() ? (document.activeElement as HTMLElement | null) : null
  const boxes = [...question.querySelectorAll('input')]
  for (const box of boxes) box.checked = keptConsent()[box.name as keyof ConsentChoice]
  const isChecked = (name: string) => boxes.some((box) => box.name === name && box.checked)
  const answers: Record<string, () => ConsentChoice> = {
    none: () => onlyNecessary,
    all: () => everything,
    chosen: () => ({
      necessary: true,
      functional: isChecked('functional'),
      analytics: isChecked('analytics'),
      marketing: isChecked('marketing'),
    }),
  }
  question.addEventListener('click', ({ target }) => {
    const answer = answers[(target as HTMLElement).dataset.consent ?? '']
    if (!answer) return
    const choice = answer()
    keepConsent(choice)
    question.remove()
    asker?.focus({ preventScroll: true })
    onAnswer(choice)
  })
  // whoever goes by keyboard or ear meets it first
  document.body.prepend(card)
  keepClearOf(question)
  if (asker) question.focus()
}
