import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SiteHeader } from '../frame/SiteHeader'

const ways = [
  ['/', 'Strona główna', 'Co potrafi Kelmora i ile kosztuje.'],
  ['/dokumentacja', 'Dokumentacja', 'Jak zrobić coś w programie, krok po kroku.'],
  ['/kontakt', 'Kontakt', 'Napisz, czego szukasz.'],
  ['/auth', 'Logowanie', 'Do swojego lokalu.'],
] as const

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
      <ul className="s-links">
        {ways.map(([address, name, text]) => (
          <li key={address}>
            <a href={address}>
              <b>{name}</b>
              {text}
            </a>
          </li>
        ))}
      </ul>
    </main>
    <PublicFooter />
  </>
)
