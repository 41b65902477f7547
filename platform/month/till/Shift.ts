import { type Books, groszy, type Method, type Receipt, paidBy } from '../books'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { given, type Person } from '../person'
import { besidesOf } from './cardTerminal'

/** A cashier's turn at the drawer, from counting it in the morning to settling it. */
export class Shift {
  readonly sold: Receipt[] = []
  /** bills of earlier shifts whose money went back to the guest out of this one; platforms settle theirs elsewhere */
  readonly returned: Receipt[] = []
  /** cash is gone that the office enters only later */
  isShort = false
  /** bills that stand there as paid in another way than they were */
  readonly mistyped: Receipt[] = []

  private constructor(
    readonly id: string,
    readonly cashier: Person,
    private readonly branch: Branch,
    private readonly books: Books,
    /** what lay in the drawer when it began, and by how much the cashier has typed too much */
    private readonly opened: number,
    private misread: number,
  ) {}

  static async open(branch: Branch, books: Books, cashier: Person, misread: number): Promise<Shift> {
    const opened = books.cash.get(branch.drawer) ?? 0
    const id = await given(
      branch.till.client.call('open_cashier_shift', {
        p_branch_id: branch.id,
        p_cash_register_id: branch.drawer,
        p_terminal_id: branch.station,
        p_opening_cash: (opened + misread) / 100,
        p_notes_open: null,
        p_denominations: null,
      }),
    )
    return new Shift(id, cashier, branch, books, opened, misread)
  }

  /** What was paid in one of these ways and not given back by this shift. */
  private took(...methods: Method[]): number {
    const kept = this.sold.filter(({ voidedOn }) => !voidedOn)
    const atTill = methods.filter((method) => method !== 'delivery')
    return paidBy(kept, ...methods) - paidBy(this.returned, ...atTill)
  }

  /** What is above the change for the next one goes to the safe, the rest is counted, terminal and platforms are compared. */
  async close(change: number, { client }: Person): Promise<void> {
    const { branch, books } = this
    const takings = books.cash.get(branch.drawer)! - change
    if (takings > 0) {
      await given(
        client.call('transfer_cash_between_registers', {
          p_source_register_id: branch.drawer,
          p_destination_register_id: branch.safe,
          p_amount: takings / 100,
          p_transaction_date: today(),
          p_shift_id: this.id,
        }),
      )
      books.moveCash(branch.drawer, -takings)
      books.moveCash(branch.safe, takings)
    }
    const counted = books.cash.get(branch.drawer)!
    const platforms = this.took('delivery') / 100
    await given(
      client.call('close_cashier_shift', {
        p_shift_id: this.id,
        p_closing_cash: counted / 100,
        p_terminal_card_amount: (this.took('card', 'blik') + besidesOf(this.sold)) / 100,
        p_declared_delivery_amount: platforms,
        p_declared_transfer_amount: 0,
        p_delivery_sales:
          platforms > 0 ? [{ platform: 'wolt', pos_amount: platforms, declared_amount: platforms }] : [],
        p_notes_close: null,
        p_denominations: null,
      }),
    )
    this.counted = counted
    this.day = today()
  }
  private counted = 0
  private day = ''

  /** Whether the office has to put something right before it agrees. */
  get isWrong(): boolean {
    return this.mistyped.length > 0 || this.isShort || this.misread > 0
  }

  /** Books its bills as they were paid, and what it began with as it was. */
  async corrects({ client }: Person): Promise<void> {
    for (const { order, paid } of this.mistyped.splice(0)) {
      const [[payment_method]] = paid as [[Method, number]]
      await given(client.from('pos_orders').update({ payment_method }).eq('id', order).select(['id']))
    }
    if (this.misread > 0)
      await given(client.call('update_shift_report', { p_shift_id: this.id, p_opening_cash: this.opened / 100 }))
    this.misread = 0
  }

  /** Once the backend has heard of all its sales, the shift has taken what its cashier had in hand. */
  async check({ client }: Person): Promise<void> {
    const found = await given(
      client
        .from('pos_cashier_shifts')
        .select([
          'orders_count',
          'total_sales',
          'expected_cash',
          'cash_difference',
          'card_difference',
          'delivery_difference',
        ])
        .eq('id', this.id)
        .single(),
    )
    const kept = this.sold.filter(({ voidedOn }) => !voidedOn || voidedOn > this.day)
    const atTill: Method[] = ['cash', 'card', 'blik']
    this.books.compare(
      `${this.branch.name}, shift of ${this.cashier.name} on ${this.day}: bills, money taken, cash expected, differences`,
      [kept.length, paidBy(kept, ...atTill, 'delivery') - paidBy(this.returned, ...atTill), this.counted, 0, 0, 0],
      [
        found.orders_count,
        ...[
          found.total_sales,
          found.expected_cash,
          found.cash_difference,
          found.card_difference,
          found.delivery_difference,
        ].map(groszy),
      ],
    )
  }
}
