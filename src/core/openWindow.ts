/**
 * Opens a window whose address is asked for first. Safari opens windows only in the press itself, so this one opens empty at
 * once and closes again when there is no address. Null where the browser opens none.
 */
export async function openWindow(
  address: () => Promise<string | null | undefined>,
  name = '_blank',
  features = '',
): Promise<Window | null> {
  const opened = window.open('', name, features)
  try {
    const found = await address()
    if (found) opened?.location.replace(found)
    else opened?.close()
  } catch (failure) {
    opened?.close()
    throw failure
  }
  return opened
}
