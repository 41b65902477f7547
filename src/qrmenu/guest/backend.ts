import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import { guestConnection } from '@/core/client/guestConnection'
import type { Refused } from './records'

declare global {
  interface Window {
    /** what menu.html asked for before this code was there */
    firstMenu?: Promise<Response> | undefined
  }
}

const send: typeof fetch = (input, init) => {
  const first = window.firstMenu
  if (!first || typeof input !== 'string' || !input.endsWith('/qr_menu_get_menu')) return fetch(input, init)
  window.firstMenu = undefined
  return first
}

const connection = guestConnection(send)

export const { call } = createData(connection)
export const invoke = createInvoke(connection)

export const isRefused = (reply: object | null): reply is Refused => !!reply && 'error' in reply

/** The answer of a procedure; throws when it did not come, or came without anything. */
export async function answerOf<Data extends object>(
  asked: PromiseLike<{ data: Data | null; error: Error | object | null }>,
): Promise<Data> {
  const { data, error } = await asked
  if (error) throw error
  if (!data) throw new Error('The backend gave no answer')
  return data
}

/** The same; a refusal is thrown with its text. */
export async function grantedOf<Data extends object>(
  asked: PromiseLike<{ data: Data | Refused | null; error: Error | object | null }>,
): Promise<Data> {
  const reply = await answerOf(asked)
  if (isRefused(reply)) throw new Refusal(reply.error)
  return reply as Data
}

/** The backend heard the question and said no; anything else may have reached it or not. */
export class Refusal extends Error {}
