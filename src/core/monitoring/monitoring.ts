import { APP_VERSION } from '../build'
import { isMonitored, send } from './service'

/** The monitoring service lists the releases under this name. */
export const MONITORING_RELEASE = `tarnveld@${APP_VERSION}`
const SHARE_OF_TRACES = 0.1

/** Expected or harmless: wrong passwords, lapsed sessions, a lost network, refused rights. */
const CONSOLE_ERROR_IGNORED = [
  'Invalid login credentials',
  'Email not confirmed',
  'Invalid Refresh Token',
  'JWT expired',
  'NetworkError',
  'AbortError',
  'ResizeObserver loop',
  'Turnstile error',
  'Load failed',
  'Importing a module script failed',
  'Dodaj przynajmniej jedną pozycję',
  'permission denied for table',
  'permission denied for function',
  'exitFullscreen',
]
/** Warnings are the till's and the printers' own; all others stay in the console. */
const CONSOLE_WARN_MARKERS = ['[POS]', '[FiscalPrinter]', 'PRINT', 'drukark']
/** What a till with a printer says all day long. */
const DROPPED = ['[FiscalPrinter] Heartbeat', '[FiscalPrinter] Silent reconnect']

interface ReportOptions {
  level?: 'error' | 'warning'
  tags?: Record<string, string>
  extra?: Record<string, unknown>
}

interface MonitoringEvent extends ReportOptions {
  message: string
  /** of an exception */
  stack?: string
}

const holdsOneOf = (text: string, fragments: readonly string[]) => fragments.some((fragment) => text.includes(fragment))

/** Adds the printer of the till to what is sent, and drops what is only noise. */
export function filterMonitoringEvent(event: MonitoringEvent): MonitoringEvent | null {
  if (holdsOneOf(event.message, DROPPED)) return null
  try {
    const station = JSON.parse(localStorage.getItem('pos_selected_terminal')!) as Record<string, string> | null
    if (!station) return event
    const { printer_model, printer_ip, branch_id } = station
    return { ...event, tags: { ...event.tags, printer_model, printer_ip, branch_id } as Record<string, string> }
  } catch {
    return event
  }
}

let user: { id: string; email: string } | null = null

/** Whose session the reports come from. */
export function setMonitoringUser(now: typeof user): void {
  user = now
}

function report(event: MonitoringEvent): void {
  if (!isMonitored) return
  const kept = filterMonitoringEvent(event)
  if (!kept) return
  send({
    ...kept,
    kind: kept.stack === undefined ? 'message' : 'exception',
    release: MONITORING_RELEASE,
    environment: 'production',
    time: new Date().toISOString(),
    page: window.location.pathname,
    browser: navigator.userAgent,
    user,
  })
}

export const reportMonitoringMessage = (message: string, options: ReportOptions = {}): void =>
  report({ level: 'error', ...options, message })

export const reportMonitoringException = (error: Error, options: Omit<ReportOptions, 'level'> = {}): void =>
  report({ level: 'error', ...options, message: `${error.name}: ${error.message}`, stack: error.stack ?? '' })

// ── What the page says by itself ────────────────────────────────────────────────────────────────────────────

function asJson(value: unknown): string {
  try {
    return JSON.stringify(value) ?? String(value)
  } catch {
    return String(value)
  }
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : asJson(value))

function hearError(told: unknown[]): void {
  const text = told.map((value) => (value instanceof Error ? value.message : textOf(value))).join(' ')
  if (holdsOneOf(text, CONSOLE_ERROR_IGNORED)) return
  const tags = { source: 'console_error' }
  const error = told.find((value) => value instanceof Error)
  if (error) reportMonitoringException(error, { tags, extra: { full_message: text.slice(0, 1000) } })
  else reportMonitoringMessage(text.slice(0, 500), { tags })
}

function hearWarning(told: unknown[]): void {
  const text = told.map(textOf).join(' ')
  if (holdsOneOf(text, CONSOLE_WARN_MARKERS))
    reportMonitoringMessage(text.slice(0, 500), { level: 'warning', tags: { source: 'console_warn' } })
}

/** The console goes on as before, whatever becomes of the report. */
function listenTo(method: 'error' | 'warn', hear: (told: unknown[]) => void) {
  const write = console[method].bind(console)
  console[method] = (...told: unknown[]) => {
    write(...told)
    try {
      hear(told)
    } catch {
      // monitoring breaks nothing
    }
  }
  return write
}

const errorOf = (reason: unknown) => (reason instanceof Error ? reason : new Error(String(reason)))

function tracePageLoad(): void {
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  if (!load) return
  const { responseStart, domContentLoadedEventEnd, duration, transferSize } = load
  send({
    kind: 'trace',
    release: MONITORING_RELEASE,
    page: window.location.pathname,
    milliseconds: { responseStart, domContentLoadedEventEnd, duration },
    transferSize,
  })
}

/** Starts to report what goes wrong on this page; once, before anything is drawn. */
export function initErrorMonitoring(): void {
  if (!isMonitored) return
  const writeError = listenTo('error', hearError)
  listenTo('warn', hearWarning)
  // through the console's own writer: the hook would report them a second time
  window.addEventListener('unhandledrejection', ({ reason }: PromiseRejectionEvent) => {
    writeError('[GLOBAL] Unhandled promise rejection:', reason)
    reportMonitoringException(errorOf(reason), { tags: { source: 'unhandledrejection' } })
  })
  window.addEventListener('error', ({ error, message }) => {
    writeError('[GLOBAL] Uncaught error:', error ?? message)
    reportMonitoringException(errorOf(error ?? message), { tags: { source: 'window_error' } })
  })
  // its end is known only after the event
  if (Math.random() < SHARE_OF_TRACES) window.addEventListener('load', () => setTimeout(tracePageLoad))
}
