/*
 * Translates one review with the language model and stores the result in its row, where the reader
 * finds it; the call itself returns an empty object. The row has room for one translation, so a
 * request for another language replaces it.
 */
import { asService } from '#backend/auth/accounts'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { askLanguageModel } from '#backend/languageModel'
import { connectionFor } from '../connection/connection'

const languages: Record<string, string> = { pl: 'Polish', en: 'English', uk: 'Ukrainian' }

/** Translates a review for who reads it; the next one who asks gets it in his own language. */
export async function translateReview(
  { review_id, target_language }: { review_id: string; target_language: string },
  context: FunctionContext,
): Promise<object> {
  await context.requireUser()
  const run = asService(context.backend)
  const [review] = await run<{ credentials_id: string; review_text: string | null }>(
    'select credentials_id, review_text from google_reviews where id = $1',
    [review_id],
  )
  // The review is looked up first because its connection decides who may view it. refuse ends the
  // call, so review is there from here on.
  await connectionFor(review?.credentials_id ?? refuse('Nie ma już tej opinii', 404), 'view', context)
  const language = languages[target_language] ?? refuse('Na ten język nie tłumaczymy')
  if (!review!.review_text) refuse('Ta opinia nie ma tekstu')
  const content = `Translate the guest's review of a restaurant into ${language}. Answer with the translation alone.`
  const translated = await askLanguageModel(
    context.backend,
    [
      { role: 'system', content },
      { role: 'user', content: review!.review_text! },
    ],
    { whole: true },
  )
  // null means that no model is set up, an empty answer that it gave nothing.
  if (translated === null) refuse('Tłumaczenie nie jest włączone na tym serwerze', 409)
  if (!translated) refuse('Tłumaczenie nie powiodło się', 502)
  // Matching the text keeps a translation off a review whose guest changed it meanwhile.
  await run(
    'update google_reviews set (translated_text, translated_to) = ($2, $4) where id = $1 and review_text = $3',
    [review_id, translated, review!.review_text, target_language],
  )
  return {}
}
