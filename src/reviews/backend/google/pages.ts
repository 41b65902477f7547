/** What comes in parts names the next one. */
export interface Page {
  /**
   * Missing or empty on the last page, which ends the loop in `allPages`.
   */
  nextPageToken?: string
}

export async function allPages<Answer extends Page, Item>(
  load: (pageToken: string | undefined) => Promise<Answer>,
  itemsOf: (answer: Answer) => Item[] | undefined,
): Promise<Item[]> {
  const items: Item[] = []
  let next: string | undefined
  // Runs at least once, the first time without a token. A page that fails rejects the whole call,
  // so nobody gets half a list.
  do {
    const answer = await load(next)
    items.push(...(itemsOf(answer) ?? []))
    next = answer.nextPageToken
  } while (next)
  return items
}
