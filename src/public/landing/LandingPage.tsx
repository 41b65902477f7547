/*
 * Turns one page configuration into a whole landing page: metadata, header, hero, arguments,
 * prices, questions and a closing call to sign up. The configuration comes in as props and is only
 * read; no state is kept. Texts particular to the page come from it, while the shared ones come
 * from common and fill the gaps where optional fields are left out. A single price id feeds the
 * structured data, the row of figures and the price chapter, so these speak of the same package.
 * Blocks whose lists are empty are mostly left out together with their headings.
 */
import { ArrowRight, Sparkles } from 'lucide-react'
import { DEMO_FORM } from '../contact/subjects'
import { Chapter } from '../frame/Chapter'
import { Invitation } from '../frame/Invitation'
import { Ticks } from '../frame/Ticks'
import { PageStyles, Picture } from '../frame/files'
import { Hero } from '../frame/Hero'
import { Links } from '../frame/Links'
import { Pizza } from '../frame/Pizza'
import { PublicFooter } from '../frame/PublicFooter'
import { Questions } from '../frame/Questions'
import { SEO } from '../frame/SEO'
import { fromHome } from '../frame/seo'
import { SiteHeader } from '../frame/SiteHeader'
import {
  DEFAULT_HERO_BULLETS,
  DEFAULT_TRANSFORMATION,
  LANDING_FOR_YOU,
  LANDING_GUARANTEES,
  LANDING_NOT_FOR_YOU,
  LANDING_STEPS,
  LANDING_VENUE_TYPES,
  LANDING_WHY_US,
} from './common'
import type { LandingFaqItem, LandingPageConfig } from './config'
import { priceRangeOf, statsOf, wholePriceOf } from './ownPrice'
import { Contact, Difference, Features, Pains, Sections, SignUp, Stats } from './parts'

/**
 * Label first, address second. The header gets these same links on every landing page, whatever
 * the configuration says.
 */
const links = [
  ['Strona główna', '/'],
  ['Blog', '/blog'],
  ['FAQ', '/faq'],
  ['Kontakt', '/kontakt'],
] as const

/**
 * Builds the schema.org form of the questions that visitors also see lower on the page, from the
 * same list, so the two can't drift apart. An item's question becomes the name of a Question and
 * its answer the text of the nested Answer, with the order kept. Both are plain strings and are
 * copied unchanged.
 */
const faqData = (faq: readonly LandingFaqItem[]) => ({
  '@context': 'https://schema.org',
  '@type': 'FAQPage',
  mainEntity: faq.map(({ question, answer }) => ({
    '@type': 'Question',
    name: question,
    acceptedAnswer: { '@type': 'Answer', text: answer },
  })),
})

/**
 * The type is NonNullable because the field is optional in the configuration; the caller puts in
 * the default before it spreads the props. Paragraphs are keyed by their own text, so two equal
 * ones in a page would clash. A missing or empty kicker leaves no paragraph behind.
 */
const NewDay = ({ heading, paragraphs, kicker }: NonNullable<LandingPageConfig['transformation']>) => (
  <section className="s-cloth s-newday">
    <div>
      <p>Twój nowy dzień</p>
      <h2>{heading}</h2>
      {paragraphs.map((paragraph) => (
        <p key={paragraph}>{paragraph}</p>
      ))}
      {kicker && <p>{kicker}</p>}
    </div>
    <Pizza kind="ham" style={{ left: 'calc(50% + 18rem)', top: '2.5rem', width: '26rem' }} />
  </section>
)

/** What is the same on every page: the price in plain sums, reasons, steps, and whom it suits. */
const Common = ({ price }: { price: ReturnType<typeof wholePriceOf> }) => (
  <>
    <Chapter title="Policzmy to na chłodno" text={price.text} isPaper>
      <dl className="s-stats" data-two>
        <div>
          <dt>netto miesięcznie {price.what}</dt>
          <dd>{price.month}</dd>
        </div>
        <div>
          <dt>netto dziennie, gdy miesiąc ma 30 dni</dt>
          <dd>{price.day}</dd>
        </div>
      </dl>
    </Chapter>
    <Chapter title="Dlaczego Kelmora?" text="Trzy powody, które sprawdzisz sam.">
      <Features features={LANDING_WHY_US} />
    </Chapter>
    <Chapter title="Działasz w trzech krokach" text="Od rejestracji do pierwszej sprzedaży — jeszcze dziś." isPaper>
      <ol className="s-steps3">
        {LANDING_STEPS.map(({ title, description }) => (
          <li key={title}>
            <h3>{title}</h3>
            <p>{description}</p>
          </li>
        ))}
      </ol>
    </Chapter>
    <Chapter title="Powiedzmy sobie szczerze — czy to dla Ciebie?" text="Nie jesteśmy dla każdego. I dobrze.">
      <div className="s-fit">
        <section>
          <h3>To jest dla Ciebie, jeśli:</h3>
          <Ticks>{LANDING_FOR_YOU}</Ticks>
        </section>
        <section data-not>
          <h3>Spokojnie odpuść, jeśli:</h3>
          <Ticks>{LANDING_NOT_FOR_YOU}</Ticks>
        </section>
      </div>
    </Chapter>
    <Invitation
      title="Przetestuj na własnym lokalu — nic nie tracisz"
      text="Na początek nic nie płacisz i nie podajesz karty. Jeśli utkniesz, pomożemy."
      button="Rozpocznij za darmo"
    />
  </>
)

