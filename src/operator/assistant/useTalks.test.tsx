/*
 * Checks that useTalks keeps each question with the talk it was asked in, even if the user opens
 * another before the answer comes. The backend is replaced by a stub whose chat call stays open
 * until the test answers it, which lets a test switch talks in between.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeEach, expect, it, vi } from 'vitest'
import { useTalks } from './useTalks'

/**
 * Hoisted because vi.mock is moved above the imports and its factories need this object. The talks
 * asked and next are already stored under the ids that the answers will name.
 */
const backend = vi.hoisted(() => ({
  answer: vi.fn() as (data: object) => void,
  said: [] as string[],
  talks: { first: ['in first'], other: ['in other'], asked: ['Ile?', 'Sto'], next: ['A dziś?', 'Dwa'] } as Record<
    string,
    string[]
  >,
}))
vi.mock('@/core/ui', () => ({
  useToast: () => ({ toast: ({ title }: { title: string }) => backend.said.push(title) }),
}))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    // Each chat call puts its own resolve into backend.answer, so only the latest question can be
    // answered; other actions return stored messages at once.
    invoke: (_: string, { body }: { body: { action: string; conversation_id: string } }) =>
      body.action === 'chat'
        ? new Promise((resolve) => (backend.answer = (data) => resolve({ data, error: null })))
        : Promise.resolve({
            data: { messages: backend.talks[body.conversation_id]!.map((content) => ({ role: 'user', content })) },
            error: null,
          }),
  },
}))
beforeEach(() => void (backend.said = []))

function openPage() {
  const client = new QueryClient()
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  )
  const { result } = renderHook(() => useTalks('company'), { wrapper })
  return {
    page: () => result.current,
    // Two separate acts, so that ask runs on the render that already holds the typed text.
    ask: (text: string) => {
      act(() => result.current.talk.setTyped(text))
      act(() => result.current.talk.ask())
    },
    answer: (data: object) => act(async () => backend.answer(data)),
    show: (id: string) => act(async () => result.current.show(id)),
  }
}
const contents = (messages: readonly { content: string }[]) => messages.map(({ content }) => content)

it('puts an answer into the talk in which it was asked for, whichever is open by then', async () => {
  const { page, ask, answer, show } = openPage()
  ask('Ile?')
  expect([contents(page().talk.messages), page().talk.isAnswering]).toEqual([['Ile?'], true])
  await show('other')
  // isAnswering is about the open talk, while isWaiting stays true as long as any question is out.
  expect([page().talk.isAnswering, page().talk.isWaiting]).toEqual([false, true])
  await answer({ message: 'Sto', conversation_id: 'asked' })
  // The answer creates the talk "asked" without taking the user away from "other".
  expect([page().open, contents(page().talk.messages)]).toEqual(['other', ['in other']])
  await show('asked')
  expect(contents(page().talk.messages)).toEqual(['Ile?', 'Sto'])

  // the first answer of a talk that is still open goes on in place
  act(() => page().begin())
  ask('A dziś?')
  await answer({ message: 'Dwa', conversation_id: 'next' })
  expect([page().open, contents(page().talk.messages)]).toEqual(['next', ['A dziś?', 'Dwa']])
})

it('gives a question that failed back to its own talk', async () => {
  const { page, ask, answer, show } = openPage()
  await show('first')
  ask('Ile?')
  await show('other')
  await answer({ error: 'Asystent teraz nie odpowiada.' })
  // The talk now open gets neither text nor message, only a single toast tells of the failure.
  expect([page().talk.typed, contents(page().talk.messages), backend.said.length]).toEqual(['', ['in other'], 1])
  await show('first')
  // The question is back in the input of its own talk and gone from the messages, ready to be sent
  // again.
  expect([page().talk.typed, contents(page().talk.messages)]).toEqual(['Ile?', ['in first']])
})
