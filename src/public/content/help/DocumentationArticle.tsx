/*
 * Renders one help article with its trail, its text and the ways onward. The article carries its
 * category, and articlesIn gives the others of that category in reading order; from them come both
 * the contents beside the text and the link to the next article. Nothing here loads data: the
 * article passed in has to be one of the objects in helpArticles.
 */
import { ArrowLeft, ArrowRight, ChevronRight } from 'lucide-react'
import { PublicFooter } from '../../frame/PublicFooter'
import { SEO } from '../../frame/SEO'
import { SiteHeader } from '../../frame/SiteHeader'
import { Prose } from '../prose/Prose'
import { articlesIn, type HelpArticle } from './articles'
import { SignInButton } from './SignInButton'

const links = [
  ['Strona główna', '/'],
  ['Dokumentacja', '/dokumentacja'],
  ['Kontakt', '/kontakt'],
] as const

/** Where the module is in the application's menu, with the way there. */
function Place({ category: { icon: Icon, menu, address } }: Pick<HelpArticle, 'category'>) {
  const [group, entry] = menu
  return (
    <a className="s-place" href={address}>
      <span>
        <Icon aria-hidden />
      </span>
      <b>{entry}</b>
      <small>W menu, w grupie {group}</small>
    </a>
  )
}

/**
 * Lists the whole category, the open article included, which is marked with aria-current by
 * comparing slugs. The heading's id names the nav for screen readers, so this can stand only once
 * on a page.
 */
const Siblings = ({ slug, category }: HelpArticle) => (
  <nav className="s-contents" aria-labelledby="category">
    <h2 id="category">{category.title}</h2>
    <ol>
      {articlesIn(category).map((article) => (
        <li key={article.slug}>
          <a href={`/dokumentacja/${article.slug}`} aria-current={article.slug === slug ? 'page' : undefined}>
            {article.title}
          </a>
        </li>
      ))}
    </ol>
  </nav>
)

/**
 * The page title uses fullTitle, which tells apart articles of the same name in different modules,
 * while the trail and the heading use the short title. The contents are left out when the category
 * has a single article, as Lokale does.
 */
export function DocumentationArticle({ article }: { article: HelpArticle }) {
  const { slug, title, fullTitle, description, text, category } = article
  const siblings = articlesIn(category)
  // Looks the article up by identity, so a copy would give -1 and lead to the first article of the
  // category. Of the three articles in Zamówienia B2B, the first has position 0 and leads to
  // b2b-jak-odbierac; for the third, position 3 is past the end, next is undefined and the link is
  // left out. It never leads into another category.
  const next = siblings[siblings.indexOf(article) + 1]
  const Icon = category.icon
  return (
    <>
      <SEO
        title={`${fullTitle} | Kelmora`}
        description={description}
        canonical={`/dokumentacja/${slug}`}
        ogType="article"
        breadcrumbs={[
          { name: 'Centrum pomocy', url: '/dokumentacja' },
          { name: title, url: `/dokumentacja/${slug}` },
        ]}
      />
      <SiteHeader links={links} current="/dokumentacja" button={<SignInButton />} />
      <main>
        <header className="s-guide">
          <nav className="s-trail" aria-label="Okruszki">
            <a href="/dokumentacja">Centrum pomocy</a>
            <ChevronRight aria-hidden />
            <a href="/dokumentacja">{category.title}</a>
            <ChevronRight aria-hidden />
            <span>{title}</span>
          </nav>
          <div>
            <p className="s-badge">
              <Icon aria-hidden />
              {category.title}
            </p>
            <h1>{title}</h1>
          </div>
          <Place category={category} />
        </header>
        <div className="s-article">
          <article className="s-prose">
            <Prose text={text} />
          </article>
          {siblings.length > 1 && <Siblings {...article} />}
        </div>
        <nav className="s-turn" aria-label="Dalej">
          <a href="/dokumentacja">
            <ArrowLeft aria-hidden />
            <b>Wróć do Centrum pomocy</b>
          </a>
          {next && (
            <a rel="next" href={`/dokumentacja/${next.slug}`}>
              <small>Następny artykuł</small>
              <b>{next.title}</b>
              <ArrowRight aria-hidden />
            </a>
          )}
        </nav>
      </main>
      <PublicFooter />
    </>
  )
}
