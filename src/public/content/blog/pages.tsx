/*
 * Gives the blog its addresses: the index first, then one page for each entry, in the order of
 * blogArticles.
 */
import type { SitePage } from '../../frame/page'
import { blogArticles } from './articles'
import { Blog } from './Blog'
import { BlogArticle } from './BlogArticle'

export default [
  { path: '/blog', page: <Blog /> },
  ...blogArticles.map((article) => ({
    path: `/blog/${article.slug}` as const,
    page: <BlogArticle article={article} />,
  })),
] satisfies SitePage[]
