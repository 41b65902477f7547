import { isNativeShell, pickPhoto } from '@/core/native'

/** The device's camera and pictures where the shell offers them, else the browser's own choice of a file. */
export async function chooseImage(): Promise<File | null> {
  if (isNativeShell()) return pickPhoto()
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  return new Promise((resolve) => {
    input.onchange = () => resolve(input.files?.[0] ?? null)
    input.oncancel = () => resolve(null)
    input.click()
  })
}
