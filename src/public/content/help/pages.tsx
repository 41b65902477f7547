/*
 * Lists the documentation's pages: the index, then one for each entry of helpArticles, with its
 * address made from the slug.
 */
import type { SitePage } from '../../frame/page'
import { helpArticles } from './articles'
import { Documentation } from './Documentation'
import { DocumentationArticle } from './DocumentationArticle'

export default [
  { path: '/dokumentacja', page: <Documentation /> },
  ...helpArticles.map((article) => ({
    path: `/dokumentacja/${article.slug}` as const,
    page: <DocumentationArticle article={article} />,
  })),
] satisfies SitePage[]
