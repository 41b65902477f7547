/*
 * Runs the public page of a loyalty programme, without a UI framework. The slug is the second
 * segment of the path: /x/abc gives abc. On Android, if the guests' app exists, the page tries to
 * open it at once; it asks for the programme in any case. The answer becomes either a card in the
 * programme's colours or a notice that it was not found or could not be loaded. Both go through
 * show, which replaces the page's content.
 */
import { asText, isColour, textOn } from '@/core/colours'
import { brandingOf } from '../shared/branding'
import { hasGuestsApp } from '../shared/guestsApp'
import { type PublicProgram, readProgram, storesFor } from './program'
import './landing.css'

/** As it stands in the address, letter for letter. */
const slug = decodeURIComponent(window.location.pathname.split('/')[2] ?? '')
/**
 * The slug was decoded when it was read from the path, so it has to be encoded again for this
 * address.
 */
const openLoyaltyApp = () => window.location.assign(`kelmo-loyalty://scan/${encodeURIComponent(slug)}`)

/**
 * Copies the content of a template in the HTML page, so the same icon can be used again. The page
 * must hold a template for each of these names.
 */
const icon = (name: 'gift' | 'wrong' | 'phone') =>
  document.querySelector<HTMLTemplateElement>(`#${name}`)!.content.cloneNode(true)

/**
 * Builds a DOM element. The second argument sets properties, not attributes, hence className and
 * onclick; strings among the children become text nodes and are not parsed as markup.
 */
function element<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  properties: Partial<HTMLElementTagNameMap[Name]>,
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Name] {
  const made = Object.assign(document.createElement(name), properties)
  made.append(...children)
  return made
}
const line = (text: string, className = '') => element('p', { className }, text)

const show = (...content: (Node | string)[]) =>
  document.getElementById('page')!.replaceChildren(element('div', { className: 'l-card' }, ...content))

const notice = (sign: 'gift' | 'wrong', heading: string, text: string, detail: string) =>
  show(
    element('span', { className: 'l-sign' }, icon(sign)),
    element('h1', {}, heading),
    line(text),
    element('code', {}, detail),
  )

function showProgram({ branding, ...program }: PublicProgram): void {
  const look = brandingOf(branding)
  const usual = brandingOf(null)
  // A colour that fails the check is replaced by the usual one, since the shades below are
  // computed from it.
  const primary = isColour(look.primary_color) ? look.primary_color : usual.primary_color
  const secondary = isColour(look.secondary_color) ? look.secondary_color : usual.secondary_color
  const { style } = document.documentElement
  // Set on the root element, where the whole stylesheet can read them. The two digits added to a
  // six-digit hex colour are its opacity: '#0f766e' becomes '#0f766e20', about 13 percent, and 40
  // is about 25 percent.
  for (const [name, value] of Object.entries({
    '--brand': primary,
    '--on-brand': textOn(primary),
    '--brand-text': asText(primary),
    '--page': '#fff',
    '--from': `${primary}20`,
    '--to': `${secondary}40`,
  }))
    style.setProperty(name, value)

  // The operator is || so that an empty name, too, gives way to the programme's own.
  const name = look.app_name || program.name
  document.title = name
  // Can be empty when no store address is configured; the invitation to download is then left out.
  const stores = storesFor(navigator.userAgent)
  // Conditional parts are spread from arrays, so a missing one adds no child. A programme that is
  // not of the type 'stamps' is described by its points.
  show(
    look.logo_url
      ? element('img', { className: 'l-logo', src: look.logo_url, alt: 'Logo' })
      : element('span', { className: 'l-logo' }, icon('gift')),
    element('h1', {}, name),
    line(program.organization_name, 'l-house'),
    ...(look.welcome_text ? [line(look.welcome_text, 'l-welcome')] : []),
    hasGuestsApp()
      ? element(
          'button',
          { type: 'button', className: 'k-btn k-btn--primary k-go', onclick: openLoyaltyApp },
          'Otwórz w aplikacji',
        )
      : line('Aplikacji, w której dołączysz do programu, jeszcze nie ma.'),
    ...(stores.length ? [element('p', { className: 'l-none' }, icon('phone'), 'Nie masz aplikacji? Pobierz:')] : []),
    element(
      'nav',
      {},
      ...stores.map((store) =>
        element('a', { className: 'k-btn', href: store.address, target: '_blank', rel: 'noopener' }, store.name),
      ),
    ),
    line(
      program.type === 'stamps'
        ? `Zbieraj pieczątki — ${program.stamps_required} pieczątek = nagroda!`
        : `Zbieraj punkty — ${program.points_per_zloty} pkt za każdy 1 zł`,
      'l-rule',
    ),
  )
}

// an iPhone without the application would show an error in front of the programme
if (slug && hasGuestsApp() && /android/i.test(navigator.userAgent)) openLoyaltyApp()
// Both handlers are passed to one then, so the second gets failures of reading only, not errors
// thrown while the card is drawn. readProgram has already tried twice by then, and a null answer
// means there is no such programme.
readProgram(slug).then(
  (program) =>
    program
      ? showProgram(program)
      : notice(
          'gift',
          'Program nie znaleziony',
          'Ten program lojalnościowy nie istnieje lub jest nieaktywny.',
          `slug: ${slug}`,
        ),
  (error: Error) =>
    notice(
      'wrong',
      'Błąd ładowania',
      'Nie udało się pobrać danych programu lojalnościowego. Spróbuj ponownie.',
      error.message,
    ),
)
