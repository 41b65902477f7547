import { articleIn } from '../articleFile'
import { DOC_CATEGORIES, type HelpCategory } from './categories'

const files = import.meta.glob<string>('./articles/*.md', { eager: true, import: 'default', query: '?raw' })

export interface HelpArticle {
  slug: string
  title: string
  /** what the browser's tab and search engines call it */
  fullTitle: string
  description: string
  text: string
  category: HelpCategory
}

function articleOf(category: HelpCategory, slug: string, title: string): HelpArticle {
  const { head, text } = articleIn(files, `./articles/${slug}.md`)
  // several modules have an article of the same title
  const inModule = title.includes(category.title) ? title : `${title} – ${category.title}`
  const fullTitle = head.title && head.title !== title ? head.title : inModule
  return { slug, title, fullTitle, description: head.description ?? '', text, category }
}

/** All articles in the order in which they are read. */
export const helpArticles = DOC_CATEGORIES.flatMap((category) =>
  category.articles.map(({ slug, title }) => articleOf(category, slug, title)),
)

export const articlesIn = (category: HelpCategory) => helpArticles.filter((article) => article.category === category)
