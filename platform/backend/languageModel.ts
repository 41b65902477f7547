import type { Backend } from './backend'

export interface Message {
  role: 'system' | 'user' | 'assistant'
  content: string
}

const patienceMs = 60_000

/** What the assistant's language model says next; null where none is set up. */
export async function askLanguageModel(backend: Backend, messages: readonly Message[]): Promise<string | null> {
  const url = backend.settings.get('ASSISTANT_URL')
  const key = backend.settings.get('ASSISTANT_KEY')
  if (!url || !key) return null
  const response = await fetch(url, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: `Bearer ${key}` },
    body: JSON.stringify({ model: backend.settings.get('ASSISTANT_MODEL') ?? undefined, messages }),
    signal: AbortSignal.timeout(patienceMs),
  })
  if (!response.ok) throw new Error(`the language model answered ${response.status}`)
  const told = (await response.json()) as { choices?: { message?: { content?: unknown } }[] }
  const content = told.choices?.[0]?.message?.content
  return typeof content === 'string' ? content : ''
}
