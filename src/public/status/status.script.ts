/*
 * Keeps the status page current: it asks the server on load, once a minute and on a click of the
 * button. Each round goes through refresh, which lets one question run at a time, and hands the
 * answer, or null for any failure, to show. That function writes the tones and texts into the
 * markup the server rendered.
 */
import { BACKEND_URL } from '@/core/client/productSettings'
import { noAnswer } from '../frame/noAnswer'
import type { ServiceStatus } from './answer'

const EVERY_MS = 60_000
/**
 * Shorter than the interval, so a question that hangs is given up before the next tick.
 */
const PATIENCE_MS = 15_000

const banner = document.querySelector<HTMLElement>('.s-status')!
const [title, updated] = [banner.querySelector('h1')!, banner.querySelector('p')!]
const button = banner.querySelector('button')!
const count = document.querySelector('[data-count]')!
const ksef = document.querySelector('[data-service=ksef] > p')!
const history = document.getElementById('history')!

async function ask(): Promise<ServiceStatus | null> {
  try {
    // A stored response would show an old state, so the cache is bypassed. In a browser without
    // AbortSignal.timeout the signal is undefined and the request has no time limit.
    const answer = await fetch(`${BACKEND_URL}/functions/v1/service-status`, {
      cache: 'no-store',
      signal: AbortSignal.timeout?.(PATIENCE_MS),
    })
    return answer.ok ? ((await answer.json()) as ServiceStatus) : null
  } catch {
    return null
  }
}

const momentOf = (moment: string) =>
  new Date(moment).toLocaleString('pl-PL', { day: 'numeric', month: 'long', hour: '2-digit', minute: '2-digit' })

/**
 * The middle of the month stays in the same month in every time zone; the first, read as UTC,
 * would fall into the previous month west of Greenwich.
 */
const monthName = (month: string) =>
  new Date(`${month}-15`).toLocaleDateString('pl-PL', { month: 'long', year: 'numeric' })

function showHistory(months: ServiceStatus['history']): void {
  history.hidden = months.length === 0
  history.querySelector('dl')!.replaceChildren(
    ...months.map(({ month, uptime }) => {
      const entry = document.createElement('div')
      const [name, figure] = [document.createElement('dt'), document.createElement('dd')]
      name.textContent = monthName(month)
      // At least two decimals, so 57.9 is shown as 57,90%.
      figure.textContent = `${uptime.toLocaleString('pl-PL', { minimumFractionDigits: 2 })}%`
      entry.append(name, figure)
      return entry
    }),
  )
}

/** Only an answer moves the time of the last update; silence is said as silence. */
function show(status: ServiceStatus | null): void {
  // True and false count in the total; null leaves a service out. With a working database, no mail
  // server and KSeF not asked yet, three services remain and the count reads 3/3.
  const works: Record<string, boolean | null> = {
    application: status !== null,
    signIn: status?.database ?? false,
    database: status?.database ?? false,
    email: status ? status.email : false,
    ksef: status?.ksef ? status.ksef.answers : null,
  }
  for (const entry of document.querySelectorAll<HTMLElement>('[data-service]')) {
    const isWorking = works[entry.dataset.service!]
    // nothing is known of the services behind a server that does not answer, or that cannot be asked
    const isKnown = status !== null || (navigator.onLine && entry.dataset.service === 'application')
    // Without an answer the rows stay hidden or visible as the last answer left them.
    if (status) entry.hidden = isWorking === null
    entry.dataset.tone = isKnown ? (isWorking ? 'good' : 'wrong') : 'unknown'
    entry.querySelector('b')!.textContent = isKnown
      ? isWorking
        ? 'Działa'
        : entry.dataset.service === 'ksef'
          ? 'Nie odpowiada'
          : 'Poważna awaria'
      : 'Nie wiadomo'
  }
  // A failed question carries no time, so the last known one stays on the page.
  const answered = status?.ksef?.answered_at
  if (answered) ksef.textContent = `Ostatnia odpowiedź: ${momentOf(answered)}`
  const shown = Object.values(works).filter((isWorking) => isWorking !== null)
  count.textContent = status ? `${shown.filter(Boolean).length}/${shown.length} aktywnych` : ''
  const isGood = status !== null && !shown.includes(false)
  banner.dataset.tone = isGood ? 'good' : 'wrong'
  const state = isGood ? 'Wszystkie systemy działają' : status ? 'Część systemów nie działa' : noAnswer()
  // read out when it changes, and not every minute
  if (title.textContent !== state) title.textContent = state
  if (!status) return
  updated.textContent = `Ostatnia aktualizacja: ${new Date().toLocaleTimeString('pl-PL')}`
  showHistory(status.history)
}

/**
 * The timer and the button can overlap; the later call is dropped, not queued.
 */
let isAsking = false
async function refresh(): Promise<void> {
  if (isAsking) return
  isAsking = true
  button.disabled = true
  show(await ask())
  button.disabled = false
  isAsking = false
}

// Removes the noscript text, which has no use once this script runs.
updated.textContent = ''
button.hidden = false
button.addEventListener('click', () => void refresh())
setInterval(() => void refresh(), EVERY_MS)
void refresh()
