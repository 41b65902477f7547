import { serverFunction } from '#backend/functions/serverFunction'

/** Nothing reaches KSeF yet, and whoever issues an invoice is told so. */
export default serverFunction(async (_, { requireUser }) => {
  await requireUser()
  return { success: false, error: 'KSeF nie jest połączony z tym systemem. Wyślij fakturę w aplikacji KSeF.' }
})
