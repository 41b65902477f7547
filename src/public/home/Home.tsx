/*
 * Puts the home page together from its sections, in the order a visitor scrolls through them. Home
 * holds no state and passes down only texts, links and the list of module pages; the sections
 * bring their own content. Links in the header and the hero reach sections by the ids those
 * sections set on their chapters, so an id and its link have to change together. TableTop and Why
 * also bring in the page's style files, which ties the look of the page to their presence.
 */
import { ArrowRight, Play, Star } from 'lucide-react'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SignIn, SiteHeader } from '../frame/SiteHeader'
import { Chapter } from '../frame/Chapter'
import { Cut } from '../frame/Cut'
import { Hero } from '../frame/Hero'
import { Links } from '../frame/Links'
import { SignUp } from '../landing/parts'
import { AddonsPricingGrid } from '../pricing/AddonsPricingGrid'
import { PackageComparisonTable } from '../pricing/PackageComparisonTable'
import { PackagesPricingGrid } from '../pricing/PackagesPricingGrid'
import { Evening } from './Evening'
import { MODULE_PAGES } from './modules'
import { Path } from './Path'
import { Problems } from './Problems'
import { HOME_JSON_LD } from './structuredData'
import { TableTop } from './TableTop'
import { Why } from './Why'

/**
 * Pairs of label and address. '/#dlaczego-warto' lands on the id set in Why and
 * '/#funkcje-szczegoly' on the one in Path. The leading slash makes these addresses point to the
 * home page even when followed from another path. The const assertion keeps each entry a pair of
 * literals instead of a loose array of strings.
 */
const links = [
  ['Dlaczego warto?', '/#dlaczego-warto'],
  ['Cennik', '/#cennik'],
  ['Funkcje', '/#funkcje-szczegoly'],
  ['Kontakt', '/kontakt'],
] as const

/**
 * The second hero button goes to '#funkcje', the chapter in Problems, while the header's entry for
 * functions goes to the detailed list in Path. The number on the button that shows all modules is
 * the length of MODULE_PAGES, so a page added to that list changes the label by itself: 12 entries
 * would read "Pokaż wszystkie 12". Each entry is a tuple of address, label and description, turned
 * here into the named fields that Links takes.
 */
export const Home = () => (
  <>
    <SEO
      title="Program dla gastronomii i system POS | Kelmora"
      description="Program dla gastronomii i system POS dla restauracji. POS, grafiki NFC, HACCP, magazyn, KSeF. Załóż konto i zacznij za darmo."
      canonical="/"
      keywords="program dla gastronomii, program dla gastro, system POS, system POS dla restauracji, HACCP gastronomia, kasa fiskalna restauracja, program do restauracji, system zarządzania gastronomią, grafik pracy restauracja, magazyn restauracja"
      jsonLd={HOME_JSON_LD}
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
            Kelmora to kompletny program do prowadzenia restauracji, baru, pizzerii i kawiarni.{' '}
            <b>Kasa&nbsp;POS, grafiki pracy, HACCP, magazyn, faktury KSeF</b> w jednym miejscu, na telefonie, tablecie i
            komputerze.
          </>
        }
        ticks={['Nie trzeba płacić od razu', 'Konto zakładasz sam', 'Pomożemy jak coś nie pójdzie']}
      >
        <SignUp>
          Wypróbuj za darmo <ArrowRight aria-hidden />
        </SignUp>
        <a className="k-btn k-btn--plain" href="#funkcje">
          <Play aria-hidden />
          Zobacz co potrafi
        </a>
      </Hero>
      <TableTop />
      <Why />
      <Chapter
        title="Czego dokładnie szukasz?"
        text="Każdy moduł ma własną stronę z pełnym opisem, FAQ i przykładami."
        isPaper
      >
        <Cut more={`Pokaż wszystkie ${MODULE_PAGES.length}`} isOnPhone>
          <Links links={MODULE_PAGES.map(([href, label, description]) => ({ href, label, description }))} />
        </Cut>
      </Chapter>
      <Problems />
      <Evening />
      <PackagesPricingGrid />
      <PackageComparisonTable />
      <AddonsPricingGrid />
      <Path />
    </main>
    <PublicFooter />
  </>
)
