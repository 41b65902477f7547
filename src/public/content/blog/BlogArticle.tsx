/*
 * Builds the page of one blog article from its entry: the opening, the text with its contents, an
 * invitation, and links to product features and other articles. BlogArticle hands the entry to
 * small parts, and those that may have nothing to show return false, which React draws as nothing,
 * so no empty heading is left. The neighbours and related articles come from the shared article
 * list, not from the entry itself.
 */
import { ArrowLeft, ArrowRight, Calendar, Clock } from 'lucide-react'
import { writeDay } from '@/core/dates'
import { counted } from '@/core/ui/counted'
import { Invitation } from '../../frame/Invitation'
import { PageScript } from '../../frame/files'
import { PublicFooter } from '../../frame/PublicFooter'
import { SEO } from '../../frame/SEO'
import { SITE_ORIGIN } from '../../frame/seo'
import { SiteHeader } from '../../frame/SiteHeader'
import { contentsOf } from '../prose/contents'
import { Prose } from '../prose/Prose'
import { type BlogArticleEntry, blogArticles, relatedTo } from './articles'
import { featurePages } from './features'
import { Tags, Topic } from './parts'

const links = [
  ['Strona główna', '/'],
  ['Blog', '/blog'],
] as const

/**
 * Counted in characters, without the site's name. A title of exactly 45 still gets " | Kelmora"
 * and comes to 55; one of 46 stands alone.
 */
const LONG_TITLE = 45

/**
 * Structured data that describes the article to search engines. Addresses are written in full with
 * SITE_ORIGIN, since they are read apart from the page. An entry has a single date, so it serves
 * as both the day of publishing and the day of change.
 */
const dataOf = ({ slug, title, excerpt, date, tags }: BlogArticleEntry) => ({
  '@context': 'https://schema.org',
  '@type': 'Article',
  headline: title,
  description: excerpt,
  datePublished: date,
  dateModified: date,
  author: { '@type': 'Organization', name: 'Kelmora' },
  publisher: {
    '@type': 'Organization',
    name: 'Kelmora',
    logo: { '@type': 'ImageObject', url: `${SITE_ORIGIN}/app-icon.svg` },
  },
  mainEntityOfPage: { '@type': 'WebPage', '@id': `${SITE_ORIGIN}/blog/${slug}` },
  keywords: tags.join(', '),
})

/**
 * The date appears twice: `dateTime` keeps the entry's own value for machines, while the visible
 * text is written out in Polish by `writeDay`. The picture on the right is decoration and hidden
 * from screen readers.
 */
const Opening = ({ article }: { article: BlogArticleEntry }) => {
  const { title, subtitle, category, minutes, date, tags, icon: Icon } = article
  return (
    <header className="s-opening">
      <div>
        <nav className="s-trail" aria-label="Okruszki">
          <a href="/">Strona główna</a>/
          <a href="/blog">
            <ArrowLeft aria-hidden />
            Blog
          </a>
          /<span>{category}</span>
        </nav>
        <p className="s-facts-line">
          <Topic {...article} />
          <span>
            <Clock aria-hidden />
            {minutes} min czytania
          </span>
          <span>
            <Calendar aria-hidden />
            <time dateTime={date}>{writeDay(date, 'pl')}</time>
          </span>
        </p>
        <h1>{title}</h1>
        <p>{subtitle}</p>
        <Tags tags={tags} />
      </div>
      <div className="s-cloth s-served" aria-hidden>
        <span>
          <Icon />
        </span>
      </div>
    </header>
  )
}

const Contents = ({ text, minutes }: BlogArticleEntry) => {
  // Taken from the same text that Prose draws. The links work only while the ids found here equal
  // those of the headings in the drawn text, so the two have to change together.
  const contents = contentsOf(text)
  return (
    contents.length > 0 && (
      <nav className="s-contents" aria-labelledby="contents">
        <h2 id="contents">W tym artykule</h2>
        <p>
          {counted(contents.length, 'sekcja|sekcje|sekcji')} • {minutes} min
        </p>
        <ol>
          {contents.map((heading) => (
            <li key={heading.id}>
              <a href={`#${heading.id}`}>{heading.text}</a>
            </li>
          ))}
        </ol>
      </nav>
    )
  )
}

