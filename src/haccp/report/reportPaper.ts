import { writePaper } from '@/core/documents'
import type { Section } from './sections'

/** All words of a report, so that they can be set beside the page. */
export type Report = {
  /** Whose it is: the branch and its company. */
  owner: string
  period: string
  generated: string
  /** At the end of each page, after its number. */
  foot: string
  page: string
  of: string
  sections: Section[]
}

export const reportPaper = ({ owner, period, generated, foot, page, of, sections }: Report) =>
  writePaper(
    {
      title: 'RAPORT HACCP',
      author: owner,
      foot: (number, pages) => `${page} ${number} ${of} ${pages} | ${foot}`,
    },
    ({ head, log }) => [
      head('RAPORT HACCP', period, `${owner}\n${generated}`),
      ...sections.map(({ title, columns, records }) => log(title, columns, records)),
    ],
  )
