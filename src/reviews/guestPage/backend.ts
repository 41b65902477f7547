import { createData } from '@/core/client/data'
import { guestConnection } from '@/core/client/guestConnection'
import { patiently } from '@/core/client/patiently'
import type { TemplateTexts } from './layouts/languages'

declare global {
  interface Window {
    /** what rate.html asked for before this code was there */
    firstForm?: Promise<Response> | undefined
  }
}

declare module '@/core/client/schema' {
  interface Shapes {
    'review_collection_forms.template_texts': TemplateTexts
    'get_review_form_for_collection.template_texts': TemplateTexts
  }
}

const { call } = createData(
  guestConnection((input, init) => {
    const first = window.firstForm
    window.firstForm = undefined
    return first ?? fetch(input, init)
  }),
)

/** How long a guest may look for a place where his phone reaches the network. */
const minutes = Array.from({ length: 60 }, () => 3000)

/** Null when the address opens no form. */
export async function readReviewForm(address: string) {
  const ask = () => call('get_review_form_for_collection', { p_token_or_slug: address })
  const { data, error } = await patiently(ask, [500, 1500, ...minutes])
  if (error) console.error('The form cannot be read:', error)
  return data?.[0] ?? null
}
export type ReviewForm = NonNullable<Awaited<ReturnType<typeof readReviewForm>>>

export interface GuestAnswer {
  /** The same when it is sent again: it arrives once. */
  id: string
  rating: number | null
  feedback: string
  name: string
  email: string
}

export async function sendAnswer(address: string, { id, rating, feedback, name, email }: GuestAnswer): Promise<void> {
  const { error } = await patiently(() =>
    call('submit_review_response', {
      p_token_or_slug: address,
      p_rating: rating,
      p_feedback: feedback || null,
      p_customer_name: name || null,
      p_customer_email: email || null,
      p_answer_id: id,
    }),
  )
  if (error) throw error
}
