/** The `ref` of the first field of what opens by a press, so that one can type at once. */
export const takeFocus = (field: HTMLInputElement | null): void => field?.focus()
