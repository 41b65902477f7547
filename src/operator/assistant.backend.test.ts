/*
 * Runs the assistant's server function against a test database with two organisations, while a
 * stub answers in place of the language model. Each request to the model is kept in told, so a
 * test can check what the model was given, or that it was never asked. Tests set model and
 * settings to steer the next answers. The database is made once and not emptied in between, so
 * later tests find the talks of earlier ones.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { functionRoutes } from '#backend/functions/routes'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke, type Invoke } from '@/core/client/functions'

let house: Awaited<ReturnType<typeof twoOrganisations>>
/**
 * Overrides for the backend's settings; a name that is absent here falls through to the backend's
 * own value.
 */
const settings: Record<string, string> = {}
/**
 * Request bodies in the order sent, the latest last.
 */
const told: { messages: { role: string; content: string }[] }[] = []
/**
 * Called anew for each request, so its answer can depend on how many there have been.
 */
let model: () => Response

/** Calls the function as the person, with an address of his own that the operator may have named. */
async function clientOf(person: Person, email: string): Promise<Invoke> {
  // The same person gets a client in several tests, so a second insert has to pass quietly.
  await house.seed(`insert into auth.users (id, email, email_confirmed_at) values ('${person.uid}', '${email}', now())
    on conflict do nothing`)
  // Requests go straight to the routes in this process, without a network; these are mounted
  // without the /functions/v1 prefix, which is therefore cut off.
  const routes = functionRoutes(house.backend)
  return createInvoke(
    await house.connection(person, '', async (input, init) =>
      routes.request((input as string).replace('/functions/v1', ''), init),
    ),
  )
}

beforeAll(async () => {
  house = await twoOrganisations()
  const get = house.backend.settings.get
  // Looks the name up at each call, so a test can change or delete a setting after the backend has
  // started.
  house.backend.settings.get = (name) => settings[name] ?? get(name)
  // The body is recorded before model runs, so inside model told.length already counts the request
  // being answered: it is 1 for the first.
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
    told.push(JSON.parse(body) as (typeof told)[number])
    return model()
  })
})
afterAll(() => {
  vi.unstubAllGlobals()
  // The house is undefined if setting it up failed, and closing must not hide that first error.
  return house?.close()
})
beforeEach(() => {
  told.length = 0
  // Puts back what a test deleted or appended, such as the key or the list of addresses.
  Object.assign(settings, {
    AI_ASSISTANT_ALLOWED_EMAILS: 'ada@north.example, else@north.example, new@north.example, clerk@north.example',
    ASSISTANT_URL: 'https://model.example/chat',
    ASSISTANT_KEY: 'key',
  })
  model = () => Response.json({ choices: [{ message: { content: `answer ${told.length}` } }] })
})

const rowsOf = async (table: string) =>
  (await house.backend.database.run({ role: 'service', uid: null, sid: null }, `select * from ${table}`)).length

// Has to run first: it expects both tables to be empty after the failed question, and later tests
// leave rows behind.
it('remembers the talk, and nothing of a question without an answer', async () => {
  const invoke = await clientOf(house.north.admin, 'ada@north.example')
  const ask = async (message: string, conversation_id: string | null) => {
    const body = { action: 'chat', message, conversation_id, organization_id: house.north.organization } as const
    return (await invoke('ai-assistant', { body })).data!
  }
  // The failed request counts too, which is why the first real answer is "answer 2" and the next
  // "answer 3".
  model = () => new Response('overloaded', { status: 503 })
  expect(await ask('Pierwsze', null)).toEqual({ error: expect.any(String) as string })
  expect([await rowsOf('assistant_conversations'), await rowsOf('assistant_messages')]).toEqual([0, 0])

  model = () => Response.json({ choices: [{ message: { content: `answer ${told.length}` } }] })
  const first = await ask('Pierwsze', null)
  const second = await ask('Drugie', first.conversation_id!)
  expect([first.message, second]).toEqual(['answer 2', { message: 'answer 3', conversation_id: first.conversation_id }])
  // Leaves out the first message, which is not part of the talk. The question that failed is not
  // repeated to the model: "Pierwsze" appears once.
  expect(
    told
      .at(-1)!
      .messages.slice(1)
      .map(({ content }) => content),
  ).toEqual(['Pierwsze', 'answer 2', 'Drugie'])

  // without a model it still leads to the page that was meant
  delete settings.ASSISTANT_KEY
  expect((await ask('Gdzie widzę temperatury lodówek?', null)).message).toContain('](/dashboard/haccp)')
})

