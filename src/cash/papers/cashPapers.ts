/*
 * Builds the cash papers as PDF bytes with a file name: a document for one movement, and a report
 * for a list of them. Both describe their content to `writePaper` in a callback and take KP or KW
 * from `kindOf`, and sums are rounded only when `money` prints them. The report neither sorts nor
 * filters, so the caller must pass the movements newest first and already narrowed down. Saving
 * the result is left to the caller.
 */
import { writePaper } from '@/core/documents'
import { getPolishToday, shortDay } from '@/core/dates'
import { round2 } from '@/core/money'
import { isPaymentType, isReceiptType, type Movement, type Register } from '../registers/records'

/** 12.50, as papers write it. */
const money = (amount: number) => round2(amount).toFixed(2)

/**
 * KW is the fallback: whatever `isReceiptType` refuses gets it, so a new type of receipt has to be
 * known there first.
 */
export const kindOf = ({ transaction_type }: Pick<Movement, 'transaction_type'>) =>
  isReceiptType(transaction_type) ? 'KP' : 'KW'

/** The backend books transfers under a name without Polish letters. */
const categoryOf = ({ category }: Movement) =>
  category === 'Przelew miedzy kasami' ? 'Przelew między kasami' : category

/**
 * Just the fields that the papers print, so a caller need not have a whole register. The branch
 * may be null.
 */
type PaperRegister = Pick<Register, 'name' | 'current_balance'> & { branches: { name: string } | null }

/** The receipt (KP) or payment (KW) of one movement. */
export async function cashDocument(movement: Movement, register: PaperRegister) {
  const kind = kindOf(movement)
  const isReceipt = kind === 'KP'
  // The first eight characters of the ID, in capitals on the paper and unchanged in the file name:
  // `1a2b3c4d-0000-…` gives KP/1A2B3C4D and KP_2027-03-05_1a2b3c4d.pdf.
  const number = movement.transaction_id.slice(0, 8)
  const branch = register.branches?.name ?? ''
  const bytes = await writePaper(
    { title: `${kind}/${number.toUpperCase()}`, author: branch, foot: 'Dokument wygenerowany elektronicznie' },
    ({ head, facts, sum, notes, signatures }) => [
      head(isReceipt ? 'KASA PRZYJĘŁA' : 'KASA WYDAŁA', `Dokument ${kind}`),
      facts([
        ['Nr dokumentu:', `${kind}/${number.toUpperCase()}`],
        ['Kasa:', register.name],
        ['Data:', shortDay(movement.transaction_date)],
        ['Oddział:', branch],
      ]),
      sum(isReceipt ? 'Przyjęto kwotę:' : 'Wydano kwotę:', money(movement.amount), 'zł'),
      notes(
        [
          ['Tytułem:', { text: movement.description || '-', bold: true }],
          ['Kategoria:', categoryOf(movement)],
          ['Uwagi:', movement.notes],
        ],
        22,
      ),
      signatures('Wystawił(a)', isReceipt ? 'Wpłacający' : 'Otrzymujący'),
      facts([
        ['Sporządzono:', movement.creator_name || 'System'],
        ['Data wystawienia:', shortDay(getPolishToday())],
      ]),
    ],
  )
  return { bytes, name: `${kind}_${movement.transaction_date}_${number}.pdf` }
}

/**
 * Movements, newest first, with their sums and the register's balance, now or at the end of the period. Where only some were
 * looked for, it says how many others there are, and whether whoever prints it sees nobody else's.
 */
export async function cashReport(
  movements: readonly Movement[],
  register: PaperRegister,
  { from, to }: { from?: string | null; to?: string | null },
  balance = register.current_balance,
  search?: { words: string; leftOut: number },
  ownOnly = false,
) {
  // Amounts are added with their signs, so a corrected expense of -5 lowers what was paid.
  const sumOf = (isKind: (type: string) => boolean) =>
    movements.reduce((sum, { transaction_type, amount }) => (isKind(transaction_type) ? sum + amount : sum), 0)
  // Both sums stay unrounded, and their difference is rounded once, when it is printed.
  const [received, paid] = [sumOf(isReceiptType), sumOf(isPaymentType)]
  // Without a given start or end, the oldest and the newest movement set the period, which relies
  // on the newest being first. An empty list without a period gives a dash for both.
  const first = from || movements.at(-1)?.transaction_date || '-'
  const last = to || movements[0]?.transaction_date || '-'
  // The closing balance is printed as it was passed, not worked out from the rows, so after a
  // search it need not follow from the sums beside it. The lines about a search and about own
  // transactions are null when they don't apply.
  const bytes = await writePaper(
    {
      title: `Raport kasowy, ${register.name}`,
      author: register.branches?.name ?? '',
      foot: 'Raport wygenerowany elektronicznie',
    },
    ({ head, facts, sum, rows }) => [
      head('RAPORT KASOWY', `Kasa: ${register.name}`),
      facts([
        ['Lokal:', register.branches?.name ?? '-'],
        ['Wygenerowano:', shortDay(getPolishToday())],
        ['Okres:', `${first} - ${last}`],
        search ? ['Wyszukano:', `„${search.words}”, pominięte transakcje: ${search.leftOut}`] : null,
        ownOnly
          ? ['Zakres:', 'Tylko własne transakcje osoby, która pobrała raport. Pominięto transakcje innych osób.']
          : null,
      ]),
      sum('Saldo końcowe:', money(balance), 'zł', [
        ['Suma wpłat (KP):', `${money(received)} zł`],
        ['Suma wypłat (KW):', `${money(paid)} zł`],
        ['Bilans:', `${money(received - paid)} zł`],
        ['Liczba transakcji:', String(movements.length)],
      ]),
      rows(
        [
          { title: 'Data', width: 21 },
          { title: 'Typ', width: 8 },
          { title: 'Opis' },
          { title: 'Kategoria', width: 34 },
          { title: 'Kwota', width: 24, money: true },
        ],
        movements.map((movement) => {
          const kind = kindOf(movement)
          // a corrected expense may give cash back
          const isIn = (kind === 'KP') === movement.amount >= 0
          // The sign is chosen apart from the amount, hence the absolute value. An expense of -5
          // is not KP and not at least 0; the two answers agree, so it prints +5.00. An expense of
          // 20.2 prints -20.20.
          const amount = `${isIn ? '+' : '-'}${money(Math.abs(movement.amount))} zł`
          // Long texts are cut without a mark: `Przelew między kasami` keeps 15 characters and
          // reads `Przelew między`.
          return [
            shortDay(movement.transaction_date),
            kind,
            (movement.description || '-').slice(0, 35),
            (categoryOf(movement) || '-').slice(0, 15),
            kind === 'KP' ? { text: amount, bold: true } : amount,
          ]
        }),
      ),
    ],
  )
  // A run of spaces becomes one underscore, so `Kasa  główna` gives `Kasa_główna`.
  return { bytes, name: `Raport_${register.name.replace(/\s+/g, '_')}_${first}_${last}.pdf` }
}
