/*
 * Keeps the open talk, the drafts and the pending question, and sends questions to the backend.
 * Saved messages live in the query cache, keyed by company and talk; drafts and the pending
 * question are local state that names its talk. A fresh talk goes by a local id until an answer
 * brings the real one. Then ask fills the cache first and switches the open id afterwards, so the
 * exchange is there when the view changes.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import type { Message } from '@/core/assistant/TalkPanel'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { useToast } from '@/core/ui'

export interface Conversation {
  id: string
  title: string
}

const listKey = (organizationId: string) => ['assistant-conversations', organizationId]
const talkKey = (organizationId: string, id: string) => ['assistant-messages', organizationId, id]

/** The user's talks in this company, newest first. */
export const useConversations = (organizationId: string) =>
  useQuery({
    queryKey: listKey(organizationId),
    queryFn: async () => {
      const body = { action: 'list_conversations', organization_id: organizationId } as const
      return (await fetchData(backendClient.invoke('ai-assistant', { body })))!.conversations
    },
  })

/**
 * Module-wide, so fresh talks never share a draft or a key: the first is "new 1", the next "new
 * 2".
 */
let begun = 0
/** A talk that no answer has made yet. */
const newTalk = () => `new ${++begun}`
const isNew = (talk: string) => talk.startsWith('new ')

/** The talk that is open. A question belongs to the talk in which it was asked, whichever is open when its answer comes. */
export function useTalks(organizationId: string) {
  const { toast } = useToast()
  const cache = useQueryClient()
  const [open, setOpen] = useState(newTalk)
  const [typed, setTyped] = useState<Record<string, string>>({})
  const [asked, setAsked] = useState<{ talk: string; message: string } | null>(null)

  // Off for a fresh talk, since its local id means nothing to the server.
  const saved = useQuery({
    queryKey: talkKey(organizationId, open),
    queryFn: async () => {
      const body = { action: 'get_messages', conversation_id: open, organization_id: organizationId } as const
      const { messages } = (await fetchData(backendClient.invoke('ai-assistant', { body })))!
      return messages.filter(({ role }) => role !== 'system') as Message[]
    },
    enabled: !isNew(open),
  })

  const write = (talk: string, text: string) => setTyped((drafts) => ({ ...drafts, [talk]: text }))

  async function ask(): Promise<void> {
    const message = (typed[open] ?? '').trim()
    // One question at a time over all talks, because asked has room for one: while it waits in one
    // talk, another talk cannot ask either.
    if (!message || asked) return
    const talk = open
    write(talk, '')
    setAsked({ talk, message })
    try {
      const body = {
        action: 'chat',
        message,
        conversation_id: isNew(talk) ? null : talk,
        organization_id: organizationId,
      } as const
      const told = (await fetchData(backendClient.invoke('ai-assistant', { body })))!
      // The server answers a refusal as an ordinary result with an error text. Throwing it leads
      // to the same catch as a failed request, which puts the question back into the draft.
      if (told.error !== undefined) throw new Error(told.error)
      const id = told.conversation_id
      if (id) {
        const said: Message[] = [
          { role: 'user', content: message },
          { role: 'assistant', content: told.message || translate('assistant.noAnswer') },
        ]
        const key = talkKey(organizationId, id)
        // A fetch already under way may have read the talk before this exchange was stored, and
        // would overwrite the next write when it lands.
        await cache.cancelQueries({ queryKey: key })
        // Undefined leaves the cache as it is. A saved talk whose messages have not loaded must
        // not get these two alone, for they would pass as the whole talk; a fresh one rightly
        // starts from nothing.
        cache.setQueryData<Message[]>(key, (before) =>
          before || isNew(talk) ? [...(before ?? []), ...said] : undefined,
        )
        // Whoever has opened another talk meanwhile stays there.
        setOpen((now) => (now === talk ? id : now))
      }
    } catch (error) {
      // what he may have begun to write there stays
      setTyped((drafts) => ({ ...drafts, [talk]: drafts[talk] || message }))
      toast({
        title: translate('assistant.failed'),
        description: failureText(error) || translate('assistant.failedText'),
        variant: 'destructive',
      })
    } finally {
      // Also after a failure. The list is fetched anew because an answer can add a talk or move
      // one to the top.
      setAsked(null)
      void cache.invalidateQueries({ queryKey: listKey(organizationId) })
    }
  }

  async function remove(id: string): Promise<void> {
    const body = { action: 'delete_conversation', conversation_id: id, organization_id: organizationId } as const
    const { error } = await backendClient.invoke('ai-assistant', { body })
    if (error) {
      toast({
        title: translate('common.error'),
        description: translate('assistantPage.deleteFailed'),
        variant: 'destructive',
      })
      return
    }
    // A list that has not loaded yet stays undefined instead of becoming an empty one.
    cache.setQueryData<Conversation[]>(listKey(organizationId), (all) => all?.filter((each) => each.id !== id))
    setOpen((now) => (now === id ? newTalk() : now))
  }

  // The pending question shows only in its own talk, appended to what is saved; once asked is
  // cleared, the cached exchange takes its place.
  const isAnswering = asked?.talk === open
  const messages = isNew(open) ? [] : saved.data
  return {
    open,
    show: setOpen,
    begin: () => setOpen(newTalk()),
    remove,
    /** null while nothing of the talk is kept */
    saved: isNew(open) ? null : saved,
    talk: {
      messages: isAnswering
        ? [...(messages ?? []), { role: 'user', content: asked.message } as const]
        : (messages ?? []),
      typed: typed[open] ?? '',
      setTyped: (text: string) => write(open, text),
      isAnswering,
      isWaiting: asked !== null,
      ask: () => void ask(),
    },
  }
}