/**
 * The comparison with 0 matters: `features.length &&` would make React print a "0" for an article
 * without features.
 */
const Features = ({ features }: BlogArticleEntry) =>
  features.length > 0 && (
    <section className="s-chapter">
      <header>
        <h2>Sprawdź funkcje, które rozwiązują ten problem</h2>
      </header>
      <ul className="s-links s-links--two">
        {features.map((address) => {
          const page = featurePages[address]
          // Stops the rendering instead of leaving out a link unnoticed. The article tests look up
          // the same addresses, so a wrong one in an article's head shows there too.
          if (!page) throw new Error(`blog/features.ts does not know ${address}`)
          return (
            <li key={address}>
              <a href={address}>
                <b>
                  {page[0]}
                  <ArrowRight aria-hidden />
                </b>
                {page[1]}
              </a>
            </li>
          )
        })}
      </ul>
    </section>
  )

const Neighbours = ({ article }: { article: BlogArticleEntry }) => {
  // `indexOf` compares by identity, so the entry has to be the very object from `blogArticles`. A
  // copy would give -1, and then the first article would appear as the next one.
  const place = blogArticles.indexOf(article)
  // At either end of the list the index falls outside it and gives undefined, so that link is left
  // out. For the first article, place 0, this reads index -1.
  const previous = blogArticles[place - 1]
  const next = blogArticles[place + 1]
  return (
    <nav className="s-turn" aria-label="Inne artykuły">
      {previous && (
        <a rel="prev" href={`/blog/${previous.slug}`}>
          <ArrowLeft aria-hidden />
          <small>Poprzedni artykuł</small>
          <b>{previous.title}</b>
        </a>
      )}
      {next && (
        <a rel="next" href={`/blog/${next.slug}`}>
          <small>Następny artykuł</small>
          <b>{next.title}</b>
          <ArrowRight aria-hidden />
        </a>
      )}
    </nav>
  )
}

const Related = ({ article }: { article: BlogArticleEntry }) => {
  // Without related articles the whole section is dropped, heading included.
  const related = relatedTo(article)
  return (
    related.length > 0 && (
      <section className="s-chapter">
        <header>
          <h2>Powiązane artykuły</h2>
        </header>
        <ul className="s-links s-links--more">
          {related.map((other) => (
            <li key={other.slug}>
              <a href={`/blog/${other.slug}`}>
                <Topic {...other} />
                <b>{other.title}</b>
                <span>{other.excerpt}</span>
              </a>
            </li>
          ))}
        </ul>
      </section>
    )
  )
}

/**
 * `call` and `callText` come from the article too, so each one ends with an invitation of its own.
 * Opening, Neighbours and Related take the entry as one prop; Contents and Features get its fields
 * spread and pick what they need.
 */
export function BlogArticle({ article }: { article: BlogArticleEntry }) {
  const { slug, title, excerpt, tags, text, call, callText } = article
  return (
    <>
      <SEO
        title={title.length > LONG_TITLE ? title : `${title} | Kelmora`}
        description={excerpt}
        canonical={`/blog/${slug}`}
        keywords={tags.join(', ')}
        ogType="article"
        jsonLd={dataOf(article)}
      />
      <PageScript file="content/blog/reading.script.ts" />
      <div className="s-read" aria-hidden />
      <SiteHeader links={links} current="/blog" />
      <main>
        <Opening article={article} />
        <div className="s-article">
          <article className="s-prose">
            <Prose text={text} />
          </article>
          <Contents {...article} />
        </div>
        <Invitation title={call} text={callText} />
        <Features {...article} />
        <Neighbours article={article} />
        <Related article={article} />
      </main>
      <PublicFooter />
    </>
  )
}
