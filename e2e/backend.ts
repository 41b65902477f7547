/*
 * Sends a request for one data table from inside the page, with the access token found in its
 * localStorage, and returns the data or throws the error.
 */
import type { Page } from 'playwright-core'

/** What the backend gives this page's session, asked past the screens. */
export const askBackend = <Rows = unknown[]>(page: Page, table: string, request: object): Promise<Rows> =>
  page.evaluate(
    async ([address, body]) => {
      // Found by its content, not by its key, so somebody has to be signed in on the page first.
      const session = Object.values(localStorage).find((value) => value.includes('access_token'))!
      const answer = await fetch(address, {
        method: 'POST',
        headers: { 'content-type': 'application/json', authorization: `Bearer ${JSON.parse(session).access_token}` },
        body,
      })
      const { data, error } = await answer.json()
      if (error) throw new Error(JSON.stringify(error))
      return data
    },
    [`/data/v1/tables/${table}`, JSON.stringify(request)] as const,
  )
