/**
 * Plays a WhatsApp gateway in memory: it answers the HTTP calls for accounts, statistics, history,
 * sending, failures and session resets. A request enters through `fetch`, which first lets the
 * mood spoil it, and `answer` then picks the handler by path and method. The handlers share a few
 * arrays, newest entry first except for the accounts, and callers holding the gateway see and
 * change the same arrays. `standInFor` keeps one gateway per credential in this process, so
 * nothing of it outlasts a restart.
 */
interface Account {
  id: string
  name: string
  phoneNumber?: string
  connected: boolean
  disconnectReason?: string
  /** how often somebody has looked at its code: a phone scans the third one */
  shown: number
}

export interface Message {
  id: string
  phone: string
  employee_name?: string
  branch_name?: string
  sent_at: string
  status: 'sent' | 'failed'
  delivery_status: 'sent' | 'delivered' | 'read'
  content: string
  error?: string
  account_id?: string
}

interface Failure {
  id: string
  phone: string
  content: string
  attempts: number
  first_attempted_at: string
  last_attempted_at: string
  meta: { employee_name?: string; branch_name?: string }
}

interface Reset {
  id: string
  phone: string
  account_id: string
  reason: string
  files_deleted: number
  created_at: string
}

/** How the gateway behaves, for tests. */
export interface Mood {
  /** 'late' sends the message and answers too late; 'never' does not even send it */
  answers: 'at once' | 'late' | 'never'
  refuses: boolean
  /** answers nothing at all */
  isDown: boolean
}

/** Numbers that end like this have no WhatsApp. */
const WITHOUT_WHATSAPP = '00'

const reply = (body: unknown, status = 200) => Response.json(body, { status })
/**
 * Chosen by the length of the history before the new message: 0 gives 'sent', 1 'delivered', 2 and
 * 3 'read', so half of what arrives is read.
 */
const deliveries = ['sent', 'delivered', 'read', 'read'] as const

