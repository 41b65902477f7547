/*
 * Small pieces of markup for articles: a topic label that hands its colour to the stylesheet as a
 * custom property, and a list of tags.
 */
import type { CSSProperties } from 'react'
import type { BlogArticleEntry } from './articles'
import { BLOG_CATEGORY_COLORS } from './looks'

/**
 * The cast is needed because CSSProperties does not know --hue.
 */
export const Topic = ({ category, color }: Pick<BlogArticleEntry, 'category' | 'color'>) => (
  <span className="s-topic" style={{ '--hue': BLOG_CATEGORY_COLORS[color] } as CSSProperties}>
    {category}
  </span>
)

/**
 * The tag itself is the React key, so a list must not hold the same tag twice.
 */
export const Tags = ({ tags }: { tags: readonly string[] }) => (
  <ul className="s-tags">
    {tags.map((tag) => (
      <li key={tag}>#{tag}</li>
    ))}
  </ul>
)
