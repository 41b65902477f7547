import { type ConsentChoice, everything, keepConsent, onlyNecessary } from '@/core/consent/kept'

/** Asks what may be kept on the device, and tells the answer. */
export function askForConsent(onAnswer: (choice: ConsentChoice) => void): void {
  const template = document.querySelector<HTMLTemplateElement>('template#consent')
  const card = template?.content.cloneNode(true) as DocumentFragment | undefined
  const question = card?.querySelector('aside')
  if (!card || !question) return
  const isChecked = (name: string) => question.querySelector<HTMLInputElement>(`[name=${name}]`)?.checked ?? false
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
    onAnswer(choice)
  })
  document.body.append(card)
}
