import { serverActions } from '#backend/functions/serverFunction'

/** Nothing reaches KSeF yet, and whoever issues an invoice is told so. */
export default serverActions<'ksef-api'>({
  async send_invoice(_, { requireUser }) {
    await requireUser()
    return { error: 'KSeF nie jest połączony z tym systemem. Wyślij fakturę w aplikacji KSeF.' }
  },
})