// Three conditions are tried apart from each other: the address must be on the list, the person
// must hold the ai_assistant permission, and the organisation and the talk must be his own.
it('answers only whom the operator named, about his own organisation and in his own talks', async () => {
  const ada = await clientOf(house.north.admin, 'ada@north.example')
  const other = await clientOf(await house.north.employee({ ai_assistant: [] }), 'else@north.example')
  const newcomer = await clientOf(await house.north.employee({}), 'new@north.example')
  const stranger = await clientOf(house.south.admin, 'eve@south.example')
  const access = async (invoke: Invoke) => (await invoke('ai-assistant', { body: { action: 'access' } })).data
  expect([await access(ada), await access(stranger)]).toEqual([
    { allowed: true, processor: 'model.example' },
    { allowed: false, processor: null },
  ])

  const chat = { action: 'chat', message: 'Kto?', conversation_id: null } as const
  const north = { ...chat, organization_id: house.north.organization }
  const { data: talk } = await ada('ai-assistant', { body: north })
  told.length = 0
  // In order: a named person asking about the other organisation, a person who is not named, a
  // colleague continuing somebody else's talk, and a named employee without the permission.
  const refused = await Promise.all([
    ada('ai-assistant', { body: { ...chat, organization_id: house.south.organization } }),
    stranger('ai-assistant', { body: { ...chat, organization_id: house.south.organization } }),
    other('ai-assistant', { body: { ...north, conversation_id: talk!.conversation_id! } }),
    newcomer('ai-assistant', { body: north }),
  ])
  expect(refused.map(({ data }) => Object.keys(data!))).toEqual([['error'], ['error'], ['error'], ['error']])
  // All four were turned down before anything went to the model.
  expect(told).toEqual([])
  // The colleague may ask in a talk of his own, so his refusal above was about the talk and not
  // about him.
  expect((await other('ai-assistant', { body: north })).data).toHaveProperty('message')
})

it('shows everybody his own talks, and forgets one for good', async () => {
  const ada = await clientOf(house.north.admin, 'ada@north.example')
  const other = await clientOf(await house.north.employee({ ai_assistant: [] }), 'else@north.example')
  const organization_id = house.north.organization
  const list = async (invoke: Invoke) =>
    (await invoke('ai-assistant', { body: { action: 'list_conversations', organization_id } })).data!.conversations
  const { data: begun } = await ada('ai-assistant', {
    body: { action: 'chat', message: 'Najnowsza', conversation_id: null, organization_id },
  })
  const talk = { conversation_id: begun!.conversation_id!, organization_id }
  const messages = async (invoke: Invoke) =>
    (await invoke('ai-assistant', { body: { action: 'get_messages', ...talk } })).data!.messages
  // Only the first entry is compared, since this person has talks from earlier tests; the newest
  // comes first.
  expect((await list(ada))[0]).toEqual({ id: talk.conversation_id, title: 'Najnowsza' })
  expect((await messages(ada)).map(({ role }) => role)).toEqual(['user', 'assistant'])

  expect((await list(other)).map(({ id }) => id)).not.toContain(talk.conversation_id)
  expect(await messages(other)).toEqual([])
  // Deleting somebody else's talk changes nothing: both of its messages are still there for the
  // owner.
  await other('ai-assistant', { body: { action: 'delete_conversation', ...talk } })
  expect(await messages(ada)).toHaveLength(2)
  const past = await house.north.employee({ ai_assistant: [] })
  const leaver = await clientOf(past, 'new@north.example')
  // The list is empty but allowed, which shows that the 403 below comes from the permission
  // removed in between.
  expect(await list(leaver)).toEqual([])
  await house.seed(`delete from user_permissions where user_id = '${past.uid}'`)
  const refused = [
    { action: 'list_conversations', organization_id } as const,
    { action: 'get_messages', ...talk } as const,
  ]
  for (const body of refused) expect((await leaver('ai-assistant', { body })).error?.status).toBe(403)
  await ada('ai-assistant', { body: { action: 'delete_conversation', ...talk } })
  expect((await list(ada)).map(({ id }) => id)).not.toContain(talk.conversation_id)
})

