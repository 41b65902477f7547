import {
  type ConsentChoice,
  everything,
  isConsentGiven,
  keepConsent,
  keptConsent,
  onlyNecessary,
} from '@/core/consent/kept'

/** Asks what may be kept on the device, and tells the answer. Who has answered before sees his choice and may change it. */
export function askForConsent(onAnswer: (choice: ConsentChoice) => void): void {
  document.querySelector('.s-consent')?.remove()
  const template = document.querySelector<HTMLTemplateElement>('template#consent')
  const card = template?.content.cloneNode(true) as DocumentFragment | undefined
  const question = card?.querySelector('aside')
  if (!card || !question) return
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
    onAnswer(choice)
  })
  document.body.append(card)
  if (isConsentGiven()) question.focus()
}
