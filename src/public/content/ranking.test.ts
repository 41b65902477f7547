/*
 * Runs the word search over the real articles and questions, and checks that the expected one
 * comes first for each query.
 */
import { expect, it } from 'vitest'
import { questionGroups } from './faq/questions'
import { helpArticles } from './help/articles'
import { helpLines } from './help/lines'
import { bestFirst, lineOf } from './ranking'

/**
 * A title weighs 8, against at most 3 for the lines below it.
 */
const articles = helpArticles.map(({ slug, title }) => [
  lineOf(title, 8),
  ...(helpLines.get(`/dokumentacja/${slug}`) ?? []),
])
const questions = questionGroups.flatMap((group) => group.questions)

it.each([
  ['drukarka', 'kasy-okno', 'drukarka działa'],
  ['PIN', 'kasy-terminal', 'kilka osób'],
  ['hasło', 'pracownicy-dane-osobowe', 'zapomnę hasła'],
  ['cena', 'b2b-cenniki', 'Ile to kosztuje'],
  ['urlopów', 'czas-pracy-urlopy', null],
])('answers "%s" from the help and the questions', (query, slug, question) => {
  expect(helpArticles[bestFirst(articles, query)[0]!]?.slug).toBe(slug)
  const [first = -1] = bestFirst(
    questions.map(({ question: asked, answer }) => [lineOf(asked, 8), lineOf(answer)]),
    query,
  )
  // For a null question the expected text is empty, which any string contains, so that row tests
  // the article alone.
  expect(questions[first]?.question ?? '').toContain(question ?? '')
})
