import { webHook } from '#backend/functions/serverFunction'
import { Refusal } from '#backend/refusal'
import { finishConsent } from '../connection/consent'

/** Where Google sends the browser after the consent. The page that opens then tells the one that waits for it. */
export default webHook(['GET'], async (_, { backend, request }) => {
  let told: Record<string, string>
  try {
    const outcome = await finishConsent(backend, request.url.searchParams, request.headers.get('cookie') ?? '')
    told = {
      success: '1',
      ...Object.fromEntries(Object.entries(outcome).map(([name, value]) => [name, String(value)])),
    }
  } catch (error) {
    if (!(error instanceof Refusal)) backend.log('error', `A consent of Google failed: ${(error as Error).message}`)
    told = { error: error instanceof Refusal ? error.message : 'Wystąpił błąd serwera' }
  }
  const page = `${backend.settings.publicUrl}/oauth/google-reviews/callback?${new URLSearchParams(told)}`
  return new Response(null, { status: 303, headers: { location: page } })
})
