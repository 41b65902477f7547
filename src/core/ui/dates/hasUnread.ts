/** Whether a date or time in here could not be read, which is not the same as none; its field then gets the focus. */
export function hasUnread(within: Element): boolean {
  const unread = within.querySelector<HTMLElement>('[data-unread] input')
  unread?.focus()
  return unread !== null
}