/**
 * The configuration is the props object itself, so a page is rendered by spreading its
 * configuration onto this component. Defaults are applied with ??, which steps in only for null or
 * undefined: an empty heading stays empty, and an empty list of hero bullets does not bring the
 * default bullets back.
 */
export function LandingPage(page: LandingPageConfig) {
  // The default for the pain points lets the length be read below without another check. Leaving
  // the field out and giving an empty list therefore come to the same: the block and its heading
  // disappear.
  const {
    canonical,
    h1,
    picture,
    phones,
    painPoints = [],
    introSections,
    features,
    comparison,
    benefitsSections,
  } = page
  // Both lists are required in the configuration, so a page that has no questions or no related
  // links says so with an empty list, and the chapter is then skipped.
  const { faq, related } = page
  // Built before the markup because both branches of jsonLd need it. A page with product data
  // sends an array, the product first and the questions second; a page without it sends the
  // questions alone and no price range is asked for. The offers are written after the spread, so
  // the range from the price list replaces any offers the page had put in its own data.
  const questions = faqData(faq)
  // The picture and the phones are tested separately, so a page that sets both shows both; the
  // configuration means them as alternatives. Among the phones only index 0 is marked as first. A
  // comparison needs at least one row to appear, even when its labels are set. Breadcrumbs that
  // the page doesn't give are made from its h1 and canonical path. The sign-up link after the
  // footer is a further copy of the one in the hero, in a paragraph with its own class.
  return (
    <>
      <SEO
        title={page.seoTitle}
        description={page.seoDescription}
        canonical={canonical}
        keywords={page.seoKeywords}
        jsonLd={page.jsonLd ? [{ ...page.jsonLd, offers: priceRangeOf(page.priceId) }, questions] : questions}
        breadcrumbs={page.breadcrumbs ?? fromHome(h1, canonical)}
      />
      <PageStyles file="landing/landing.css" />
      <SiteHeader
        links={links}
        before={
          <a className="k-btn k-btn--plain s-top__second" href={DEMO_FORM}>
            Umów demo
          </a>
        }
      />
      <main>
        <Hero
          icon={Sparkles}
          about={page.badge}
          title={h1}
          highlight={page.h1Highlight}
          text={page.heroSubtitle}
          ticks={page.heroBullets ?? DEFAULT_HERO_BULLETS}
        >
          <SignUp>
            Wypróbuj za darmo <ArrowRight aria-hidden />
          </SignUp>
          <Contact href={DEMO_FORM}>Umów bezpłatne demo</Contact>
        </Hero>
        <section className="s-cloth s-shown">
          <Pizza kind="margherita" style={{ left: 'calc(50% - 52rem)', top: '4rem', width: '24rem' }} />
          <Pizza kind="salami" style={{ left: 'calc(50% + 29rem)', bottom: '1rem', width: '23rem' }} />
          {picture && <Picture {...picture} isFirst />}
          {phones && (
            <div className="s-phones">
              {phones.map((phone, index) => (
                <Picture key={phone.name} {...phone} isFirst={index === 0} />
              ))}
            </div>
          )}
          <p>Dla takich lokali</p>
          <ul>
            {LANDING_VENUE_TYPES.map((type) => (
              <li key={type}>{type}</li>
            ))}
          </ul>
        </section>
        {painPoints.length > 0 && <Pains heading={page.painHeading ?? 'Znasz te sytuacje?'} points={painPoints} />}
        <Sections sections={introSections} isPaper />
        <Stats figures={statsOf(page.priceId)} />
        {features.length > 0 && (
          <Chapter
            title={page.featuresHeading ?? 'Co dokładnie dostajesz'}
            text={
              page.featuresSubtitle ??
              'Funkcje zaprojektowane pod codzienną pracę w lokalu gastronomicznym — nie ogólny „system dla firm”.'
            }
          >
            <Features features={features} />
          </Chapter>
        )}
        {comparison && comparison.rows.length > 0 && <Difference {...comparison} />}
        <Sections sections={benefitsSections} isPaper />
        <NewDay {...(page.transformation ?? DEFAULT_TRANSFORMATION)} />
        <Common price={wholePriceOf(page.priceId)} />
        {faq.length > 0 && (
          <Chapter title="Najczęstsze pytania" text="Krótkie odpowiedzi, zanim założysz konto.">
            <Questions group="pytania" questions={faq} />
          </Chapter>
        )}
        <Chapter title="Zanim założysz konto" isPaper>
          <Features features={LANDING_GUARANTEES} />
        </Chapter>
        {related.length > 0 && (
          <Chapter title="Sprawdź też">
            <Links links={related} />
          </Chapter>
        )}
        <Chapter title={page.ctaTitle} text={page.ctaSubtitle} isPaper>
          <p className="s-last">
            <SignUp>
              Załóż konto i zacznij za darmo <ArrowRight aria-hidden />
            </SignUp>
            <Contact>Porozmawiaj z nami</Contact>
          </p>
          <p className="s-last__terms">Bez karty kredytowej · Bez umowy lojalnościowej · Wsparcie po polsku</p>
        </Chapter>
      </main>
      <PublicFooter />
      <p className="s-thumb">
        <SignUp>
          Wypróbuj za darmo <ArrowRight aria-hidden />
        </SignUp>
      </p>
    </>
  )
}
