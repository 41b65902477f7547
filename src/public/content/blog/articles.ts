/*
 * Turns the Markdown files of the blog into typed entries when the module is loaded. blogOrder
 * decides which articles exist and in what order: each slug there is looked up as a file, its head
 * is checked and its text is measured for reading time. A file whose slug is not in blogOrder
 * becomes no entry. The finished array also serves the choice of related articles, which come out
 * in the same order.
 */
import { BookOpen, type LucideIcon } from 'lucide-react'
import { articleIn, listIn } from '../articleFile'
import { readingMinutes } from '../prose/contents'
import { blogIcons } from './looks'
import { blogOrder } from './order'

const files = import.meta.glob<string>('./articles/*.md', { eager: true, import: 'default', query: '?raw' })

export interface BlogArticleEntry {
  slug: string
  title: string
  subtitle: string
  excerpt: string
  category: string
  /** a key of `BLOG_CATEGORY_COLORS` */
  color: string
  icon: LucideIcon
  minutes: number
  /** YYYY-MM-DD */
  date: string
  tags: string[]
  /** addresses of the pages about what of the product helps */
  features: string[]
  call: string
  callText: string
  text: string
}

function entryOf(slug: string): BlogArticleEntry {
  const { head, text } = articleIn(files, `./articles/${slug}.md`)
  // Reads a required line of the head; an empty value is refused like a missing one. Because
  // entries are built on import, one incomplete head stops every module that imports this one. For
  // color and icon only presence is checked here: an unknown icon name falls back to BookOpen.
  // features is read without this check and may be absent.
  const line = (name: string) => {
    const value = head[name]
    if (!value) throw new Error(`blog/articles/${slug}.md: its head needs a line "${name}"`)
    return value
  }
  return {
    slug,
    title: line('title'),
    subtitle: line('subtitle'),
    excerpt: line('excerpt'),
    category: line('category'),
    color: line('color'),
    icon: blogIcons[line('icon')] ?? BookOpen,
    minutes: readingMinutes(text),
    date: line('date'),
    tags: listIn(line('tags')),
    features: listIn(head.features),
    call: line('call'),
    callText: line('callText'),
    text,
  }
}

export const blogArticles = blogOrder.map(entryOf)

/** Up to three others that share a tag. */
export const relatedTo = ({ slug, tags }: BlogArticleEntry) =>
  blogArticles.filter((other) => other.slug !== slug && other.tags.some((tag) => tags.includes(tag))).slice(0, 3)
