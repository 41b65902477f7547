/** Puts a file among the device's downloads. */
export function saveFile(contents: Blob, name: string): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(contents)
  link.download = name
  document.body.append(link)
  link.click()
  link.remove()
  // some browsers read the file only after the click
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
