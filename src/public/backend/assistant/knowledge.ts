import type { Backend } from '#backend/backend'
import type { Message } from '#backend/languageModel'
import { PACKAGE_LIMITS } from '../../pricing/catalogue'
import {
  EMPLOYEE_TIERS,
  formatPackagePrice,
  getPricingPackage,
  getVisibleAddons,
  getVisiblePackages,
} from '../../pricing/offer'
import { pagesFor } from './pages'

const packages = () =>
  getVisiblePackages().map(
    ({ name, priceNet, description, highlights }) =>
      `- ${name}: ${formatPackagePrice(priceNet)}. ${description} ${highlights.join('; ')}.`,
  )

const addons = () =>
  getVisibleAddons().map(({ name, priceNet, unitLabel, description, requiresAnyPackage }) => {
    const needed = requiresAnyPackage.flatMap((id) => getPricingPackage(id)?.name ?? [])
    const need = needed.length > 0 ? ` Wymaga pakietu: ${needed.join(' albo ')}.` : ''
    return `- ${name}: ${formatPackagePrice(priceNet)} ${unitLabel}. ${description}${need}`
  })

const prices = () => `# Ceny
Netto za miesiąc, do każdej dochodzi VAT. Pakiet obejmuje ${PACKAGE_LIMITS.branches} lokal i do ${PACKAGE_LIMITS.activeEmployees} aktywnych pracowników.
Pakiety:
${packages().join('\n')}
Dodatki:
${addons().join('\n')}
Pracownicy ponad limit: ${EMPLOYEE_TIERS.map(({ range, price }) => `${range} ${price}`).join(', ')}.
Konto zakłada się za darmo i bez karty na stronie /auth?tab=signup`

/** What the assistant knows when it answers: all prices, and what the site says about the matter. */
export async function knowledgeFor(backend: Backend, talk: readonly Message[]): Promise<string> {
  const asked = talk.filter(({ role }) => role === 'user').slice(-2)
  const pages = await pagesFor(backend, asked.map(({ content }) => content).join(' '))
  return [prices(), ...pages.map(({ path, title, text }) => `# ${title}\nStrona: ${path}\n${text}`)].join('\n\n')
}
