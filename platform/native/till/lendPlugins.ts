/*
 * Lets a web page call functions of this process over the DevTools protocol. `lendPlugins` plants
 * `installShell` in new documents, where `kelmoraShell` turns a plugin call into a numbered JSON
 * message to a binding; the binding's event runs the operation and evaluates the answer in the
 * context that asked. `trusted` holds the id of the one context that is heard, and is null between
 * pages. The script reaches only documents created after it was added, so the caller has to
 * navigate once `lendPlugins` has resolved.
 */
import type { NativeShell } from '../../../src/core/native/shell'
import type { Page } from './Chromium'

type Operation = (options: never) => unknown
/** By the names of the plugins and their operations. */
export type Plugins = Record<string, Record<string, Operation>>

const CALL = 'kelmoraTillCall'
const ANSWER = 'kelmoraTillAnswer'
const TELL = 'kelmoraTillTell'

/** What a plugin says unasked: the page hears it by the plugin's `addListener`. */
export type Tell = (plugin: string, event: string, payload: unknown) => void

/** Runs in the page, before anything of its own. */
function installShell(
  call: string,
  answer: string,
  tell: string,
  origin: string,
  plugins: Record<string, string[]>,
  practicePrinter: NativeShell['practicePrinter'],
) {
  const page = window as unknown as Record<string, unknown>
  const send = page[call] as (message: string) => void
  // Taken off `window` in every frame, also where the next line stops; from here on the shell
  // reaches it through `send` in this closure.
  delete page[call]
  if (window !== window.top || window.location.origin !== origin) return
  const waiting = new Map<number, (failure: string | null, result: unknown) => void>()
  let last = 0
  // Operations run side by side, so answers come in any order and find their promise by id; an
  // unknown id does nothing.
  page[answer] = (id: number, failure: string | null, result: unknown) => {
    waiting.get(id)?.(failure, result)
    waiting.delete(id)
  }
  const hearing = new Set<{ plugin: string; event: string; hear: (payload: unknown) => void }>()
  page[tell] = (plugin: string, event: string, payload: unknown) => {
    for (const one of hearing) if (one.plugin === plugin && one.event === event) one.hear(payload)
  }
  const addListener = (plugin: string) => (event: string, hear: (payload: unknown) => void) => {
    const listener = { plugin, event, hear }
    hearing.add(listener)
    return Promise.resolve({ remove: () => Promise.resolve(void hearing.delete(listener)) })
  }
  const ask = (plugin: string, operation: string) => (options: unknown) =>
    new Promise((resolve, reject) => {
      const id = ++last
      // Only null means success: an empty string as failure still rejects.
      waiting.set(id, (failure, result) => (failure === null ? resolve(result) : reject(new Error(failure))))
      send(JSON.stringify({ id, plugin, operation, options }))
    })
  page.kelmoraShell = {
    platform: 'desktop',
    practicePrinter,
    plugins: Object.fromEntries(
      Object.entries(plugins).map(([plugin, operations]) => [
        plugin,
        {
          ...Object.fromEntries(operations.map((operation) => [operation, ask(plugin, operation)])),
          addListener: addListener(plugin),
        },
      ]),
    ),
  }
}

interface Context {
  id: number
  origin: string
  auxData: { frameId: string; isDefault: boolean }
}

interface Call {
  id: number
  plugin: string
  operation: string
  options: never
}

/**
 * Gives the plugins to the pages of one address in this window, and to no frame or other address in it. `onLeave` is called
 * whenever such a page ends. The answer tells such a page what happens.
 */
export async function lendPlugins(
  page: Page,
  origin: string,
  { plugins, practicePrinter }: { plugins: Plugins; practicePrinter?: NativeShell['practicePrinter'] },
  onLeave: () => void,
): Promise<Tell> {
  let trusted: number | null = null
  const leave = () => {
    if (trusted !== null) onLeave()
    trusted = null
  }
  page.on('Runtime.executionContextCreated', ({ context }: { context: Context }) => {
    // The main frame bears the id of its target, so this drops inner frames; `isDefault` drops
    // isolated worlds.
    if (context.auxData.frameId !== page.targetId || !context.auxData.isDefault) return
    // The old page is ended before the new one is accepted, so `onLeave` cannot close what the new
    // one has opened.
    leave()
    if (context.origin === origin) trusted = context.id
  })
  page.on('Runtime.executionContextsCleared', leave)

  // Failures come back as a value, not as a rejection: an unknown operation gives ['TcpSocket has
  // no foo'].
  async function call({ plugin, operation, options }: Call): Promise<[failure: string | null, result?: unknown]> {
    try {
      // Own keys only, so that inherited names such as `toString` are no operations.
      const operations = Object.hasOwn(plugins, plugin) ? plugins[plugin]! : {}
      if (!Object.hasOwn(operations, operation)) throw new Error(`${plugin} has no ${operation}`)
      return [null, await operations[operation]!(options)]
    } catch (error) {
      return [error instanceof Error ? error.message : String(error)]
    }
  }
  page.on(
    'Runtime.bindingCalled',
    ({ name, payload, executionContextId }: { name: string; payload: string; executionContextId: number }) => {
      if (name !== CALL || executionContextId !== trusted) return
      const asked = JSON.parse(payload) as Call
      void call(asked)
        .then(([failure, result = null]) => {
          // Call 3 answered with {"ok":true} gives `3,null,{"ok":true}`. An operation that returns
          // nothing has its result turned into null above.
          const given = [asked.id, failure, result].map((value) => JSON.stringify(value)).join()
          return page.send('Runtime.evaluate', { expression: `${ANSWER}(${given})`, contextId: executionContextId })
        })
        .catch(() => {
          // the page that asked is gone
        })
    },
  )

  const names = Object.fromEntries(Object.entries(plugins).map(([name, of]) => [name, Object.keys(of)]))
  // Without a practice printer the last value becomes empty text, which leaves a trailing comma
  // and so an undefined parameter.
  const given = [CALL, ANSWER, TELL, origin, names, practicePrinter].map((value) => JSON.stringify(value)).join()
  // The listeners above must stand before this: enabling reports the contexts that already exist.
  await page.send('Runtime.enable')
  await page.send('Page.enable')
  await page.send('Runtime.addBinding', { name: CALL })
  // The function travels as text, so it can use nothing from this module but its parameters.
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source: `(${installShell.toString()})(${given})` })
  return (...told) => {
    if (trusted === null) return
    const expression = `${TELL}(${told.map((value) => JSON.stringify(value ?? null)).join()})`
    page.send('Runtime.evaluate', { expression, contextId: trusted }).catch(() => {
      // the page is gone
    })
  }
}
