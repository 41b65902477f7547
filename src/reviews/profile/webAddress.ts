/** Whether Google would take it for a page that guests can open. */
export const isWebAddress = (text: string): boolean => /^https?:\/\/[^\s/.]+(\.[^\s/.]+)+(\/\S*)?$/i.test(text.trim())
