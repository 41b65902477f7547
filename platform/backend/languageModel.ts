import type { Backend } from './backend'

export interface Message {
  role: 'system' | 'user' | 'assistant'
  content: string
}

/** What the model may look up before it answers. */
export interface LookUp {
  description: string
  /** the JSON schema of what it takes */
  parameters: object
  /** What it takes comes from the model, which may have been talked into anything. */
  work: (told: Record<string, unknown>) => Promise<unknown>
}

interface Call {
  id: string
  function: { name: string; arguments: string }
}

interface Said {
  content?: unknown
  tool_calls?: Call[]
}

interface Choice {
  message?: Said
  finish_reason?: string
}

/** How often it may look something up for one answer. */
const rounds = 6
const longestResult = 30_000

async function lookUp(backend: Backend, known: Record<string, LookUp>, { function: wanted }: Call): Promise<string> {
  try {
    const told = JSON.parse(wanted.arguments || '{}') as Record<string, unknown>
    if (!Object.hasOwn(known, wanted.name)) return `There is no ${wanted.name}`
    const found = JSON.stringify(await known[wanted.name]!.work(told))
    return found.length > longestResult ? `${found.slice(0, longestResult)}… (too long: ask for less)` : found
  } catch (error) {
    backend.log('warning', `The language model was refused ${wanted.name}: ${(error as Error).message}`)
    return `Refused: ${(error as Error).message}`
  }
}

interface Wish {
  known?: Record<string, LookUp>
  patienceMs?: number
  /** nothing is better than a half: an answer that was cut off counts as empty */
  whole?: boolean
}

/** What the assistant's language model says next; null where none is set up. */
export async function askLanguageModel(
  backend: Backend,
  messages: readonly Message[],
  { known = {}, patienceMs = 60_000, whole = false }: Wish = {},
): Promise<string | null> {
  const url = backend.settings.get('ASSISTANT_URL')
  const key = backend.settings.get('ASSISTANT_KEY')
  if (!url || !key) return null
  const tools = Object.entries(known).map(([name, { description, parameters }]) => ({
    type: 'function',
    function: { name, description, parameters },
  }))
  const signal = AbortSignal.timeout(patienceMs)
  const talk: unknown[] = [...messages]
  for (let round = 0; ; round++) {
    const response = await fetch(url, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${key}` },
      body: JSON.stringify({
        model: backend.settings.get('ASSISTANT_MODEL') ?? undefined,
        messages: talk,
        ...(tools.length > 0 && round < rounds && { tools }),
      }),
      signal,
    })
    if (!response.ok) throw new Error(`the language model answered ${response.status}`)
    const [choice] = ((await response.json()) as { choices?: Choice[] }).choices ?? []
    const said = choice?.message
    const calls = said?.tool_calls ?? []
    if (whole && choice?.finish_reason === 'length') return ''
    if (calls.length === 0 || round >= rounds) return typeof said?.content === 'string' ? said.content : ''
    talk.push(said)
    for (const call of calls)
      talk.push({ role: 'tool', tool_call_id: call.id, content: await lookUp(backend, known, call) })
  }
}
