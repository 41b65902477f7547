/*
 * Lays out the sales page of one package from a single config object, so that such pages differ in
 * content and not in structure. The config's texts and lists go to shared landing parts, its
 * screens to Module, and its calculator is put in as a finished element. Prices are not in the
 * config: packageId leads to the price list, from which both the cards and the structured data for
 * search engines are drawn. The section ids here are the targets of the links in the header and
 * the hero.
 */
import { ArrowRight, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Chapter } from '../frame/Chapter'
import { Invitation } from '../frame/Invitation'
import { PageStyles, Picture } from '../frame/files'
import { Hero } from '../frame/Hero'
import { Pizza } from '../frame/Pizza'
import { PublicFooter } from '../frame/PublicFooter'
import { Questions } from '../frame/Questions'
import { SEO } from '../frame/SEO'
import { fromHome } from '../frame/seo'
import { SiteHeader } from '../frame/SiteHeader'
import { softwareApplication } from '../landing/common'
import type { LandingComparison, LandingFaqItem, LandingFeature, LandingPainPoint } from '../landing/config'
import { priceRangeOf } from '../landing/ownPrice'
import { Difference, Features, Pains, SignUp, Stats } from '../landing/parts'
import { PackageCard } from '../pricing/PackageCard'
import { getPricingPackage } from '../pricing/offer'

/** One screen of the package, large, with what one does on it. */
interface ShownModule {
  /**
   * A component, not an element: Module renders it itself.
   */
  icon: LucideIcon
  kicker: string
  title: string
  lead: string
  /**
   * The alt text has to tell what the screen shows. isPhone marks a picture of a phone's screen
   * and changes the layout through data-phone.
   */
  picture: { name: string; alt: string; isPhone?: boolean }
  caption: string
  /**
   * Pairs of title and text. The title is also the React key, so it may occur only once within a
   * module.
   */
  cards: readonly (readonly [title: string, text: string])[]
}

/**
 * Everything that sets one package's page apart. All fields are required, so a new page can't
 * leave out a section by mistake.
 */
export interface PackagePageConfig {
  seoTitle: string
  seoDescription: string
  /**
   * Begins with a slash, which the type enforces. It serves as the canonical address and as the
   * page's own step in the breadcrumbs.
   */
  canonical: `/${string}`
  seoKeywords: string
  name: string
  badge: string
  badgeIcon: LucideIcon
  h1: string
  h1Highlight: string
  heroSubtitle: ReactNode
  heroBullets: readonly string[]
  picture: { name: string; alt: string }
  /**
   * The value is text, so it can carry a unit or a sign.
   */
  figures: readonly (readonly [value: string, label: string])[]
  painHeading: string
  painPoints: readonly LandingPainPoint[]
  comparison: LandingComparison
  featuresAbout: string
  featuresHeading: string
  features: readonly LandingFeature[]
  modulesHeading: string
  modulesText: string
  /**
   * Shown in this order. The titles are React keys and have to differ from each other.
   */
  modules: readonly ShownModule[]
  calculatorHeading: string
  calculatorText: string
  /**
   * An element ready to render, so each package can bring a calculator with its own fields and
   * keep its state there.
   */
  calculator: ReactNode
  /** in the price list */
  packageId: string
  faq: readonly LandingFaqItem[]
  ctaTitle: string
  ctaSubtitle: string
}

/**
 * Each address has to match the id of a section in PackagePage; renaming one without the other
 * leaves a link that goes nowhere. The section 'moduly' has no link here.
 */
const links = [
  ['Funkcje', '#funkcje'],
  ['Kalkulator ROI', '#kalkulator'],
  ['Cennik', '#cennik'],
  ['FAQ', '#faq'],
] as const

/**
 * The icon is renamed to Icon because JSX takes a lowercase tag for an HTML element. A picture
 * that isn't of a phone gives undefined, not false, since React would write data-phone="false" and
 * a selector for the bare attribute would still match.
 */
