/*
 * Builds the text that the model gets as its knowledge. Prices come first, made afresh from the
 * catalogue on each call, and the pages found for the visitor's questions follow, each without the
 * lines that are already there.
 */
import type { Backend } from '#backend/backend'
import type { Message } from '#backend/languageModel'
import { PACKAGE_LIMITS, PRICING_MODULES } from '../../pricing/catalogue'
import {
  EMPLOYEE_TIERS,
  formatPackagePrice,
  getPackageModules,
  getPricingPackage,
  getVisibleAddons,
  getVisiblePackages,
} from '../../pricing/offer'
import { pagesFor } from './pages'

/**
 * Characters taken from one page, not counting its heading.
 */
const longestText = 6000

/**
 * Falls back to the id itself, so a module without a catalogue entry still shows up.
 */
const labelOf = (module: string) => PRICING_MODULES.find(({ id }) => id === module)?.label ?? module

const packages = () =>
  getVisiblePackages().map(
    ({ id, name, priceNet, description }) =>
      `- ${name}: ${formatPackagePrice(priceNet)}. ${description} Zawiera: ${getPackageModules(id).map(labelOf).join(', ')}.`,
  )

const addons = () =>
  getVisibleAddons().map(({ name, priceNet, unitLabel, description, requiresAnyPackage }) => {
    // Ids without a package are dropped by flatMap; if none is left, the sentence about the
    // requirement is left out.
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
  // Only the visitor's last two messages steer the search, so a short follow-up still carries the
  // question before it.
  const asked = talk.filter(({ role }) => role === 'user').slice(-2)
  const pages = await pagesFor(backend, asked.map(({ content }) => content).join(' '))
  let known = prices()
  // The order matters: each page is compared with the prices and the pages before it. The
  // comparison looks for the line anywhere in the text, so a line that is part of a longer one is
  // dropped too.
  for (const { path, title, text } of pages) {
    // prices and lists of functions stand on several pages, and several times on one
    const news = [...new Set(text.split('\n'))].filter((line) => !known.includes(line))
    // Cut after the filtering, so the limit is spent on new lines only.
    known += `\n\n# ${title}\nStrona: ${path}\n${news.join('\n').slice(0, longestText)}`
  }
  return known
}
