/*
 * Draws the blog's front page: a head with a search field, buttons for the categories and a card
 * for each article. All of it comes from `blogArticles`, so the counts, the cards and the note for
 * an empty blog agree. The cards and buttons carry their search words and categories in data
 * attributes, through which scripts in the browser can work on the finished HTML.
 */
import { BookOpen, ChevronRight, Clock } from 'lucide-react'
import { groupBy } from '@/core/groupBy'
import { Invitation } from '../../frame/Invitation'
import { PublicFooter } from '../../frame/PublicFooter'
import { SEO } from '../../frame/SEO'
import { fromHome } from '../../frame/seo'
import { SiteHeader } from '../../frame/SiteHeader'
import { ContentStyles } from '../ContentStyles'
import { Guide } from '../Guide'
import { type BlogArticleEntry, blogArticles } from './articles'
import { Tags, Topic } from './parts'

/**
 * Addresses such as `/#cennik` begin with a slash because they lead to a part of the home page,
 * not of this one.
 */
const links = [
  ['Strona główna', '/'],
  ['Funkcje', '/#funkcje'],
  ['Cennik', '/#cennik'],
  ['Blog', '/blog'],
] as const

const Choices = () => {
  // The buttons come from the articles themselves, so a category without an article gets none.
  // With five articles, three of them in one category, the first button says 5 and that category's
  // says 3.
  const counts = groupBy(blogArticles, ({ category }) => category)
  return (
    <fieldset className="s-choices" aria-label="Kategorie">
      <button type="button" className="k-btn" data-choice="" aria-pressed="true">
        Wszystkie ({blogArticles.length})
      </button>
      {[...counts].map(([category, articles]) => (
        <button key={category} type="button" className="k-btn" data-choice={category} aria-pressed="false">
          {category} ({articles.length})
        </button>
      ))}
    </fieldset>
  )
}

/**
 * `data-find` holds the excerpt and all tags, while the card shows just the first three, so a
 * search can find an article by a tag that is not visible on it. `data-group` has to be the same
 * string as the `data-choice` of its button; both are the plain category.
 */
const Card = ({ article }: { article: BlogArticleEntry }) => {
  const { slug, title, excerpt, category, minutes, tags, icon: Icon } = article
  return (
    <li data-find={[excerpt, ...tags].join(' ')} data-group={category}>
      <a href={`/blog/${slug}`}>
        <p className="s-facts-line">
          <Topic {...article} />
          <span>
            <Clock aria-hidden />
            {minutes} min czytania
          </span>
        </p>
        <h2>
          <Icon aria-hidden />
          {title}
        </h2>
        <p>{excerpt}</p>
        <Tags tags={tags.slice(0, 3)} />
        <ChevronRight aria-hidden />
      </a>
    </li>
  )
}

/**
 * The `list` given to the search has to equal the id of the `ul` with the cards. The second list
 * starts hidden and empty, as the place for what is found, and the note below starts visible only
 * if there are no articles.
 */
export const Blog = () => (
  <>
    <SEO
      title="Blog — porady dla gastronomii | Kelmora"
      description="Praktyczne porady dla restauratorów: HACCP, grafiki, food cost, KSeF, system POS."
      canonical="/blog"
      keywords="blog gastronomia, porady dla restauratorów, HACCP poradnik, food cost, grafik pracy restauracja, system POS porady"
      breadcrumbs={fromHome('Blog', '/blog')}
    />
    <ContentStyles />
    <SiteHeader links={links} current="/blog" />
    <main>
      <Guide
        icon={BookOpen}
        about="Blog Kelmora"
        title="Wiedza dla właścicieli gastronomii"
        text="Każdy tekst odpowiada na jedno pytanie. Przeczytasz go między dostawą a otwarciem."
        search={{ placeholder: 'Szukaj artykułów...', list: 'articles' }}
      />
      <section className="s-chapter" aria-label="Artykuły">
        <Choices />
        <ul id="articles" className="s-cards">
          {blogArticles.map((article) => (
            <Card key={article.slug} article={article} />
          ))}
        </ul>
        <ul className="s-cards" data-found hidden />
        <div className="s-none" data-none hidden={blogArticles.length > 0}>
          <h3>Brak artykułów na blogu.</h3>
          <p>Wkrótce dodamy nowe treści.</p>
        </div>
      </section>
      <Invitation
        title="Dość teorii - czas na praktykę"
        text="Grafiki, HACCP, faktury i magazyn prowadzisz w jednym systemie. Zaczynasz za darmo."
        button="Zacznij za darmo"
      />
    </main>
    <PublicFooter />
  </>
)
