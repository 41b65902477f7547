import type { Backend } from '#backend/backend'
import type { Entry } from '../../payload/entries'

export type Act = 'accept' | 'deny' | 'cancel' | 'ready' | 'time' | 'delivery'
export type Progress = 'started' | 'arriving' | 'delivered'

/** What the restaurant does with an order. */
export interface ToldAct {
  act: Act
  /** when the order will be ready */
  readyAt?: Date | undefined
  reason?: string | undefined
  /** which of the till's reasons that was */
  reasonId?: string | undefined
  /** how the courier finds the order */
  pickup?: string | undefined
  /** how far the restaurant's own courier is */
  progress?: Progress | undefined
  /** what cannot be served as it was ordered, as the screens say it */
  issues?: unknown
}

export interface Request {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  path: string
  body?: object
}

/** What a platform says of an order; whatever it leaves out is not changed. */
export interface PlatformCall {
  /** the restaurant as the platform knows it */
  store: string
  orderId: string
  /** when it came to be so, by the platform's clock */
  at: Date | null
  state: string | null
  /** the order as it is now, in the form that the screens read; none where the platform only tells that there is one */
  order: Entry | null
  /** the same as the platform sent it, where that is another form */
  original?: Entry | null
  /** why it has ended, for staff */
  reason?: string | undefined
}

/** What opens a platform to its calls. */
export interface Opening {
  backend: Backend
  /** the restaurant's account there */
  account: string | null
  /** what was refused a moment ago, so that it is not taken again */
  refused?: string | undefined
}

/** All that sets one platform apart from the others. */
export interface Adapter {
  name: string
  /** how the columns of its orders begin */
  column: string
  /** the column that names the restaurant's account there */
  account: string
  /** the column with the order as it came */
  payload: string
  /** the column with the moment at which the courier took the order */
  pickedUp: string
  /** the column with the time that staff promise */
  promised: string
  /** the column with the time that the platform told its guest before */
  expected?: string
  /** the header that signs its calls, or shows that they know the secret */
  signedBy: string
  isSecretShown?: true
  /** what its calls are opened with, as the header says it; without one here, each account has a key of its own */
  keyFor?: (opening: Opening) => Promise<string | null>
  /** the state of an order after what the restaurant did; what is missing, the platform does not offer */
  states: Partial<Record<Exclude<Act, 'time' | 'delivery'>, string>>
  /** the state of an order on its way with the restaurant's own courier */
  deliveryStates?: Partial<Record<Progress, string>>
  /** where that depends on the order */
  stateAfter?: (told: ToldAct, sent: Entry) => string | undefined
  /** the state of an order that nobody answered for a day, where the restaurant can cancel none */
  forgotten?: string
  takesNewTimes?: boolean
  /** nothing for what is not about an order; `about` stands in the address, where each kind of call has its own */
  readCall: (body: unknown, about?: string | null) => PlatformCall | null
  /** what an order says for the columns of its table */
  readOrder: (order: Entry) => Record<string, string | number | null>
  /** where an order stands; some platforms tell it once and answer no question */
  ask?: (orderId: string) => Request
  /** what it says then, where that is not the order as its calls bring it */
  readAnswer?: (order: Entry) => Omit<PlatformCall, 'store' | 'orderId'>
  /** whoever asks it about the order does not learn whether it has taken this */
  hidesAnswers?: (told: ToldAct, sent: Entry) => boolean
  /** a pre-order that was accepted is offered again when its time comes */
  offersTwice?: true
  /** tells the platform that the restaurant has a new order */
  confirm?: (orderId: string) => Request
  /** why this cannot be done from here, as staff read it; `sent` is the order as it is kept */
  refuses?: (told: ToldAct, sent: Entry) => string | null
  /** the time to promise, where staff have chosen this one */
  promise?: (chosen: Date, sent: Entry) => Date
  /** stops new orders of a shop until then; without a time they come again */
  pause?: (store: string, until: Date | null) => Request
  /** puts a dish on sale there, or takes it off */
  sell?: (store: string, dish: string, isSold: boolean) => Request
  /** nothing where only the restaurant's own card changes */
  tell: (orderId: string, told: ToldAct, sent: Entry) => Request | null
}

const pathOf = (orderId: string) => `/orders/${encodeURIComponent(orderId)}`

/** How orders are asked for and answered where the platform has no ways of its own. */
export const usualRequests = (codes: Record<string, string> = {}): Pick<Adapter, 'ask' | 'tell'> => ({
  ask: (orderId) => ({ method: 'GET', path: pathOf(orderId) }),
  tell: (orderId, { act, readyAt, reason, reasonId, pickup, progress, issues }) => ({
    method: 'POST',
    path: `${pathOf(orderId)}/${issues === undefined ? act : 'issues'}`,
    body: {
      ready_at: readyAt?.toISOString(),
      reason,
      reason_code: reasonId && (codes[reasonId] ?? codes.other),
      pickup_instructions: pickup,
      delivery_status: progress,
      issues,
    },
  }),
})
