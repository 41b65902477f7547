import { ArrowRight, Star } from 'lucide-react'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SignIn, SiteHeader } from '../frame/SiteHeader'
import { Invitation } from '../frame/Chapter'
import { Hero } from '../frame/Hero'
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
    <SiteHeader
      links={links}
      tagline="CRM dla Gastronomii"
      before={<SignIn>Zaloguj</SignIn>}
      signUp="Rozpocznij za darmo"
      signUpShort="Zacznij"
    />
    <main>
      <Hero
        icon={Star}
        about="Dla małych i dużych lokali gastronomicznych"
        title="Program dla gastronomii i"
        highlight="system POS dla restauracji"
        text={
          <>
            Kelmora to program do prowadzenia restauracji, baru, pizzerii i kawiarni.{' '}
            <b>Kasa POS, grafiki pracy, HACCP, magazyn, faktury KSeF</b> w jednym miejscu, na telefonie, tablecie i
            komputerze.
          </>
        }
        ticks={['Nie trzeba płacić od razu', 'Konto zakładasz sam']}
      >
        <a className="k-btn k-btn--primary" href="/auth?tab=signup">
          Wypróbuj za darmo <ArrowRight aria-hidden />
        </a>
      </Hero>
      <PackagesPricingGrid />
      <PackageComparisonTable />
      <AddonsPricingGrid />
      <Invitation title="Załóż konto i zobacz sam" />
    </main>
    <PublicFooter />
  </>
)
