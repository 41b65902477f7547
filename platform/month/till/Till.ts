import { randomUUID } from 'node:crypto'
import { type Books, groszy, type Method, type Receipt } from '../books'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { dishOf, type Good } from '../company/menu'
import { given, type Person } from '../person'
import { addUp, type Bill, itemsOf, type Owed } from './bill'
import { callTerminal, cashbackOf } from './cardTerminal'
import { Shift } from './Shift'

const byTerminal = (method: Method) => method === 'card' || method === 'blik'

/** The shared till of a branch with its printer, its card terminal and whoever has typed a PIN. */
export class Till {
  private shift: Shift | null = null
  private printed = 0
  /** tells it from other tills */
  readonly name: string = randomUUID()
  /** what the till sends once it has a network again */
  private readonly waiting: (() => Promise<unknown>)[] = []
  isOnline = true
  /** a settled shift in which something was typed wrongly, or whose cash nobody has entered yet */
  private mistaken: Shift | null = null

  constructor(
    readonly branch: Branch,
    readonly books: Books,
  ) {}

  private get client() {
    return this.branch.till.client
  }

  /** Counts the drawer, and may type too much. */
  async opens(cashier: Person, misread = 0): Promise<void> {
    const who = { p_branch_id: this.branch.id, p_cashier_id: cashier.id, p_pin: cashier.pin }
    // a refusal is an answer
    const { data: refusal, error } = await this.client.call('set_active_cashier', who)
    if (error || refusal) throw new Error(`${cashier.name} may not sell: ${error?.message ?? refusal}`)
    this.shift = await Shift.open(this.branch, this.books, cashier, misread)
  }

  /** Settles the shift, on the cashier's own phone while the till has no network. */
  async closes(change: number): Promise<void> {
    const { shift, branch, isOnline } = this
    await shift!.close(change, isOnline ? branch.till : await shift!.cashier.comesIn())
    if (shift!.isWrong) this.mistaken = shift
    else if (isOnline) await shift!.check(branch.till)
    else this.waiting.push(() => shift!.check(branch.till))
    this.shift = null
  }

  get shiftId(): string {
    return this.shift!.id
  }

  get cashier(): Person {
    return this.shift!.cashier
  }

  /** The office puts right what was typed wrongly; then nothing is missing any more. */
  async corrects(owner: Person): Promise<void> {
    const shift = this.mistaken!
    await shift.corrects(owner)
    // what the till has kept is missing until the morning
    if (this.isOnline) await shift.check(owner)
    else this.waiting.push(() => shift.check(owner))
  }

  /** From now on the till sells without a network. */
  losesNetwork(): void {
    this.isOnline = false
  }

  /** Sends what the till has kept, in its order. */
  async findsNetwork(): Promise<void> {
    this.isOnline = true
    for (const send of this.waiting.splice(0)) await send()
  }

  /** Charges the cards of a bill; gives the keys of the terminal's calls. */
  async charges(paid: Receipt['paid'], sale: string, order: string | null = null): Promise<string[]> {
    const cards = paid.filter(([method]) => byTerminal(method))
    if (cards.length > 0 && this.isOnline) {
      const bill = { p_branch_id: this.branch.id, p_idempotency_key: sale, p_order_id: order, p_item_ids: [] }
      await given(this.client.call('hold_payment', bill))
    }
    const keys: string[] = []
    for (const [method, amount] of cards) {
      const call = callTerminal(this.branch, method === 'blik' ? 'BLIK_PAYMENT' : 'CARD', amount, sale)
      keys.push(call.key)
      this.books.moveCash(this.branch.drawer, -cashbackOf(amount))
      if (this.isOnline) {
        await call.begins()
        await call.accepts()
      } else {
        const at = Date.now()
        this.waiting.push(() => call.accepts(undefined, at))
      }
    }
    return keys
  }

  /** Rings up a bill and prints its receipt. Without a network the till keeps it with its time, and sends it later. */
  async sells(bill: Bill): Promise<Receipt> {
    const { branch, books, isOnline } = this
    const shift = this.shift!
    const { dishes, methods, typed, platform, rungUp, discount, isHalfPrice, member, coupon } = bill
    const owed = addUp(bill)
    const { amount, paid } = owed
    const key: string = randomUUID()
    const cards = await this.charges(paid, key)
    const sale = {
      p_branch_id: branch.id,
      p_items: itemsOf(branch, dishes, isHalfPrice),
      p_payment_method: typed ?? (paid.length > 1 ? 'mixed' : (paid[0]?.[0] ?? methods[0]!)),
      p_payments: paid.length > 1 ? paid.map(([method, part]) => ({ method, amount: part / 100 })) : null,
      p_discount_id: discount ? branch.discounts[discount] : null,
      p_terminal_id: branch.station,
      p_status: 'completed',
      p_is_partial_payment: false,
      p_idempotency_key: key,
      p_shift_id: shift.id,
      p_loyalty_membership_id: member?.id ?? null,
      p_loyalty_redemption_id: member?.reward?.redemption ?? null,
      p_loyalty_coupon_id: coupon?.id ?? null,
      p_total_amount: amount / 100,
      p_details: {
        ...(platform && { source: platform }),
        ...(rungUp && { platform_order: rungUp, delivery_instructions: rungUp.instructions }),
        ...(cards.length > 0 && { transaction_keys: cards }),
        printing: { till: this.name, ...(!isOnline && { receipt_number: this.nextNumber() }) },
      },
    }
    const receipt = this.enters({ ...owed, order: '', dishes, platform })
    if (isOnline) {
      const order = await given(this.client.call('create_pos_order', sale))
      receipt.order = order.order_id
      books.compare(`what order ${order.order_number} comes to`, amount, groszy(order.amount))
      await this.prints(order)
    } else {
      const made = { p_sold_at: new Date().toISOString(), p_cashier_id: shift.cashier.id }
      this.waiting.push(async () => {
        receipt.order = (await given(this.client.call('create_pos_order', { ...sale, ...made }))).order_id
      })
    }
    if (typed) shift.mistyped.push(receipt)
    return receipt
  }

