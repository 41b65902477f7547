/*
 * Files the evening's report for each open till, with figures derived from the receipts in the
 * books, and reads it back to check the counted cash. On every third day part of the cash is moved
 * afterwards and the report is saved again, which must not change what was counted. That step
 * needs the report of 21:00 to exist. The books reckon in whole grosze; amounts are divided by 100
 * on their way to the server and turned back by groszy when they return.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { groszy, type Method, paidBy, sum } from '../books'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { given } from '../person'
import { openTills } from '../rota'
import { besidesOf, tipsOf } from '../till/cardTerminal'
import type { Till } from '../till/Till'
import type { World } from '../world'

/**
 * In grosze and from large to small, an order piecesOf relies on. The final 1 makes any whole
 * amount come out without a rest.
 */
const pieces = [500_00, 200_00, 100_00, 50_00, 20_00, 10_00, 5_00, 2_00, 1_00, 50, 20, 10, 5, 2, 1]

/** Notes and coins of an amount, by their value in złoty. */
export function piecesOf(amount: number): Record<string, number> {
  let left = amount
  return Object.fromEntries(
    pieces.flatMap((value) => {
      // Takes as many of the largest piece as fit and goes on with the rest: 73_50 gives one each
      // of 50, 20, 2, 1 and 0.5. Values that are not used are left out, so an amount of 0 gives an
      // empty record.
      const count = Math.floor(left / value)
      left -= count * value
      return count > 0 ? [[String(value / 100), count]] : []
    }),
  )
}

/** The manager files what the printer, the card terminal and the drawer say at the end of the day. */
async function fileReport(world: World, { branch }: Till): Promise<void> {
  const { people, books } = world
  const { client } = await people.manager!.comesIn()
  const here = books.receipts.filter((receipt) => receipt.branch === branch.id)
  const printed = here.filter(({ day }) => day === today())
  // Chosen by the day of the voiding, not of the sale. A receipt sold and voided today is in both
  // lists and cancels itself out below; one from an earlier day only lowers today's figures, which
  // can push them under 0.
  const voided = here.filter(({ voidedOn }) => voidedOn === today())
  const took = (...methods: Method[]) => paidBy(printed, ...methods) - paidBy(voided, ...methods)
  // Voided receipts of today stay in this total, as they are subtracted separately through
  // cancelled.
  const fiscal = sum(printed.map(({ amount }) => amount))
  const cards = took('card', 'blik') + besidesOf(printed)
  const refunded = sum(printed.map((receipt) => receipt.refunded ?? 0))
  const platforms = took('delivery')
  // tips are on the terminal, and no more in the printer's total than deposits
  const deposits =
    sum(printed.map((receipt) => receipt.deposits)) - sum(voided.map((receipt) => receipt.deposits)) + tipsOf(printed)
  // a field takes nothing below 0: what went back beyond the day's own is part of what was cancelled
  const beyond = Math.min(0, cards) + Math.min(0, platforms) - Math.min(0, deposits)
  // Say 20 zł were sold by card today and a 50 zł card receipt of yesterday was voided: cards is
  // -30, its field gets 0, and cancelled becomes 50 - 30 = 20. The cash that follows is unchanged,
  // as 20 - 50 + 30 equals 20 - 20 - 0. Deposits have the opposite sign because they add to the
  // cash.
  const cancelled = sum(voided.map(({ amount }) => amount)) + beyond
  const id = randomUUID()
  const inDrawer = books.cash.get(branch.drawer)!
  await given(
    client.call('save_daily_report', {
      p_id: id,
      p_changes: {
        branch_id: branch.id,
        report_date: today(),
        cash_register_id: branch.drawer,
        fiscal_report_amount: fiscal / 100,
        cancelled_receipts_count: voided.length,
        cancelled_receipts_amount: cancelled / 100,
        cancelled_receipts_reason: voided.length > 0 ? 'Pomyłka' : null,
        card_terminal_amount: Math.max(0, cards) / 100,
        packaging_deposits_amount: Math.max(0, deposits) / 100,
        other_payments_amount: (took('online') + refunded) / 100,
        sales: { wolt: Math.max(0, platforms) / 100 },
        counts: piecesOf(inDrawer),
      },
      p_file: true,
      p_expected_cash: null,
      p_counted: null,
    }),
  )
  books.reports.push({ branch: branch.id, day: today(), amount: fiscal - cancelled })

  await compareReport(world, branch, inDrawer)
}

/** What was counted stays, and nothing is missing. */
async function compareReport({ people, books, company }: World, branch: Branch, counted: number): Promise<void> {
  const { client } = await people.manager!.comesIn()
  const listed = await given(
    client.call('get_organization_daily_reports_paginated', {
      p_organization_id: company.organization,
      p_limit: 20,
      p_offset: 0,
      p_branch_id: branch.id,
      p_date_from: today(),
      p_date_to: today(),
    }),
  )
  // The expected list has exactly one row, so a report that is absent or filed twice shows up as a
  // difference too.
  books.compare(
    `${branch.name}, daily report of ${today()}: cash counted, cash that differs`,
    [[counted, 0]],
    listed.map(({ counted_cash, cash_difference }) => [groszy(counted_cash), groszy(cash_difference)]),
  )
}

/** Once the report has left, some of the cash goes to the safe; then somebody adds a word to the report. */
async function carryAway(world: World, { branch }: Till): Promise<void> {
  const { people, books } = world
  const { client } = await people.manager!.comesIn()
  // Read before the transfer: the report must still show this amount when the drawer holds 50 zł
  // less.
  const counted = books.cash.get(branch.drawer)!
  await given(
    client.call('transfer_cash_between_registers', {
      p_source_register_id: branch.drawer,
      p_destination_register_id: branch.safe,
      p_amount: 50,
      p_transaction_date: today(),
    }),
  )
  // The call above takes złoty, the books take grosze.
  books.moveCash(branch.drawer, -50_00)
  books.moveCash(branch.safe, 50_00)
  // Finds the report by branch and day, and single() needs exactly one match.
  const own = client.from('daily_reports').select(['id']).eq('branch_id', branch.id).eq('report_date', today())
  const { id } = await given(own.single())
  // Saves under the existing id with nothing but the notes, so the comparison afterwards shows
  // whether the counted cash survives a partial change.
  await given(client.call('save_daily_report', { p_id: id, p_changes: { notes: 'Sprawdzone' }, p_file: true }))
  await compareReport(world, branch, counted)
}

export function planDailyReports(world: World, agenda: Agenda): void {
  for (const till of openTills(world, agenda.number)) {
    agenda.at('21:00', () => fileReport(world, till))
    if (agenda.number % 3 === 0) agenda.at('21:20', () => carryAway(world, till))
  }
}