/** A gateway with its linked phones, as the product's own answers. Nobody gets anything from it. */
export function createStandIn(now = () => new Date()) {
  const accounts: Account[] = [
    { id: 'phone-1', name: 'Telefon firmowy', phoneNumber: '48600100100', connected: true, shown: 0 },
    {
      id: 'phone-2',
      name: 'Kuchnia',
      phoneNumber: '48600100200',
      connected: false,
      disconnectReason: 'Telefon był długo bez internetu',
      shown: 0,
    },
  ]
  const history: Message[] = []
  const failures: Failure[] = []
  const resets: Reset[] = []
  const mood: Mood = { answers: 'at once', refuses: false, isDown: false }
  const newId = () => crypto.randomUUID()

  function send({ phone, content, account_id: wanted }: { phone: string; content: string; account_id?: string }) {
    // Without a wanted account the first connected one sends. A wanted account that is unknown or
    // not connected gets 409, with no switch to another phone and no trace in the history.
    const account = accounts.find(({ id, connected }) => connected && (!wanted || id === wanted))
    if (!account) return reply({ error: 'No connected account' }, 409)
    // '+48 700 800 901' becomes 48700800901, so one number written in two ways is still one person
    // in the history.
    const digits = phone.replace(/\D/g, '')
    const failed = digits.endsWith(WITHOUT_WHATSAPP)
    const at = now().toISOString()
    // The entry is built before it is put in front, so the name comes from the newest earlier
    // message to this number. A number not written to before has no name.
    history.unshift({
      id: newId(),
      phone: digits,
      employee_name: history.find((earlier) => earlier.phone === digits)?.employee_name,
      sent_at: at,
      status: failed ? 'failed' : 'sent',
      delivery_status: failed ? 'sent' : deliveries[history.length % deliveries.length]!,
      content,
      account_id: account.id,
      ...(failed && { error: 'Numer nie ma WhatsApp' }),
    })
    // A failed message is on both lists: the history shows that it was tried, the failures let it
    // be sent again.
    if (failed)
      failures.unshift({
        id: newId(),
        phone: digits,
        content,
        attempts: 3,
        first_attempted_at: at,
        last_attempted_at: at,
        meta: {},
      })
    return failed ? reply({ error: 'Numer nie ma WhatsApp' }, 422) : reply({ ok: true })
  }

  function codeOf(account: Account) {
    account.shown += 1
    // Looks 1 and 2 return a code; look 3 links the phone and returns an empty one, as does a look
    // at an account already connected. A number it had before is kept; a new account at index 2
    // gets 48600101002.
    if (account.shown >= 3) {
      account.connected = true
      account.phoneNumber ??= `4860010${1000 + accounts.indexOf(account)}`
      delete account.disconnectReason
    }
    return reply({ qr: account.connected ? '' : `2@${account.id}.${account.shown}` })
  }

  // Nothing is deleted here. The entry and the count of 2 are made up, so that the list and the
  // answer agree.
  function reset(phone: string, account_id: string, reason: string) {
    resets.unshift({ id: newId(), phone, account_id, reason, files_deleted: 2, created_at: now().toISOString() })
    return { filesDeleted: 2 }
  }

  function answerAccounts(method: string, id: string | undefined, act: string | undefined, body: { name?: string }) {
    // JSON leaves out undefined values, so the counter of looks does not reach the caller.
    if (!id && method === 'GET') return reply(accounts.map((account) => ({ ...account, shown: undefined })))
    if (!id) {
      accounts.push({ id: newId(), name: body.name ?? '', connected: false, shown: 0 })
      return reply({ ok: true })
    }
    const place = accounts.findIndex((account) => account.id === id)
    if (place < 0) return reply({ error: 'Unknown account' }, 404)
    if (act === 'qr') return codeOf(accounts[place]!)
    // The count starts anew, so it takes three more looks at the code until the third one applies
    // again.
    if (act === 'reconnect') accounts[place]!.shown = 0
    else accounts.splice(place, 1)
    return reply({ ok: true })
  }

  function pageOfHistory(asked: URLSearchParams) {
    const [text, status] = [asked.get('phone')?.toLowerCase() ?? '', asked.get('status')]
    // An empty search text is part of every phone, so without one just the status filters. The
    // status is compared with both fields, so 'failed' and 'read' can be asked for in the same
    // way.
    const found = history.filter(
      (message) =>
        (message.phone.includes(text) || message.employee_name?.toLowerCase().includes(text)) &&
        (!status || status === message.status || status === message.delivery_status),
    )
    const from = Number(asked.get('offset') ?? 0)
    // The total is counted before the page is cut out, so a caller can tell how many pages there
    // are.
    return reply({ data: found.slice(from, from + Number(asked.get('limit') ?? 50)), total: found.length })
  }

  async function answer(request: Request): Promise<Response> {
    const url = new URL(request.url)
    // Whatever stands before the last /api/ is cut off: /x/api/accounts/phone-2/qr gives the room
    // accounts, then phone-2 and qr.
    const [room = '', first, second, third] = url.pathname.replace(/^.*\/api\//, '').split('/')
    // A request without a JSON body, such as a GET, counts as an empty object instead of failing.
    const body = (await request.json().catch(() => ({}))) as Record<string, never>
    if (room === 'accounts') return answerAccounts(request.method, first, second, body)
    if (room === 'stats') {
      // The day is the UTC one, since both sides are ISO strings cut from the same clock format.
      const today = now().toISOString().slice(0, 10)
      const ofToday = history.filter(({ sent_at }) => sent_at.startsWith(today))
      const failed = ofToday.filter(({ status }) => status === 'failed').length
      return reply({
        todaySent: ofToday.length - failed,
        todayFailed: failed,
        activeNotifications: standIn.activeNotifications,
      })
    }
    if (room === 'history') return pageOfHistory(url.searchParams)
    if (room === 'send') return send(body as never)
    if (room === 'check-whatsapp') {
      const phones = (body.phones ?? []) as string[]
      return reply({ results: Object.fromEntries(phones.map((phone) => [phone, !phone.endsWith(WITHOUT_WHATSAPP)])) })
    }
    const limit = Number(url.searchParams.get('limit') ?? 50)
    // The remaining calls are told apart by the method and the second part of the path; the room
    // itself is not looked at.
    switch (`${request.method} ${first}`) {
      case 'GET session-resets':
        return reply({ data: resets.slice(0, limit) })
      case 'POST reset-session':
        return reply(reset(body.phone!, body.account_id!, body.reason!))
      case 'POST reset-session-all':
        return reply({
          results: Object.fromEntries(accounts.map(({ id }) => [id, reset(body.phone!, id, body.reason!)])),
        })
      case 'GET delivery-failures':
        return reply({ data: failures.slice(0, limit) })
      case 'POST delivery-failures': {
        const [failure] = failures.splice(
          failures.findIndex(({ id }) => id === second),
          1,
        )
        // The failure has left the list by now. If the number still has no WhatsApp, `send` puts a
        // new failure there.
        return third === 'resend' && failure ? send(failure) : reply({ ok: true })
      }
      case 'POST run-sweep':
        return reply({ ok: true })
      default:
        return reply({ error: 'Not found' }, 404)
    }
  }

  const standIn = {
    accounts,
    history,
    failures,
    resets,
    mood,
    activeNotifications: 0,
    async fetch(request: Request): Promise<Response> {
      // The order matters: a gateway that is down fails every call, while refusing and not
      // answering concern sending alone. Refusing comes before 'never', so with both set the
      // sender gets 429 and not a timeout.
      if (mood.isDown) throw new Error('timed out')
      const isSending = request.url.endsWith('/send')
      if (isSending && mood.refuses) return reply({ error: 'Slow down' }, 429)
      if (isSending && mood.answers === 'never') throw new Error('timed out')
      const response = await answer(request)
      // By now the message is in the history although the sender sees a timeout, which is how a
      // lost answer looks from outside.
      if (isSending && mood.answers === 'late') throw new Error('timed out')
      return response
    },
  }
  return standIn
}

export type StandIn = ReturnType<typeof createStandIn>

const played = new Map<string, StandIn>()

/** The same one for the same credential, until the server stops; `begin` says what a new one remembers. */
export function standInFor(credential: string, begin?: (standIn: StandIn) => void): StandIn {
  let standIn = played.get(credential)
  if (!standIn) {
    // The gateway is stored before `begin` fills it. No other request gets in between, as `begin`
    // is called without waiting.
    played.set(credential, (standIn = createStandIn()))
    begin?.(standIn)
  }
  return standIn
}

/**
 * Looks without creating, whereas `standInFor` would make a gateway for any credential it is
 * given.
 */
export const isPlayed = (credential: string): boolean => played.has(credential)
