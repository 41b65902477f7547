import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SignIn, SiteHeader } from '../frame/SiteHeader'
import { Invitation, Ticks } from '../frame/Chapter'
import { PageStyles } from '../frame/files'
import { AddonsPricingGrid } from '../pricing/AddonsPricingGrid'
import { PackageComparisonTable } from '../pricing/PackageComparisonTable'
import { PackagesPricingGrid } from '../pricing/PackagesPricingGrid'

const links = [
  ['Dlaczego warto?', '/#dlaczego-warto'],
  ['Cennik', '/#cennik'],
  ['Funkcje', '/#funkcje-szczegoly'],
  ['Kontakt', '/kontakt'],
] as const

export const Home = () => (
  <>
    <SEO
      title="Program dla gastronomii i system POS | Kelmora"
      description="Program dla gastronomii i system POS dla restauracji. Kasa, grafiki, HACCP, magazyn, faktury KSeF. Załóż konto i zacznij za darmo."
      canonical="/"
    />
    <PageStyles file="home/home.css" />
    <SiteHeader
      links={links}
      tagline="CRM dla Gastronomii"
      before={<SignIn>Zaloguj</SignIn>}
      signUp="Rozpocznij za darmo"
      signUpShort="Zacznij"
    />
    <main>
      <section className="s-hero">
        <p>Dla małych i dużych lokali gastronomicznych</p>
        <h1>
          Program dla gastronomii i <em>system POS dla restauracji</em>
        </h1>
        <div>
          <p>
            Kelmora to program do prowadzenia restauracji, baru, pizzerii i kawiarni.{' '}
            <b>Kasa POS, grafiki pracy, HACCP, magazyn, faktury KSeF</b> w jednym miejscu, na telefonie, tablecie i
            komputerze.
          </p>
          <Ticks>{['Nie trzeba płacić od razu', 'Konto zakładasz sam']}</Ticks>
        </div>
        <p className="s-hero__go">
          <a className="k-btn k-btn--primary" href="/auth?tab=signup">
            Wypróbuj za darmo
          </a>
        </p>
      </section>
      <PackagesPricingGrid />
      <PackageComparisonTable />
      <AddonsPricingGrid />
      <Invitation title="Załóż konto i zobacz sam" />
    </main>
    <PublicFooter />
  </>
)
