/** What was typed into the fields of one name. */
export const typedInto = (form: HTMLFormElement, name: string) =>
  new FormData(form).getAll(name).filter((value) => typeof value === 'string')

/** Writes what was computed into the places that name it. */
export function showResults(form: HTMLFormElement, results: Record<string, string>) {
  for (const [name, text] of Object.entries(results)) {
    const place = form.elements.namedItem(name)
    if (place instanceof HTMLOutputElement && place.value !== text) place.value = text
  }
}

/** Computes anew with each change; without a script the page shows the result of its first values. */
export function keepComputing(id: string, compute: (entries: (name: string) => string) => Record<string, string>) {
  const form = document.querySelector<HTMLFormElement>(`form#${id}`)!
  const renew = () => {
    showResults(
      form,
      compute((name) => typedInto(form, name)[0] ?? ''),
    )
  }
  form.addEventListener('input', renew)
  form.addEventListener('submit', (event) => event.preventDefault())
  // a browser that comes back to the page brings what was typed
  renew()
}
