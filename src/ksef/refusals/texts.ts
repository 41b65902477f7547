import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Nie masz prawa wystawiać faktur. Poproś o nie administratora.': [
      undefined,
      'You have no right to issue invoices. Ask an administrator for it.',
      'Ви не маєте права виставляти фактури. Попросіть про нього адміністратора.',
    ],
    'Nie masz prawa do faktur z KSeF. Poproś o nie administratora.': [
      undefined,
      'You have no right to invoices from KSeF. Ask an administrator for it.',
      'Ви не маєте права на фактури з KSeF. Попросіть про нього адміністратора.',
    ],
    'Nie wystawiasz faktur w żadnym lokalu tej firmy. Poproś o to administratora.': [
      undefined,
      'You issue invoices in no branch of this company. Ask an administrator for it.',
      'Ви не виставляєте фактур у жодній філії цієї компанії. Попросіть про це адміністратора.',
    ],
    'Tę fakturę ma już wydatek lokalu, którego nie widzisz.': [
      undefined,
      'An expense of a branch that you do not see has this invoice already.',
      'Ця фактура вже належить до витрати філії, якої ви не бачите.',
    ],
    'Ten wydatek ma już fakturę z KSeF. Wybierz inny.': [
      undefined,
      'This expense has an invoice from KSeF already. Choose another one.',
      'Ця витрата вже має фактуру з KSeF. Виберіть іншу.',
    ],
  },
} satisfies RoomTexts
