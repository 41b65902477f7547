import { readArticle } from '../articleFile'

const files = import.meta.glob<string>('./*.md', { eager: true, import: 'default', query: '?raw' })

/** The questions in their groups: each section of a file is a question, its text is the answer. */
export const questionGroups = Object.values(files)
  .map(readArticle)
  .toSorted((a, b) => Number(a.head.order) - Number(b.head.order))
  .map(({ head, text }) => ({
    title: head.title ?? '',
    questions: text
      .split(/^## +/m)
      .slice(1)
      .map((part) => {
        const end = part.indexOf('\n')
        return { question: part.slice(0, end).trim(), answer: part.slice(end).trim() }
      }),
  }))