  private nextNumber(): string {
    return String((this.printed += 1))
  }

  /** Prints the receipt that a payment owes the guest, and writes its number down. */
  async prints({ order_id, receipt_id }: { order_id: string; receipt_id: string | null }): Promise<void> {
    const printed = { p_receipt_id: receipt_id, p_receipt_number: this.nextNumber(), p_fiscal_number: null }
    await given(this.client.call('answer_receipt', { p_order_id: order_id, ...printed }))
  }

  /** Writes a paid bill into the books: its money is in the drawer, and its goods are gone. */
  enters(bill: Owed & Pick<Receipt, 'order' | 'dishes' | 'platform' | 'opened'>): Receipt {
    const receipt = this.hears(bill)
    this.shift!.sold.push(receipt)
    return receipt
  }

  /** Writes down a bill whose money no cashier has seen. */
  hears(bill: Owed & Pick<Receipt, 'order' | 'dishes' | 'platform' | 'opened'>): Receipt {
    const receipt = { ...bill, branch: this.branch.id, day: today(), at: Date.now(), seller: this.cashier.id }
    this.books.receipts.push(receipt)
    this.moves(receipt, 1)
    return receipt
  }

  /** Takes a paid bill back, and gives the guest the money as it was paid; nothing while the backend has not heard of it. */
  async voids(receipt: Receipt, reason: string): Promise<void> {
    const { order } = receipt
    if (!this.isOnline || !order || receipt.voidedOn || receipt.refunded) return
    const asked = { order_id: order, void_reason: reason, till: this.name, void_photo_url: null }
    const { error } = await given(this.client.invoke('void-order', { body: asked }))
    if (error) throw new Error(`Order ${order} cannot be voided: ${error}`)
    for (const [method, amount] of receipt.paid) if (byTerminal(method)) await this.refunds(order, amount)
    this.givesBack(receipt)
  }

  /** Something was cold: a guest who paid by card gets a part of it back, and the bill stands. */
  async refundsPart(): Promise<void> {
    const receipt = this.shift!.sold.find(
      ({ order, paid, voidedOn }) =>
        order && !voidedOn && paid.length === 1 && paid[0]![0] === 'card' && paid[0]![1] > 5_00,
    )
    if (!this.isOnline || !receipt) return
    receipt.refunded = 4_50
    await this.refunds(receipt.order, receipt.refunded)
  }

  /** Cash is taken out of the drawer, and the cashier says nothing. */
  losesCash(amount: number): void {
    this.shift!.isShort = true
    this.books.moveCash(this.branch.drawer, -amount)
  }

  /** The bill is taken back: its money is with the guest again, and its goods on the shelf. */
  givesBack(receipt: Receipt): void {
    receipt.voidedOn = today()
    if (!this.shift!.sold.includes(receipt)) this.shift!.returned.push(receipt)
    this.moves(receipt, -1)
  }

  /** The guest has the goods of a voided bill after all, and has paid again. */
  takesBack(receipt: Receipt): void {
    receipt.voidedOn = undefined
    this.moves(receipt, 1)
  }

  /** Gives the money back to the guest's card. */
  private async refunds(order: string, amount: number): Promise<void> {
    const call = callTerminal(this.branch, 'REFUND', amount)
    const { ok } = await given(
      this.client.call('authorize_terminal_refund', {
        p_idempotency_key: call.key,
        p_payment_terminal_id: this.branch.cardTerminal,
        p_amount: amount / 100,
        p_transaction_type: 'REFUND',
        p_pos_order_id: order,
        p_manager_pin: null,
        p_undone_number: null,
      }),
    )
    if (!ok) throw new Error(`The card that paid order ${order} cannot be refunded`)
    await call.accepts(order)
  }

  /** Money into the drawer and goods off the shelf, or both back. */
  private moves({ paid, dishes, at }: Receipt, direction: 1 | -1): void {
    const { branch, books } = this
    for (const [method, part] of paid) if (method === 'cash') books.moveCash(branch.drawer, direction * part)
    // a bill that is taken back was never sold: who has counted the shelf since has counted its goods
    if (at < (books.counted.get(branch.id) ?? 0)) return
    for (const [name, quantity] of dishes)
      for (const [good, each] of Object.entries(dishOf(name).takes))
        books.moveStock(branch.id, good as Good, -direction * each * quantity)
  }
}