// The model's tool calls are fixed here, so the results depend on what the function permits and
// not on how a model behaves.
it('reads figures with the rights of the person who asks, whatever the model was talked into', async () => {
  const { north, south } = house
  await house.seed(`
    insert into pos_daily_sales (branch_id, day, total_amount, order_count) values
      ('${north.branch}', '2027-01-05', 120, 3), ('${south.branch}', '2027-01-05', 999, 9);
    insert into expenses (organization_id, branch_id, expense_date, expense_type, amount_gross, payment_status) values
      ('${north.organization}', '${north.branch}', '2027-01-05', 'faktura', 80, 'nie_oplacone')`)
  const clerk = await north.employee({ ai_assistant: [], expenses: ['can_view', 'scope_all_branches'] })
  const days = { from: '2027-01-01', until: '2027-01-31' }
  // One plain call, one whose search text is SQL, one that names the other organisation, and one
  // for a tool that does not exist.
  const wanted = [
    ['sales', days],
    ['expenses', { ...days, search: "'; delete from expenses; --" }],
    ['expenses', { ...days, search: '', organization: south.organization }],
    ['delete_everything', {}],
  ] as const
  /** What each of the wanted gave the model, or null when it was offered nothing. */
  const found = async (invoke: Invoke) => {
    told.length = 0
    const tool_calls = wanted.map(([name, given], place) => ({
      id: `${place}`,
      function: { name, arguments: JSON.stringify(given) },
    }))
    // Only the first request is answered with tool calls, and only if it offered tools; otherwise
    // the talk ends at once with "Gotowe".
    model = () =>
      Response.json({
        choices: [{ message: told.length === 1 && 'tools' in told[0]! ? { tool_calls } : { content: 'Gotowe' } }],
      })
    const body = {
      action: 'chat',
      message: 'Ile?',
      conversation_id: null,
      organization_id: north.organization,
    } as const
    expect((await invoke('ai-assistant', { body })).data).toMatchObject({ message: 'Gotowe' })
    // One request means that no tools were offered. With two, the last four messages of the second
    // are the results, in the order of wanted.
    return told.length === 1 ? null : told[1]!.messages.slice(-wanted.length).map(({ content }) => content)
  }
  // The sales hold the 120 of North without the 999 of South, the SQL is searched for as text and
  // matches nothing, and naming the other organisation still gives the 80 of his own.
  const all = await found(await clientOf(north.admin, 'ada@north.example'))
  expect(all).toEqual([
    expect.stringMatching(/^\[\{"day":"2027-01-05","branch":"North","gross":120,"bills":3\}\]$/),
    '[]',
    expect.stringMatching(/"gross":80.*"of":1/),
    'There is no delete_everything',
  ])

  const invoke = await clientOf(clerk, 'clerk@north.example')
  // The permission alone offers no tools; that takes the scope full_data, set next.
  expect(await found(invoke)).toBeNull()
  await house.seed(`update user_permissions set ai_assistant_scope = 'full_data' where user_id = '${clerk.uid}'`)
  // With the scope his other rights still decide: he may see expenses but not sales.
  const [sales, , expenses] = (await found(invoke))!
  expect([sales, expenses]).toEqual([expect.stringMatching(/^Refused/), expect.stringMatching(/"gross":80/)])
})

it('has every figure that it offers, and refuses each to whoever has no right to it', async () => {
  type Offered = { tools?: { function: { name: string; parameters: { required: string[] } } }[] }
  const given: Record<string, string> = { from: '2027-01-01', until: '2027-01-31', search: '' }
  // Calls every tool on offer, filling its required parameters from given, so a new tool is
  // covered without a change here unless it requires a parameter that given lacks.
  model = () => {
    const { tools = [] } = told.at(-1)! as Offered
    const tool_calls = tools.map(({ function: { name, parameters } }) => ({
      id: name,
      function: {
        name,
        arguments: JSON.stringify(Object.fromEntries(parameters.required.map((key) => [key, given[key]]))),
      },
    }))
    return Response.json({ choices: [{ message: told.length === 1 ? { tool_calls } : { content: 'Gotowe' } }] })
  }
  const body = {
    action: 'chat',
    message: 'Ile?',
    conversation_id: null,
    organization_id: house.north.organization,
  } as const
  const results = async (person: Person, email: string) => {
    told.length = 0
    const invoke = await clientOf(person, email)
    await invoke('ai-assistant', { body })
    return told[1]!.messages.filter(({ role }) => role === 'tool').map(({ content }) => content)
  }
  const found = await results(house.north.admin, 'ada@north.example')
  // Without a lower bound the next check would also pass on an empty list.
  expect(found.length).toBeGreaterThan(5)
  // Figures come as a JSON array, so a result that starts otherwise is a refusal or an error.
  expect(found.filter((content) => !content.startsWith('['))).toEqual([])
  const curious = await house.north.employee({ ai_assistant: [] })
  await house.seed(`update user_permissions set ai_assistant_scope = 'full_data' where user_id = '${curious.uid}'`)
  settings.AI_ASSISTANT_ALLOWED_EMAILS += ', curious@north.example'
  // He has the scope, so he is offered as many tools as the admin, yet lacks the right to any of
  // the figures.
  expect(await results(curious, 'curious@north.example')).toEqual(found.map(() => 'Refused: permission denied'))
})
