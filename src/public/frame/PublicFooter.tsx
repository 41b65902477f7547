/*
 * Renders the footer of the public pages: columns of links from the constant lists, the operator's
 * details and the legal links. Column draws each list, and Comparison adds its entries to the
 * tools as children. What depends on the deployment is wrapped in IfSet, so a detail that is not
 * set goes together with its label and line break; the bar between NIP and KRS needs both of them.
 */
import type { ReactNode } from 'react'
import texts from '@/core/consent/texts'
import { IfSet, Setting } from './IfSet'
import { Logo } from './Logo'
import { setting } from './settings'

/**
 * Column uses the address as the React key, so an address may stand only once in a list.
 */
type Link = readonly [label: string, address: string]

/**
 * The last entry leads to a section of the home page and needs an element with the id cennik
 * there. The slash before the # makes it work from other pages, too.
 */
const product: readonly Link[] = [
  ['Program dla gastronomii', '/program-dla-gastronomii'],
  ['Program dla restauracji', '/program-dla-restauracji'],
  ['System POS', '/system-pos-dla-restauracji'],
  ['HACCP w gastronomii', '/haccp-w-gastronomii'],
  ['Grafiki pracy', '/grafik-pracy-w-restauracji'],
  ['Cennik', '/#cennik'],
]
/**
 * Addresses are typed as plain strings, so the compiler does not notice when a page moves; its
 * entry has to be changed here by hand.
 */
const features: readonly Link[] = [
  ['Ewidencja czasu NFC', '/ewidencja-czasu-pracy-nfc'],
  ['Faktury KSeF', '/faktury-ksef-dla-gastronomii'],
  ['Magazyn', '/magazyn-dla-gastronomii'],
  ['Rezerwacje stolików', '/rezerwacje-stolikow-online'],
  ['QR menu', '/qr-menu-dla-restauracji'],
  ['System KDS', '/system-kds-dla-kuchni'],
  ['Integracja dostaw', '/integracja-uber-eats-bolt-wolt'],
  ['Czujniki temperatur', '/monitoring-temperatury-czujniki'],
  ['Kasa podręczna', '/kasa-podreczna-kp-kw'],
  ['Szkolenia online', '/szkolenia-pracownikow-online'],
]
/**
 * These entries are fixed. The two comparisons follow them in the same column, each only where its
 * product's name, path and facts are all set.
 */
const tools: readonly Link[] = [
  ['Kalkulator food cost', '/kalkulator-food-cost'],
  ['Kalkulator marży', '/kalkulator-marzy-dania'],
  ['Koszt pracownika', '/kalkulator-kosztow-pracownika'],
]
/**
 * /dokumentacja is the index that help/pages.tsx registers.
 */
const company: readonly Link[] = [
  ['Kontakt', '/kontakt'],
  ['Blog', '/blog'],
  ['Dokumentacja', '/dokumentacja'],
  ['FAQ', '/faq'],
  ['Status systemu', '/status'],
]

/**
 * Children land inside the ul after the links, so they have to render li elements, as Comparison
 * does. The title serves as the heading and also as the label of the nav, which lets screen
 * readers tell the footer's several navs apart.
 */
const Column = ({ title, links, children }: { title: string; links: readonly Link[]; children?: ReactNode }) => (
  <nav aria-label={title}>
    <h2>{title}</h2>
    <ul>
      {links.map(([label, address]) => (
        <li key={address}>
          <a href={address}>{label}</a>
        </li>
      ))}
      {children}
    </ul>
  </nav>
)

/** The pages that compare exist once the site's owner has named the products. */
const Comparison = ({ place }: { place: 1 | 2 }) => (
  <IfSet names={[`COMPARED_PRODUCT_${place}`, `COMPARED_PRODUCT_${place}_PATH`, `COMPARED_PRODUCT_${place}_FACTS`]}>
    <li>
      <a href={`/${setting(`COMPARED_PRODUCT_${place}_PATH`)}`}>
        Alternatywa dla {setting(`COMPARED_PRODUCT_${place}`)}
      </a>
    </li>
  </IfSet>
)

/** The site's map, and whose it is. */
export const PublicFooter = () => (
  <footer className="s-foot">
    <div className="s-foot__map">
      <div>
        <a href="/">
          <Logo />
        </a>
        <p>
          Prosty system do zarządzania lokalem gastronomicznym. Dla kebabów, pizzerii, kawiarni, food trucków i
          restauracji.
        </p>
      </div>
      <Column title="Produkt" links={product} />
      <Column title="Funkcje" links={features} />
      <Column title="Narzędzia" links={tools}>
        <Comparison place={1} />
        <Comparison place={2} />
      </Column>
      <Column title="Firma i pomoc" links={company} />
    </div>
    <div className="s-foot__end">
      <p>
        <IfSet names="COMPANY_NAME">
          <b>
            <Setting name="COMPANY_NAME" />
          </b>
          <br />
        </IfSet>
        <IfSet names="COMPANY_ADDRESS">
          <Setting name="COMPANY_ADDRESS" />
          <br />
        </IfSet>
        <IfSet names="COMPANY_NIP">
          NIP: <Setting name="COMPANY_NIP" />
        </IfSet>
        <IfSet names={['COMPANY_NIP', 'COMPANY_KRS']}> | </IfSet>
        <IfSet names="COMPANY_KRS">
          KRS: <Setting name="COMPANY_KRS" />
        </IfSet>
      </p>
      <ul>
        <li>
          <a href="/polityka-prywatnosci">Polityka prywatności</a>
        </li>
        <li>
          <a href="/regulamin">Regulamin</a>
        </li>
        <li>
          <a href="/polityka-prywatnosci">RODO</a>
        </li>
        <li>
          {/* without scripts nothing is measured, and the policy says what is kept */}
          <a href="/polityka-prywatnosci" data-consent="again">
            {texts.consent.settings[0]}
          </a>
        </li>
      </ul>
    </div>
  </footer>
)
