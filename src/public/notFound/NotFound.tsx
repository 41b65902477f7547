/*
 * Shows visitors of a missing address that nothing is there and offers them four ways on, between
 * the site's usual header and footer. The page holds no state and takes no props.
 */
import { Links } from '../frame/Links'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SiteHeader } from '../frame/SiteHeader'

const ways = [
  { href: '/', label: 'Strona główna', description: 'Co potrafi Kelmora i ile kosztuje.' },
  { href: '/dokumentacja', label: 'Dokumentacja', description: 'Jak zrobić coś w programie, krok po kroku.' },
  { href: '/kontakt', label: 'Kontakt', description: 'Napisz, czego szukasz.' },
  { href: '/auth', label: 'Logowanie', description: 'Do swojego lokalu.' },
]

/**
 * noindex asks search engines to leave this page out of their results, as it has no content of its
 * own.
 */
export const NotFound = () => (
  <>
    <SEO title="Nie ma takiej strony | Kelmora" description="Pod tym adresem nie ma strony." noindex />
    <SiteHeader />
    <main className="s-chapter">
      <header>
        <p>404</p>
        <h1>Nie ma takiej strony</h1>
        <p>Adres ma literówkę albo strona została przeniesiona. Stąd trafisz dalej:</p>
      </header>
      <Links links={ways} />
    </main>
    <PublicFooter />
  </>
)