const Module = ({ icon: Icon, kicker, title, lead, picture, caption, cards }: ShownModule) => (
  <article className="s-module" data-phone={picture.isPhone || undefined}>
    <header>
      <p>
        <Icon aria-hidden />
        {kicker}
      </p>
      <h3>{title}</h3>
      <p>{lead}</p>
    </header>
    <div>
      <figure>
        <Picture name={picture.name} alt={picture.alt} />
        <figcaption>{caption}</figcaption>
      </figure>
      <dl>
        {cards.map(([name, text]) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd>{text}</dd>
          </div>
        ))}
      </dl>
    </div>
  </article>
)

/** A page that sells one package: its screens one by one, what it may save, and its price. */
export function PackagePage(page: PackagePageConfig) {
  // The package itself comes first and the complete one beside it for comparison. The packageId
  // has to be in the price list: an unknown one gives undefined, and rendering the cards then
  // fails at pkg.id. It shouldn't be 'complete' either, as the same card would then appear twice
  // under one key. In jsonLd the offers stand after the spread, so that they win over offers that
  // may come from softwareApplication.
  const offers = [page.packageId, 'complete'].map((id) => getPricingPackage(id)!)
  return (
    <>
      <SEO
        title={page.seoTitle}
        description={page.seoDescription}
        canonical={page.canonical}
        keywords={page.seoKeywords}
        jsonLd={{
          ...softwareApplication(`Kelmora — ${page.name}`, page.seoDescription),
          offers: priceRangeOf(page.packageId),
        }}
        breadcrumbs={fromHome(page.name, page.canonical)}
      />
      <PageStyles file="landing/landing.css" />
      <PageStyles file="calculators/calculators.css" />
      <PageStyles file="pricing/pricing.css" />
      <PageStyles file="packages/packages.css" />
      <SiteHeader links={links} />
      <main>
        <Hero
          icon={page.badgeIcon}
          about={page.badge}
          title={page.h1}
          highlight={page.h1Highlight}
          text={page.heroSubtitle}
          ticks={page.heroBullets}
        >
          <SignUp>
            Wypróbuj za darmo <ArrowRight aria-hidden />
          </SignUp>
          <a className="k-btn k-btn--plain" href="#kalkulator">
            Policz, ile zaoszczędzisz
          </a>
        </Hero>
        <section className="s-cloth s-shown">
          <Pizza kind="ham" style={{ left: 'calc(50% - 51rem)', bottom: '2rem', width: '23rem' }} />
          <Pizza kind="margherita" style={{ left: 'calc(50% + 29rem)', top: '3rem', width: '24rem' }} />
          <Picture {...page.picture} isFirst />
        </section>
        <Stats figures={page.figures} />
        <Pains heading={page.painHeading} points={page.painPoints} />
        <Difference {...page.comparison} />
        <Chapter id="funkcje" about={page.featuresAbout} title={page.featuresHeading} isPaper>
          <Features features={page.features} />
        </Chapter>
        <Chapter id="moduly" title={page.modulesHeading} text={page.modulesText}>
          {page.modules.map((module) => (
            <Module key={module.title} {...module} />
          ))}
        </Chapter>
        <section id="kalkulator" className="s-savings">
          <header>
            <h2>{page.calculatorHeading}</h2>
            <p>{page.calculatorText}</p>
          </header>
          {page.calculator}
        </section>
        <Chapter
          id="cennik"
          about="Cennik"
          title="Ten pakiet albo wszystkie"
          text={
            <>
              Ceny netto za miesiąc i jeden lokal. Pozostałe pakiety i dodatki są w{' '}
              <a href="/#cennik">pełnym cenniku</a>.
            </>
          }
        >
          <ul className="s-offers">
            {offers.map((pkg) => (
              <PackageCard key={pkg.id} pkg={pkg} />
            ))}
          </ul>
        </Chapter>
        <Chapter id="faq" title="Pytania przed startem" isPaper>
          <Questions group="pytania" questions={page.faq} />
        </Chapter>
        <Invitation title={page.ctaTitle} text={page.ctaSubtitle} />
      </main>
      <PublicFooter />
    </>
  )
}
