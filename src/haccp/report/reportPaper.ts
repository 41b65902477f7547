import { type PaperRegister, writeRegisters } from '@/core/documents'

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
  sections: PaperRegister[]
}

export const reportPaper = ({ owner, period, generated, foot, page, of, sections }: Report) =>
  writeRegisters(
    {
      title: 'RAPORT HACCP',
      author: owner,
      second: period,
      note: `${owner}\n${generated}`,
      foot: (number, pages) => `${page} ${number} ${of} ${pages} | ${foot}`,
    },
    sections,
  )
